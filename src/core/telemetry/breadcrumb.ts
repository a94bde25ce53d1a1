import { Firebase } from './firebase';
import { type Group, NewRelic } from './newRelic';

interface Monitored {
  /** What the monitoring calls the step. */
  name?: string;
  /** What it is told beside the rest. */
  more?: object;
  /** There the step is an event of this group, too. */
  group?: Group;
}

/** A step on the way, for whoever looks into what went wrong. */
export function breadcrumb(name: string, props: object, { name: title = name, more, group }: Monitored = {}) {
  Firebase.recordBreadcrumb(name, props);
  monitor(title, { ...props, ...more }, group);
}

/** A step that nobody but the monitoring asks for. */
export function monitor(name: string, props?: object, group?: Group) {
  NewRelic.recordBreadcrumb(name, props);
  if (group) NewRelic.logEvent(group, name, props);
}
