import { graphql } from '@/core/graphql/tada';

export const UPDATE_USER_MUTATION = graphql(`
  mutation updateUser($data: Any) {
    updateUser(data: $data)
  }
`);

/** The answer holds the address when it belongs to another account. */
export const VALIDATE_EMAIL = graphql(`
  mutation validateEmail($email: String) {
    validateAccount(email: $email)
  }
`);

/** Stops a deletion that the service has scheduled. */
export const KEEP_ACCOUNT = graphql(`
  mutation KEEP_ACCOUNT {
    enableUser
  }
`);
