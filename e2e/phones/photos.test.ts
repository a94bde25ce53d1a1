import { ApolloClient, InMemoryCache } from '@apollo/client';

import { createTransport } from '@/core/graphql/transport';
import { makeUpload } from '@/platform/upload';
import { UPLOAD_PROFILE_IMG } from '@/screens/account/documents';

test('a photo is uploaded from its file on the phone', async () => {
  const { default: PhoneForm } = jest.requireActual<{ default: typeof FormData }>(
    'react-native/Libraries/Network/FormData',
  );
  globalThis.FormData = PhoneForm;
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ data: {} }));

  const photo = { uri: 'file:///photo.jpg', name: 'ana.jpg', type: 'image/jpg' };
  const variables = { file: await makeUpload(photo) };
  const client = new ApolloClient({ cache: new InMemoryCache(), link: createTransport() });
  await client.mutate({ mutation: UPLOAD_PROFILE_IMG, variables });

  const form = send.mock.lastCall![1]!.body as unknown as { getParts(): object[] };
  expect(form.getParts()).toContainEqual(expect.objectContaining(photo));
});
