import { graphql, repeatable } from '@/core/graphql/tada';

export const CAN_DELETE_ACCOUNT = graphql(`
  query CAN_DELETE_ACCOUNT {
    userDeleteApproval
  }
`);

export const NOTIFICATION_SETTINGS = graphql(`
  query {
    user {
      configurations {
        sendEmailNotification
      }
    }
  }
`);

export const UPDATE_NOTIFICATION_SETTINGS = repeatable(`
  mutation update($input: UserConfigurationsInput!) {
    updateUserConfigurations(input: $input) {
      sendEmailNotification
    }
  }
`);

export const ACTIVE_SESSIONS = graphql(`
  query ACTIVE_SESSIONS {
    getActiveTokens {
      id
      token
      device
      appversion
      carrier
      region
      os
      brand
      model
      osVersion
      createdAt
      updatedAt
    }
  }
`);

export const LOGOUT_SESSION = repeatable(`
  mutation LogoutSession($tokenId: String!) {
    logoutSession(tokenId: $tokenId)
  }
`);

export const LOGOUT_ALL = repeatable(`
  mutation LOGOUTALL {
    logoutAll
  }
`);
