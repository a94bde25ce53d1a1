export { LabelStatus } from './LabelStatus';
