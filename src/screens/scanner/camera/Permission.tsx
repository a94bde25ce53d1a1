import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { DIALOG_BUTTONS, DialogTypes, showDialog } from '@/core/dialogs';
import { TABS_STACKS } from '@/core/screens';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { t } from '@/i18n';
import { openTab } from '@/navigation/tabs';
import { Colors } from '@/theme';

import { DEFAULT_HAS_HEADER } from '../sheet/layout';

interface PermissionProps {
  request(): unknown;
  title: string;
  legend: string;
  button: string;
}

/** Says over the camera's dark ground why a permission is needed, and asks for it. */
export const Permission = ({ request, title, legend, button }: PermissionProps) => (
  <PermissionContainer>
    <Text predefined="Title3" style={styles.text}>
      {title}
    </Text>
    <Text style={styles.text}>{legend}</Text>
    <Touchable onPress={() => void request()} style={styles.button}>
      <Text predefined="Headline" style={styles.text}>
        {button}
      </Text>
    </Touchable>
  </PermissionContainer>
);

export const PermissionContainer = ({ children }: { children: ReactNode }) => (
  <View style={styles.container}>
    {corners.map((corner, index) => (
      <View key={index} style={[styles.corner, corner]} />
    ))}
    {children}
  </View>
);

type Request = Pick<PermissionProps, 'request'>;

export const CameraPermission = ({ request }: Request) => (
  <Permission
    request={request}
    title={t('common.permissions.camera.component.title')}
    legend={t('common.permissions.camera.component.desc')}
    button={t('common.permissions.camera.component.button')}
  />
);

export function LocationPermission({ request }: Request) {
  useEffect(() => {
    ClerverTap.logEvent({
      event: 'User journey errors',
      props: { message: 'Location permission denied' },
    });
  }, []);
  return (
    <Permission
      request={request}
      title={t('common.permissions.location.component.title')}
      legend={t('common.permissions.location.component.desc2')}
      button={t('common.permissions.location.component.button')}
    />
  );
}

export const showCameraNotFoundError = () =>
  showDialog({
    type: DialogTypes.ERROR,
    showErrorImg: true,
    hasCloseButton: true,
    title: t('screens.scanner.cameraNotFoundError.title'),
    legend: t('screens.scanner.cameraNotFoundError.legend'),
    buttons: [
      {
        type: DIALOG_BUTTONS.CONFIRM,
        text: t('screens.scanner.cameraNotFoundError.helpButton'),
        style: { container: { backgroundColor: Colors.DarkCyan } },
        onPress: () => openTab(TABS_STACKS.SUPPORT),
      },
    ],
  });

const styles = StyleSheet.create({
  container: {
    marginTop: DEFAULT_HAS_HEADER + 124,
    marginHorizontal: 24,
    paddingVertical: 40,
    paddingHorizontal: 8,
    alignItems: 'center',
    gap: 12,
    zIndex: 5,
    borderRadius: 18,
    // White words need more contrast than the gray behind them gives.
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
  text: { color: Colors.White, textAlign: 'center' },
  button: {
    width: 160,
    height: 45,
    marginTop: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.White,
  },
  corner: { position: 'absolute', width: 36, height: 36, borderColor: Colors.White },
});

const corners = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4, borderTopLeftRadius: 18 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4, borderTopRightRadius: 18 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4, borderBottomLeftRadius: 18 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4, borderBottomRightRadius: 18 },
] as const;
