import { useQuery } from '@apollo/client/react';
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';

import {
  Button,
  Component404,
  Disc,
  ErrorRetry,
  Heading,
  Icon,
  LogoLoader,
  RowArrow,
  Text,
  Touchable,
} from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { useInsets } from '@/core/device';
import { getServerErrors } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';
import { Colors, FILL, MARGIN_HORIZONTAL_DEFAULT, SIDE_BY_SIDE, UNDERLINE, useTheme } from '@/theme';

import { type PartnerService, SERVICE_QUERY } from './documents';

interface ServiceDetailProps extends WrappedScreenProps {
  serviceId?: string;
  /** The list's copy. It isn't used, because the screen loads the service itself. */
  service?: object;
}

export function ServiceDetail({ componentId, cleverTapName, themeMode, serviceId }: ServiceDetailProps) {
  const { theme } = useTheme();
  const { top } = useInsets();
  const { data, loading, error, refetch } = useQuery(SERVICE_QUERY, {
    variables: { id: serviceId },
    fetchPolicy: 'no-cache',
  });
  const service = data?.serviceById;
  const color = service?.brandColor ?? undefined;
  const isMissing = error ? getServerErrors(error)[0]?.statusCode === 404 : !!data && !service?.id;

  let content = service && <Content {...{ componentId, service }} />;
  if (loading) content = <LogoLoader />;
  else if (isMissing)
    content = <Component404 themeMode={themeMode} size={300} text={t('screens.serviceDetail.404')} />;
  else if (!service) content = <ErrorRetry wholeScreen retry={refetch} cleverTap={{ name: cleverTapName }} />;

  return (
    <>
      <View style={[styles.band, { paddingTop: top + 5, backgroundColor: color }]}>
        <View style={styles.buttons}>
          <BACK_BUTTON onPress={() => void navigation.pop(componentId)} />
          <HELP_BUTTON componentId={componentId} cleverTapProps={{ name: cleverTapName }} />
        </View>
        {service?.logoUrl && (
          <Image
            source={{ uri: service.logoUrl }}
            accessibilityLabel=""
            contentFit="contain"
            tintColor={Colors.White}
            style={styles.logo}
          />
        )}
      </View>
      <View style={[styles.sheet, theme.common.screen]}>{content}</View>
    </>
  );
}

function Content({ componentId, service }: { componentId: string; service: PartnerService }) {
  const { marginBottom } = useInsets();
  const { name, brandColor, btnUrl, listItems, serviceLabels } = service;
  const color = brandColor ?? Colors.DarkCyan;
  const open = (uri: string, title?: string) =>
    pushScreen(
      componentId,
      SCREEN_TYPE.COMMON,
      SCREENS_CONSTANTS.COMMON.WEB_SCREEN,
      { modalPresentationStyle: 'pageSheet' },
      { uri, title, color },
    );
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: marginBottom }]}>
      <Heading predefined="Title2" color={color}>
        {name}
      </Heading>
      <Text predefined="Headline">{serviceLabels?.title}</Text>
      <Text>{serviceLabels?.content}</Text>
      <View>
        {listItems?.map(({ label, url }, place) =>
          url ? (
            <Touchable
              key={place}
              role="link"
              onPress={() => open(url, label ?? undefined)}
              style={styles.link}
            >
              <Text style={FILL}>{label}</Text>
              <RowArrow />
            </Touchable>
          ) : (
            <View key={place} style={styles.feature}>
              <Disc size={22} color={color}>
                <Icon name="check" size={14} color={Colors.White} />
              </Disc>
              <Text style={FILL}>{label}</Text>
            </View>
          ),
        )}
      </View>
      {!!btnUrl && (
        <Button
          onPress={() => open(btnUrl, serviceLabels?.btnLabel ?? undefined)}
          style={{ backgroundColor: color }}
        >
          {serviceLabels?.btnLabel ?? ''}
        </Button>
      )}
    </ScrollView>
  );
}

const CORNER = 20;

const styles = StyleSheet.create({
  band: { minHeight: 220, paddingBottom: CORNER + 16 },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  },
  logo: { width: '50%', aspectRatio: 2, alignSelf: 'center', marginVertical: 'auto' },
  sheet: {
    flex: 1,
    marginTop: -CORNER,
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
    overflow: 'hidden',
  },
  content: { padding: MARGIN_HORIZONTAL_DEFAULT, gap: 16 },
  link: { ...SIDE_BY_SIDE, minHeight: 52, ...UNDERLINE },
  feature: { ...SIDE_BY_SIDE, gap: 10, minHeight: 40 },
});
