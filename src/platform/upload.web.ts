import { type UploadFile } from './upload';

export async function makeUpload({ uri, name, type }: UploadFile): Promise<object> {
  const content = await (await fetch(uri)).blob();
  return new File([content], name, { type });
}

export const isUpload = (value: unknown) => value instanceof File;
