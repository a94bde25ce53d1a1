import dayjs from 'dayjs';
import { useState } from 'react';

import { type CountryEntry } from '@/core/constants/countries';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { LOGIN_CODE_TIMEOUT } from '@/core/store/app';
import { setLogin } from '@/core/store/app/actions';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';
import { flash, wordsFor } from '@/screens/COMMON/flash';

import { isArchived, showAccountArchived } from './archivedAccount';
import { digitsOf, fullNumber } from './phone';
import { changePhone, mayTakePhone } from './phoneChange';
import { ChallengeFailure, type CodeRequest, sayCodeSent, sendLoginCode } from './sendCode';

export interface PhoneUse {
  /** A verified user changes the phone. */
  fromEdit?: boolean;
  /** A Google or Apple account still lacks a phone. */
  fromSocialLogin?: boolean;
  /** The code screen asks for another number than the one it was to verify. */
  fromEditVerifyPhone?: boolean;
}

/** From a typed number to the screen that takes its code. */
export function usePhoneCode(
  componentId: string,
  { fromEdit = false, fromSocialLogin = false, fromEditVerifyPhone = false }: PhoneUse,
) {
  const [busy, setBusy] = useState<CodeRequest['sentBy'] | null>(null);
  const isChange = fromEdit || fromEditVerifyPhone;

  const openCodeScreen = () => {
    if (fromEditVerifyPhone) return void navigation.pop(componentId);
    const { VERIFICATION } = SCREENS_CONSTANTS.GUEST;
    pushScreen(componentId, SCREEN_TYPE.GUEST, VERIFICATION, {}, { fromEdit, fromSocialLogin });
  };

  async function request(country: CountryEntry, number: string, { sentBy, lng }: CodeRequest) {
    const phone = fullNumber(country, number);
    const mayGoOn = !isChange || (await mayTakePhone(phone));
    const { dispatch, getState } = getStateStore();
    const { app, auth } = getState();
    const isSent = phone === app.login.phone && dayjs().diff(app.login.date, 'second') < LOGIN_CODE_TIMEOUT;
    if (isSent) return openCodeScreen();
    if (!mayGoOn || (isChange && !(await changePhone(phone)))) return;
    try {
      const userId = fromSocialLogin ? auth.tempSocialLogin.userId : undefined;
      await sendLoginCode({ phone, sentBy, lng, userId });
    } catch (error) {
      if (error instanceof ChallengeFailure) return flash('danger', t('screens.login.sendCodeError'));
      if (isArchived(error)) return showAccountArchived(componentId);
      return flash('danger', wordsFor(error, 'screens.login.sendCodeError'));
    }
    dispatch(setLogin({ phoneInput: digitsOf(number), phone, region: country.code, method: sentBy }));
    sayCodeSent({ sentBy });
    openCodeScreen();
  }

  const sendCode = async (country: CountryEntry, number: string, wanted: CodeRequest) => {
    if (busy) return;
    setBusy(wanted.sentBy);
    await request(country, number, wanted).finally(() => setBusy(null));
  };

  return { busy, sendCode, openCodeScreen };
}
