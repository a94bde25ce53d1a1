import { isValidElement } from 'react';
import { StyleSheet, type ViewProps, type ViewStyle } from 'react-native';

import { isAndroid } from '@/platform/device';

export type Drawn = string | { type: string; props: Record<string, unknown>; children: Drawn[] | null };

const { validAttributes } = jest.requireActual<{ default: { validAttributes: object } }>(
  'react-native/Libraries/NativeComponent/PlatformBaseViewConfig',
).default;

function faultsOf(type: string, props: Record<string, unknown>) {
  const { accessibilityState, accessibilityLabel, ...view } = props as ViewProps;
  const found: string[] = [];
  // Android replaces the word "busy" only by another label.
  if (isAndroid && accessibilityState?.busy !== undefined && accessibilityLabel === undefined)
    found.push('a control stays "busy"');
  // Phones drop a view that only groups others, and its handlers with it.
  if (view.onAccessibilityEscape && view.collapsable !== false) found.push('the gesture for "back" is lost');
  // Elements passed on under a name that native views know, such as `left`. Android can't draw such a view.
  for (const name in props)
    if (name in validAttributes && isValidElement(props[name]))
      found.push(`${type} has an element as ${name}`);
  // Browsers take a drawing's height from this property, but phones from the style alone.
  if (props.bbHeight !== undefined && StyleSheet.flatten(props.style as ViewStyle).height === undefined)
    found.push('a drawing has no height');
  return found;
}

/** What browsers forgive in the views that are shown, but phones don't. */
export function findNativeFaults(drawn: Drawn, parent = '', isInControl = false): string[] {
  // Outside of a `Text` element, a text ends the app.
  if (typeof drawn === 'string') return parent === 'Text' ? [] : [`"${drawn}" isn't inside a Text`];
  const { type, props, children } = drawn;
  const found = faultsOf(type, props);
  // An iPhone's screen reader finds only the outer one of two controls.
  if (isInControl && props.accessible) found.push(`"${props.accessibilityLabel as string}" can't be reached`);
  const isControl = isInControl || !!props.accessible;
  return [...found, ...(children ?? []).flatMap((child) => findNativeFaults(child, type, isControl))];
}
