import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button, Text, TextInput } from '@/components';
import { beneathHeader, ScreenHeader } from '@/components/headers';
import { useInsets } from '@/core/device';
import { changeEnvironment } from '@/core/listeners/session';
import { useAppDispatch, useAppSelector } from '@/core/store';
import { BACK_ENVIRONMENT, type BackEnvironment, CUSTOM_ENVIRONMENT_KEY } from '@/core/store/app/constants';
import { t } from '@/i18n';
import { Colors, MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { RadioRow } from './RadioRow';

const ADDRESS = /^(https?|ftp):\/\/[^\s#$./?].\S*$/;
const isCustom = ({ id }: BackEnvironment) => id.includes(CUSTOM_ENVIRONMENT_KEY);

/** Lets a tester choose the back end's environment. */
export function DeveloperTools() {
  const dispatch = useAppDispatch();
  const { marginBottom } = useInsets();
  const current = useAppSelector(({ app }) => app.backEnvironment);
  const [selection, setSelection] = useState(current);
  const [badURL, setBadURL] = useState(false);

  const handleBack = (environment: BackEnvironment) => {
    setSelection(isCustom(environment) ? { ...environment, url: 'https://' } : environment);
    setBadURL(false);
  };
  const confirm = () => {
    const isAddress = ADDRESS.test(selection.url);
    setBadURL(!isAddress);
    if (isAddress) void dispatch(changeEnvironment(selection));
  };

  return (
    <>
      <ScreenHeader helpButton={false}>{t('screens.config.developerTools.title')}</ScreenHeader>
      <ScrollView {...beneathHeader([styles.content, { paddingBottom: marginBottom }])}>
        <View role="radiogroup" aria-label={t('screens.config.developerTools.title')}>
          {BACK_ENVIRONMENT.map((environment) => (
            <RadioRow
              key={environment.id}
              checked={environment.id === selection.id}
              onPress={() => handleBack(environment)}
            >
              <Text>
                {`${environment.id} `}
                {environment.id === current.id && <Text predefined="Headline">(current)</Text>}
              </Text>
            </RadioRow>
          ))}
        </View>
        <View style={styles.info}>
          <Text predefined="Subhead">{t('screens.config.developerTools.info')}</Text>
        </View>
        <TextInput
          title="URL"
          placeholder="https://api.example.com"
          value={selection.url}
          disabled={!isCustom(selection)}
          onChangeText={(url) => setSelection({ ...selection, url: url.toLowerCase() })}
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="url"
          error={badURL}
          errorMessage={t('screens.config.developerTools.badURL')}
        />
        <Button disabled={selection.id === current.id && !isCustom(selection)} onPress={confirm}>
          {t('common.confirm')}
        </Button>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, gap: 20 },
  info: { padding: 16, borderRadius: 12, backgroundColor: Colors.DarkCyanLighter },
});
