import { ENV_VARIABLES } from '@/core/constants';
import { hmacSha256 } from '@/platform/hmac';
import { randomText } from '@/platform/random';

const LENGTH = 21;

/** The answer to the server's sign-in challenge: a random text, signed together with the given token. */
export const getHashAndRandomString = (token: string) =>
  Promise.resolve(randomText(LENGTH)).then((randomString) => ({
    randomString,
    hmac: hmacSha256(randomString + token, ENV_VARIABLES.VERO_SECRET_KEY()),
  }));
