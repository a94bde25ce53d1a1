import { getUrlParams } from '@/core/facade';

/**
 * The props that a link may set: the parameters named here, as texts, and nothing else. A link is anybody's, and must
 * not reach a screen's callbacks or its inner props.
 */
export const queryProps =
  (...names: string[]) =>
  (path: string): Record<string, unknown> => {
    const params = getUrlParams(path);
    return Object.fromEntries(
      [...names, 'fromId'].flatMap((name) => (Object.hasOwn(params, name) ? [[name, params[name]]] : [])),
    );
  };
