interface UploadFile {
  /** Where it lies on this device. */
  uri: string;
  name: string;
  type: string;
}

const read = (uri: string) =>
  new Promise<Blob>((resolve, reject) => {
    // The only way to a local file that phones and browsers share.
    const request = new XMLHttpRequest();
    request.responseType = 'blob';
    request.onload = () => resolve(request.response as Blob);
    request.onerror = () => reject(new Error(`${uri} can't be read`));
    request.open('GET', uri);
    request.send();
  });

/** A file as an operation's variable carries it. */
export async function makeUpload({ uri, name, type }: UploadFile): Promise<Blob> {
  const content = await read(uri);
  return Object.assign(content.slice(0, content.size, type), { name });
}
