import { getUrlParams } from '@/core/facade';

/** The names of those that take any text, as a link's values are. */
type TextProps<Props> = {
  [Name in keyof Props & string]-?: string extends Props[Name] ? Name : never;
}[keyof Props & string];

/**
 * The props that a link may set: the parameters named here, as texts, and nothing else. A link is anybody's, and must
 * not reach a screen's callbacks or its inner props.
 */
export const queryProps =
  <Props>(...names: TextProps<NoInfer<Props>>[]) =>
  (path: string): Partial<Props> => {
    const params = getUrlParams(path);
    return Object.fromEntries(
      [...names, 'fromId'].flatMap((name) => (Object.hasOwn(params, name) ? [[name, params[name]]] : [])),
    ) as Partial<Props>;
  };
