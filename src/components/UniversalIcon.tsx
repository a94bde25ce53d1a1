import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { loadPatiently } from '@/platform/loadPatiently';

import { findGlyph, Icon, type IconFamily, type IconLook, type IconName } from './Icon';

const WholeSetIcon = lazy(() => loadPatiently(() => import('./WholeSetIcon')));

export interface UniversalIconProps extends IconLook {
  /** "AntDesign", "Feather", "FontAwesome5", "Ionicons", "Entypo", "Octicons", or else Material Community. */
  family?: string;
  name?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Drawn when the set lacks the name: a Material Community name, "help" when empty, or a component. */
  defaultIcon?: string | ComponentType<{ testID?: string }>;
}

/** An icon whose set and name may come from the back end. */
export function UniversalIcon({ family = '', name = '', containerStyle, ...rest }: UniversalIconProps) {
  const { defaultIcon: _, ...look } = rest;
  const others = ['AntDesign', 'Feather', 'FontAwesome5', 'Entypo'];
  const set: IconFamily = family === 'Ionicons' || family === 'Octicons' ? family : 'MaterialCommunityIcons';
  const atHand = !others.includes(family) && findGlyph(set, name);
  return (
    <View style={containerStyle}>
      {atHand ? (
        <Icon family={set} name={name as IconName<IconFamily>} {...look} />
      ) : (
        <Suspense fallback={<View style={{ width: look.size, height: look.size }} />}>
          <WholeSetIcon family={family} name={name} {...rest} />
        </Suspense>
      )}
    </View>
  );
}
