import { useState } from 'react';

export const CODE_LENGTH = 4;

/** A code as it is typed. It is typed anew once it was refused, not when only the line has failed. */
export function useTypedCode() {
  const [code, setCode] = useState('');
  const [isLost, setIsLost] = useState(false);
  return {
    code,
    setCode(text: string) {
      setCode(text);
      setIsLost(false);
    },
    onFailure(isLineLost: boolean) {
      setIsLost(isLineLost);
      if (!isLineLost) setCode('');
    },
    /** Nothing else hands a whole code in again. */
    canRetry: isLost && code.length === CODE_LENGTH,
  };
}
