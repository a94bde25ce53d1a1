import { ClerverTap } from './cleverTap';
import { EVENTS } from './events';
import { Firebase } from './firebase';
import { UXcam } from './uxCam';

type Events = typeof EVENTS;
type Props<Name extends keyof Events> = NonNullable<Events[Name]['props']>;

/** Tells an event to those who want it. */
export function track<Name extends keyof Events>(
  event: Name,
  ...[props]: [Props<Name>] extends [never] ? [] : [props: Props<Name>]
) {
  const { engagement, analytics, recording } = EVENTS[event];
  if (engagement) ClerverTap.logEvent({ event, props });
  if (analytics) Firebase.logEvent({ event, props });
  if (recording) UXcam.logEvent({ event, props });
}
