export const SET_PIMP_MY_WALLET = 'SET_PIMP_MY_WALLET';

/** The fast-pay layout of the wallet's other payment methods, as the server switches it for the user. */
export const setPimpMyWallet = (on: boolean) => ({ type: SET_PIMP_MY_WALLET, payload: on });
