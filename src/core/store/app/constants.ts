import { config } from '@/platform/config';

export const APP_ICON_NAMES = {
  NORMAL: 'icon',
  PRIME_BASICO: 'zuvelprime',
  ZUVEL_ELITE: 'zuvelprimedos',
} as const;

export const APP_STATES = { ACTIVE: 'active', BACKGROUND: 'background', INACTIVE: 'inactive' } as const;

export const ENVIRONMENT_KEYS = {
  DEVELOPMENT: 'development',
  PRODUCTION: 'production',
  CUSTOM_DEV: 'custom_dev',
  CUSTOM_PROD: 'custom_prod',
} as const;

/** Part of the ids of environments whose address is typed in. */
export const CUSTOM_ENVIRONMENT_KEY = 'custom';

export interface BackEnvironment {
  id: (typeof ENVIRONMENT_KEYS)[keyof typeof ENVIRONMENT_KEYS];
  url: string;
  inProd: boolean;
}

/** Every request goes to production, whatever is chosen in the developer tools. */
export const getEnvironment = (): BackEnvironment => ({
  id: ENVIRONMENT_KEYS.PRODUCTION,
  url: config.GRAPHQL_URL,
  inProd: true,
});

export const BACK_ENVIRONMENT: BackEnvironment[] = [
  getEnvironment(),
  { id: ENVIRONMENT_KEYS.DEVELOPMENT, url: config.GRAPHQL_URL_DEVELOPMENT, inProd: false },
  { id: ENVIRONMENT_KEYS.CUSTOM_DEV, url: '', inProd: false },
  { id: ENVIRONMENT_KEYS.CUSTOM_PROD, url: '', inProd: true },
];

/** In the order in which the lenses are offered. */
export const CAMERA_LENSES = {
  ULTRAWIDE: 'ultra-wide-angle-camera',
  WIDE: 'wide-angle-camera',
  TELEPHOTO: 'telephoto-camera',
} as const;
export type CameraLens = (typeof CAMERA_LENSES)[keyof typeof CAMERA_LENSES];

/** With SMART the app chooses the lens itself. */
export const CAMERA_LENSES_OPTIONS = { ...CAMERA_LENSES, SMART: 'SMART' } as const;
export type CameraLensOption = (typeof CAMERA_LENSES_OPTIONS)[keyof typeof CAMERA_LENSES_OPTIONS];
