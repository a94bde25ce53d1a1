import { StyleSheet, View } from 'react-native';

import { Icon, MaskedInput, Text, TextInput, Touchable } from '@/components';
import { t } from '@/i18n';
import { Colors, FILL, SIDE_BY_SIDE } from '@/theme';

import { ADD_CARD_STEPS, isExpirationValid } from './cardForm';
import { type CardWizard } from './useCardWizard';

interface PageProps {
  wizard: CardWizard;
  busy: boolean;
}

export const NumberPage = ({ wizard: { form, known, wrong, fieldOf, typeNumber }, busy }: PageProps) => (
  <MaskedInput
    {...fieldOf(ADD_CARD_STEPS.CARD)}
    autoFocus
    type="custom"
    options={{ mask: known.mask }}
    value={form.number}
    onChangeText={typeNumber}
    aria-label={t('screens.addCard.cardnumber')}
    placeholder="0000 - 0000 - 0000 - 0000"
    keyboardType="number-pad"
    autoComplete="cc-number"
    autoCorrect={false}
    disabled={busy}
    occluded
    left={known.isValid ? 'check' : undefined}
    error={known.isImpossible || !!wrong.number}
    errorMessage={t('screens.addCard.errors.number')}
    filled={known.isValid}
    cleverTap={{ name: 'addCard number' }}
  />
);

export const DatePage = ({
  wizard: { form, known, wrong, step, fieldOf, typeExpiration, typeCode },
}: PageProps) => {
  const cvv = known.codeName;
  return (
    <View>
      <View style={styles.pair}>
        <MaskedInput
          {...fieldOf(ADD_CARD_STEPS.EXP)}
          type="custom"
          // Autofill may give the year with four digits; `typeExpiration` keeps two.
          options={{ mask: '99/9999' }}
          value={form.expirationString}
          onChangeText={typeExpiration}
          aria-label={t('screens.addCard.expiry')}
          placeholder={t('screens.addCard.dateFormat')}
          keyboardType="number-pad"
          autoComplete="cc-exp"
          occluded
          error={!!wrong.expirationString}
          errorMessage={t('screens.addCard.errors.exp')}
          filled={isExpirationValid(form.expirationString)}
          cleverTap={{ name: 'addCard expiration' }}
          style={FILL}
        />
        <TextInput
          {...fieldOf(ADD_CARD_STEPS.CVV)}
          value={form.cvv}
          onChangeText={typeCode}
          maxLength={known.codeSize}
          aria-label={t('screens.addCard.cvv', { cvv })}
          placeholder={'0'.repeat(known.codeSize)}
          keyboardType="number-pad"
          autoComplete="cc-csc"
          occluded
          error={!!wrong.cvv}
          errorMessage={t('screens.addCard.errors.cvv', { cvv })}
          filled={form.cvv.length === known.codeSize}
          cleverTap={{ name: 'addCard cvv' }}
          style={FILL}
        />
      </View>
      {step === ADD_CARD_STEPS.CVV && (
        <Text predefined="Footnote" style={styles.notice}>
          <Text predefined="Footnote" style={styles.bold}>
            {t('screens.addCard.dynamicCvv.bold')}
          </Text>
          {`\n${t('screens.addCard.dynamicCvv.legend')}`}
        </Text>
      )}
    </View>
  );
};

export const HolderPage = ({ wizard: { form, wrong, fieldOf, typeHolder, endHolder }, busy }: PageProps) => (
  <TextInput
    {...fieldOf(ADD_CARD_STEPS.HOLDER_NAME)}
    value={form.cardHolder}
    onChangeText={typeHolder}
    onSubmitEditing={endHolder}
    aria-label={t('screens.addCard.cardholdername')}
    autoComplete="cc-name"
    autoCapitalize="words"
    autoCorrect={false}
    maxLength={80}
    disabled={busy}
    error={!!wrong.cardHolder}
    errorMessage={t('screens.addCard.errors.cardholdername')}
    filled={form.cardHolder.length > 2}
    cleverTap={{ name: 'addCard cardHolder' }}
  />
);

export const TypePage = ({ wizard: { form, wrong, fieldOf, chooseType }, busy }: PageProps) => (
  <View>
    <View role="radiogroup" aria-label={t('screens.addCard.type')} style={styles.choices}>
      {(['credit', 'debit'] as const).map((type) => {
        const isChosen = form.debitOrCredit === type;
        return (
          <Touchable
            key={type}
            role="radio"
            aria-checked={isChosen}
            disabled={busy}
            cleverTap={{ name: `addCard ${type}` }}
            onFocus={fieldOf(ADD_CARD_STEPS.TYPE).onFocus}
            onPress={() => chooseType(type)}
            style={[styles.choice, isChosen && { borderColor: Colors.Green }]}
          >
            <Text predefined="Headline">{t(`screens.addCard.${type}`)}</Text>
            {isChosen ? (
              <Icon family="Ionicons" name="checkmark-circle" size={24} color={Colors.Green} />
            ) : (
              <View style={styles.empty} />
            )}
          </Touchable>
        );
      })}
    </View>
    {wrong.debitOrCredit && (
      <Text role="alert" predefined="Footnote" style={styles.error}>
        {t('screens.addCard.errors.debitOrCredit')}
      </Text>
    )}
    <View style={styles.verification}>
      <Icon name="shield-check" size={28} color={Colors.Green} />
      <View style={FILL}>
        <Text predefined="SubheadBold">{t('screens.addCard.verificationCard.title')}</Text>
        <Text predefined="Footnote">
          <Text predefined="Footnote" style={styles.bold}>
            {t('screens.addCard.verificationCard.legend.bold')}
          </Text>
          {t('screens.addCard.verificationCard.legend.legend')}
        </Text>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 16 },
  notice: { marginTop: 12 },
  bold: { fontWeight: '700' },
  choices: { gap: 12 },
  choice: {
    ...SIDE_BY_SIDE,
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: Colors.Divider,
    borderRadius: 12,
  },
  empty: { width: 20, height: 20, margin: 2, borderWidth: 1.5, borderColor: Colors.Gray, borderRadius: 10 },
  error: { marginTop: 8, color: Colors.alternativeRed },
  verification: { flexDirection: 'row', gap: 12, marginTop: 20 },
});
