import { repeatable } from '@/core/graphql/tada';

export const CHANGE_REF_CODE = repeatable(`
  mutation CHANGE_REF_CODE($referenceCode: String) {
    changeReferenceCode(referenceCode: $referenceCode)
  }
`);

export const UPLOAD_PROFILE_IMG = repeatable(`
  mutation UploadProfileImg($file: Upload!) {
    uploadProfileImg(file: $file) {
      filename
      encoding
      uri
      mimetype
    }
  }
`);

export const DELETE_PROFILE_IMG = repeatable(`
  mutation DELETE_PROFILE_IMG($data: Any) {
    updateUser(data: $data)
  }
`);

export const LINK_SOCIAL_ACCOUNT = repeatable(`
  mutation LinkSocialAccount($input: SocialLoginInput!) {
    linkSocialAccount(input: $input)
  }
`);
