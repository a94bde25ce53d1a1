import { SkeletonBars, Text } from '@/components';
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
  const line = text.Body.lineHeight;
  return (
    <SkeletonBars
      bars={[
        [300, text.Title2.lineHeight],
        ['100%', line],
        [200, line],
        ['100%', 45, 12],
        [300, line],
      ]}
      style={carSection}
    />
  );
}
