import { type ComponentType } from 'react';

export interface Section {
  title: string;
  Example: ComponentType<{ componentId: string }>;
}
