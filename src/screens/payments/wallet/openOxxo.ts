import { type PropsOf, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { openLogged } from '@/navigation/pushScreen';

const { OXXO, PROFILE_REQUIRED_FIELDS } = SCREENS_CONSTANTS.LOGGED;

/** An order carries who it is for: whoever has no name or e-mail yet is asked for them first. */
export function openOxxo(componentId: string, props: PropsOf<typeof OXXO> = {}) {
  const { name, email } = getStateStore().getState().user;
  const open = () => openLogged(componentId, OXXO, props);
  if (name && email) return open();
  const onPop = (isComplete: boolean) => isComplete && open();
  openLogged(componentId, PROFILE_REQUIRED_FIELDS, { onPop });
}
