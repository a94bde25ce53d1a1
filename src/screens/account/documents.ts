import { graphql } from '@/core/graphql/tada';

export const CHANGE_REF_CODE = graphql(`
  mutation CHANGE_REF_CODE($referenceCode: String) {
    changeReferenceCode(referenceCode: $referenceCode)
  }
`);

export const UPLOAD_PROFILE_IMG = graphql(`
  mutation UploadProfileImg($file: Upload!) {
    uploadProfileImg(file: $file) {
      filename
      encoding
      uri
      mimetype
    }
  }
`);

export const DELETE_PROFILE_IMG = graphql(`
  mutation DELETE_PROFILE_IMG($data: Any) {
    updateUser(data: $data)
  }
`);

export const LINK_SOCIAL_ACCOUNT = graphql(`
  mutation LinkSocialAccount($input: SocialLoginInput!) {
    linkSocialAccount(input: $input)
  }
`);
