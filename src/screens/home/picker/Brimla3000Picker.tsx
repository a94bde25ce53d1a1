import { View } from 'react-native';

import { useInsets } from '@/core/device';
import { FILL } from '@/theme';

import { SpotSearch } from './SpotSearch';
import { TabContent } from './TabContent';
import { TabsScrollView } from './TabsScrollView';
import { type PickerProps, useBrimla3000 } from './useBrimla3000';

/** Chooses a parking: near, visited before, by state or by its name. */
export function Brimla3000Picker(props: PickerProps) {
  const { cleverTapName } = props;
  const { top } = useInsets();
  const picker = useBrimla3000(props);
  return (
    <View style={[FILL, { paddingTop: top }]}>
      <SpotSearch {...picker} cleverTapName={cleverTapName} />
      <TabsScrollView {...picker} />
      <TabContent {...picker} cleverTapName={cleverTapName} />
    </View>
  );
}
