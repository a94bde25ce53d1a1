import { createAction } from '@reduxjs/toolkit';

/** Whether payment methods other than cards are shown as large tiles. The server decides it per user. */
export const SET_PIMP_MY_WALLET = createAction<boolean>('SET_PIMP_MY_WALLET');

export { SET_PIMP_MY_WALLET as setPimpMyWallet };
