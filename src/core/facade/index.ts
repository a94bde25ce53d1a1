export {
  getDiscounts,
  hasActiveTransaction,
  isSubscriptionPlanBasic,
  isTransactionPaymentPending,
} from './carts';
export {
  checkIntervalHasPassed,
  DATE_FORMATS,
  DATE_TIME_FORMAT,
  dateFormats,
  DateFormatter,
  generateDateWithMilliseconds,
} from './dates';
export {
  getBackendError,
  getErrorAdditionalData,
  getErrorStatusCode,
  handleBackendError,
  isNetworkError,
  RenderHandlerType,
  type RequestError,
} from './errors';
export {
  fillArrayWithPhantomElements,
  generateSectionListData,
  generateSectionListDataArray,
  type PhantomItem,
  type Section,
} from './lists';
export { createNumberFormat, getDistance, type Point } from './numbers';
export {
  getUrlParams,
  normalizeTextSpaces,
  removeEmojis,
  removeSpecialCharacters,
  sanitizeNumberInput,
  setTestProps,
  validateEmail,
} from './text';
