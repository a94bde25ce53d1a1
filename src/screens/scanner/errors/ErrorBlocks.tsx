import { type ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import genericError from '@/assets/pictures/error.svg';
import { Picture } from '@/components/Picture';
import { Text } from '@/components/Text';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { getServerErrors, isNetworkError } from '@/core/facade/errors';
import { type SheetError } from '@/core/scanner';
import { t } from '@/i18n';

interface HeaderErrorProps {
  error: SheetError | null;
  /** The size of the server's picture; the app's own has one size. */
  widthImg?: number;
  heightImg?: number;
  /** The same thing failed before, and the server may have other words for that. */
  useMessageSecond?: boolean;
  /** The app's own picture, for when the server sends none. */
  sourceImg?: number | null;
}

/** What happened: the server's picture and words, each replaced by the app's own where it is missing. */
export function HeaderError({
  error,
  widthImg = 180,
  heightImg = 180,
  useMessageSecond = false,
  sourceImg = genericError,
}: HeaderErrorProps) {
  const [{ title, message, messageSecondAttempt, image } = {}] = getServerErrors(error?.err);
  const words =
    message || t(isNetworkError(error?.err) ? 'errors.408.message' : 'screens.scanner.error.SERVER.message');
  return (
    <View role="alert" style={styles.header}>
      {image ? (
        <Picture source={{ uri: image }} style={{ width: widthImg, height: heightImg }} />
      ) : (
        sourceImg && <Picture source={sourceImg} style={styles.picture} />
      )}
      <Text role="heading" predefined="Title3" style={styles.title}>
        {title || t('screens.scanner.error.SERVER.title')}
      </Text>
      <Text style={styles.legend}>{(useMessageSecond && messageSecondAttempt) || words}</Text>
    </View>
  );
}

interface ScrollComponentProps {
  children: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

export const ScrollComponent = ({ children, contentContainerStyle }: ScrollComponentProps) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    style={styles.scroll}
    contentContainerStyle={[styles.scrolled, contentContainerStyle]}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', marginTop: 40 },
  picture: { width: 80, height: 120 },
  title: { marginTop: 32, textAlign: 'center' },
  legend: { width: '80%', marginTop: 16, textAlign: 'center' },
  scroll: { flex: 1 },
  scrolled: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
