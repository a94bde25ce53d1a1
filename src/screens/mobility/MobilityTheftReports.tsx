import { View } from 'react-native';

import { SkeletonLoader, Text } from '@/components';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { useTheme } from '@/theme';

import { carSection, ConsultedCar } from './ConsultedCar';
import { isStolen } from './rules';

const TEXTS = 'screens.mobilityTheftReports';

export const MobilityTheftReports = (props: WrappedScreenProps & { carId: string }) => (
  <ConsultedCar {...props} texts={TEXTS} list="refreshTheftReports" skeleton={<SKELETON />}>
    {(car) => (
      <>
        {isStolen(car) && <Text predefined="Headline">{t(`${TEXTS}.legend.stolenTitle`)}</Text>}
        <Text>{t(`${TEXTS}.legend.${isStolen(car) ? 'stolen' : 'notStolen'}`)}</Text>
      </>
    )}
  </ConsultedCar>
);

function SKELETON() {
  const { text } = useTheme().theme;
  const line = { height: text.Body.lineHeight };
  return (
    <SkeletonLoader>
      <View style={carSection}>
        <View style={{ width: 300, height: text.Title2.lineHeight }} />
        <View style={line} />
        <View style={[line, { width: 200 }]} />
        <View style={{ height: 45, borderRadius: 12 }} />
        <View style={[line, { width: 300 }]} />
      </View>
    </SkeletonLoader>
  );
}
