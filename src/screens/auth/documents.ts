import { graphql, repeatable } from '@/core/graphql/tada';

export const LOGOUT = graphql(`
  mutation LOGOUT {
    logout
  }
`);

export const SOCIAL_LOGIN = repeatable(`
  mutation SocialLogin($input: SocialLoginInput) {
    socialLogin(input: $input) {
      userId
      token
      tokenLong
      newUser
      role
      isVerified
      socialId
      accountDeletionProcess {
        daysToDelete
        deletionDate
        requestDate
        automatic
      }
    }
  }
`);

export const REQUEST_EMAIL_CODE = repeatable(`
  mutation REQUEST_EMAIL_CODE($email: String!) {
    sendEmailLoginCode(email: $email)
  }
`);

export const EMAIL_LOGIN = repeatable(`
  mutation EMAIL_LOGIN($email: String!, $code: String!) {
    loginWithEmailCode(email: $email, code: $code) {
      userId
      token
      tokenLong
      role
      sessionId
    }
  }
`);

/** Stops a deletion that the user has asked for. */
export const REACTIVATE_ACCOUNT = repeatable(`
  mutation REACTIVATE_ACCOUNT {
    enableUser
  }
`);

/** Stops a deletion that the service has scheduled. */
export const KEEP_ACCOUNT = repeatable(`
  mutation KEEP_ACCOUNT {
    enableUser
  }
`);

export const CHALLENGE_TOKEN = graphql(`
  query ChallengeToken {
    challengeToken {
      token
    }
  }
`);

export const SEND_CODE = graphql(`
  mutation SendCode($phone: String!, $userId: String, $sentBy: SentCodeOptions, $challenge: ChallengeInput) {
    sendCode(phone: $phone, UserId: $userId, sentBy: $sentBy, challenge: $challenge)
  }
`);

export const LOGIN = graphql(`
  mutation LOGIN($phone: String!, $code: String!, $socialId: String) {
    login(phone: $phone, code: $code, socialId: $socialId) {
      userId
      token
      tokenLong
      role
      sessionId
      accountDeletionProcess {
        daysToDelete
        deletionDate
        requestDate
        automatic
      }
    }
  }
`);

export const USER_PHONE = graphql(`
  query USER {
    user {
      phone
      phoneVerified
    }
  }
`);

export const VALIDATE_PHONE = repeatable(`
  mutation validatePhone($phone: String) {
    validateAccount(phone: $phone)
  }
`);

export const CHANGE_USER_PHONE = repeatable(`
  mutation CHANGE_USER_PHONE($data: Any) {
    updateUser(data: $data)
  }
`);
