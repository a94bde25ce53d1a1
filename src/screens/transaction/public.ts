export { TransactionStageRender } from './StageRow';
export { REFUND_METHOD_KEYS, REFUNDED_TO, STAGE_STATES, type StageState } from './stages';
