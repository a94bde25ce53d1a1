import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Button, Footer, Heading, Text } from '@/components';
import { type ButtonProps } from '@/components/Button';
import { MIDDLE } from '@/theme';

/** The room that a list leaves at its end, so that the button hides none of its cards. */
export const ROOM_FOR_BUTTON = 72;

interface ListButtonProps extends ButtonProps {
  /** How long it takes to appear, in ms. */
  fadeIn: number;
  /** Stands above the button. */
  note?: ReactNode;
}

/** Lies over the end of a list while something in it is ticked. */
export const ListButton = ({ fadeIn, note, ...button }: ListButtonProps) => (
  <Animated.View entering={FadeIn.duration(fadeIn)} style={styles.foot}>
    <Footer>
      {note}
      <Button {...button} />
    </Footer>
  </Animated.View>
);

interface InsteadOfListProps {
  children: ReactNode;
  title?: string;
  text?: string;
}

export const InsteadOfList = ({ children, title, text }: InsteadOfListProps) => (
  <View style={styles.middle}>
    {children}
    {!!title && <Heading centred>{title}</Heading>}
    {!!text && <Text centred>{text}</Text>}
  </View>
);

const styles = StyleSheet.create({
  foot: { position: 'absolute', bottom: 0, left: 0, right: 0 },
  middle: { flex: 1, ...MIDDLE, gap: 12, paddingHorizontal: 32, paddingBottom: 80 },
});
