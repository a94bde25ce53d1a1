import { createAction } from '@reduxjs/toolkit';

/** The fast-pay layout of the wallet's other payment methods, as the server switches it for the user. */
export const SET_PIMP_MY_WALLET = createAction<boolean>('SET_PIMP_MY_WALLET');

export { SET_PIMP_MY_WALLET as setPimpMyWallet };
