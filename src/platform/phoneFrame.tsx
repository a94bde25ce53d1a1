import { type ComponentType } from 'react';

/** A phone needs no frame. */
export const inPhoneFrame = (App: ComponentType) => App;
