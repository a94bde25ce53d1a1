export { getCreditCardMethod, getMethodHook, initialPaymentMethodVars, type MethodOptions } from './method';
