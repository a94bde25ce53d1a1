import {
  ANIMATION_SOURCE,
  ANIMATION_STATUS,
  useBottomSheet,
  useBottomSheetInternal,
} from '@gorhom/bottom-sheet';
import { useCallback, useEffect, useRef, useState } from 'react';
import { State } from 'react-native-gesture-handler';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { isIOS } from '@/platform/device';
import { useLatest } from '@/platform/useLatest';

/** The layout of new heights has to settle before the sheet can be sent to one of them. */
const FRAMES = isIOS ? 6 : 3;
const AGAIN = 100;

/** What a sheet does that stands at none of its heights. Those are numbered from 0. */
const BETWEEN = -1;
const HELD = -2;
const MOVING = -3;

interface StandingProps {
  /** The height that is asked for, -1 for none yet. */
  index: number;
  points: readonly number[];
  /** A finger has taken the sheet to another one. */
  onStand(index: number): void;
}

/**
 * Keeps the sheet at the height that is asked for. It asks until the sheet is there, since the library drops a request that
 * comes before the sheet has measured itself. Where a finger leaves the sheet is reported and holds from then on: the
 * library says nothing when the finger has brought it all the way. Can go once its own `index` and `onChange` do both.
 */
export function Standing({ index, points, onStand }: StandingProps) {
  const { snapToIndex } = useBottomSheet();
  const {
    animatedPosition: position,
    animatedDetentsState: detentsState,
    animatedAnimationState: animation,
    animatedContentGestureState: contentGesture,
    animatedHandleGestureState: handleGesture,
  } = useBottomSheetInternal();
  const latest = useLatest({ index, onStand });
  const isAsked = useRef(false);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (index < 0) return;
    isAsked.current = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const ask = () => {
      const target = detentsState.get().detents?.[index];
      // With new heights the library may take the sheet elsewhere, and on a busy phone it has yet to set off.
      const isMoving = animation.get().status === ANIMATION_STATUS.RUNNING;
      if (target === position.get() && !isMoving) isAsked.current = false;
      if (!isAsked.current) return;
      if (target !== undefined) snapToIndex(index);
      timer = setTimeout(ask, AGAIN);
    };
    let frames = FRAMES;
    let request = requestAnimationFrame(function wait() {
      if (--frames > 0) request = requestAnimationFrame(wait);
      else ask();
    });
    return () => {
      cancelAnimationFrame(request);
      clearTimeout(timer);
    };
  }, [index, points, attempt, snapToIndex, detentsState, position, animation]);

  const notice = useCallback(
    (place: number, before: number | null) => {
      if (place === HELD) isAsked.current = false;
      else if (place >= 0 && (before === HELD || !isAsked.current)) latest.current.onStand(place);
      // The drag was interrupted, and the sheet hangs between two heights.
      else if (place === BETWEEN && !isAsked.current) setAttempt((count) => count + 1);
    },
    [latest],
  );
  useAnimatedReaction(
    () => {
      const { status, source, nextIndex = BETWEEN } = animation.value;
      if (status === ANIMATION_STATUS.RUNNING)
        return source === ANIMATION_SOURCE.GESTURE ? nextIndex : MOVING;
      const gestures = [contentGesture.value, handleGesture.value];
      if (gestures.includes(State.BEGAN) || gestures.includes(State.ACTIVE)) return HELD;
      return detentsState.value.detents?.indexOf(position.value) ?? BETWEEN;
    },
    (place, before) => {
      if (place !== before) scheduleOnRN(notice, place, before);
    },
  );
  return null;
}
