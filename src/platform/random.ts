import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { getRandomValues } from 'expo-crypto';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-';

/** Text that can't be guessed, of the 64 characters that need no escaping in a link. */
export const randomText = (length: number) =>
  Array.from(getRandomValues(new Uint8Array(length)), (byte) => ALPHABET[byte % ALPHABET.length]).join('');

/** HMAC-SHA256 in hexadecimal form. */
export const hmacSha256 = (text: string, key: string) =>
  bytesToHex(hmac(sha256, utf8ToBytes(key), utf8ToBytes(text)));
