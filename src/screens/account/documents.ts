import { graphql } from '@/core/graphql/tada';

/** Stops a deletion that the service has scheduled. */
export const KEEP_ACCOUNT = graphql(`
  mutation KEEP_ACCOUNT {
    enableUser
  }
`);

export const CHANGE_REF_CODE = graphql(`
  mutation CHANGE_REF_CODE($referenceCode: String) {
    changeReferenceCode(referenceCode: $referenceCode)
  }
`);
