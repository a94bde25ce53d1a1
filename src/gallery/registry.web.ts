import { lazyScreen } from '@/navigation/lazyScreen';
import { isInSandbox } from '@/platform/sandbox';

/** The parts that screens are made of, for the sandbox's page alone: it is no screen of the app. */
export const galleryScreens = isInSandbox()
  ? { SCREEN_GALLERY: { component: lazyScreen(() => import('./Gallery'), 'Gallery') } }
  : {};
