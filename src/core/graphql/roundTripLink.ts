import { ApolloLink } from '@apollo/client';
import { tap } from 'rxjs';

import { devLog } from '@/platform/devConsole';

import { Firebase } from '../telemetry/firebase';

export interface RequestStamp {
  name: string;
  startTime: number;
}

/** Stamps each attempt with its start, and reports answers that failed. */
export const roundTripLink = new ApolloLink((operation, forward) => {
  const stamp: RequestStamp = { name: operation.operationName ?? '', startTime: Date.now() };
  operation.setContext({ firebaseData: stamp });
  return forward(operation).pipe(
    tap((answer) => {
      try {
        const time = Date.now() - stamp.startTime;
        if (answer.errors || 'error' in answer) Firebase.recordRequest(stamp.name, { success: false, time });
        else if (Object.values(answer).includes(null))
          Firebase.recordRequest(stamp.name, { success: false, time, errCode: 'UNDEFINED_DATA in request' });
      } catch (error) {
        devLog('error in roundTripLink', error);
        Firebase.recordError(error);
      }
    }),
  );
});
