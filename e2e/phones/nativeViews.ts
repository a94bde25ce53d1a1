import React, { type ComponentType } from 'react';

import { checkProps } from './nativeSide';

// All native views are made here. The tests load this file first, since React Native's views keep the function.
const { createElement } = React;
React.createElement = ((type: unknown, props: Record<string, unknown>, ...children: []) => {
  if (typeof type === 'string') checkProps(type, props);
  return createElement(type as ComponentType, props, ...children);
}) as typeof createElement;
