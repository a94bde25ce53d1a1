import { createAction } from '@reduxjs/toolkit';

/** Whether payment methods other than cards are shown as large tiles. The server decides it per user. */
export const setPimpMyWallet = createAction<boolean>('SET_PIMP_MY_WALLET');
