import { graphql } from '@/core/graphql/tada';

export const LOGOUT = graphql(`
  mutation LOGOUT {
    logout
  }
`);

export const SOCIAL_LOGIN = graphql(`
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

export const REQUEST_EMAIL_CODE = graphql(`
  mutation REQUEST_EMAIL_CODE($email: String!) {
    sendEmailLoginCode(email: $email)
  }
`);

export const EMAIL_LOGIN = graphql(`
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
export const REACTIVATE_ACCOUNT = graphql(`
  mutation REACTIVATE_ACCOUNT {
    enableUser
  }
`);

/** Stops a deletion that the service has scheduled. */
export const KEEP_ACCOUNT = graphql(`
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

export const VALIDATE_PHONE = graphql(`
  mutation validatePhone($phone: String) {
    validateAccount(phone: $phone)
  }
`);

export const CHANGE_USER_PHONE = graphql(`
  mutation CHANGE_USER_PHONE($data: Any) {
    updateUser(data: $data)
  }
`);
