import { type ReactNode, useEffect, useState } from 'react';

/**
 * Drawn one picture later: a press is answered at once, and the work that it asks for comes after. In one go then, since
 * what moves in the meantime would hold it up again and again.
 */
export function NextPicture({ children }: { children: ReactNode }) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => setIsDue(true), []);
  return isDue && children;
}
