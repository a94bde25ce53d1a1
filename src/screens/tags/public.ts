export { formatTag } from './rules';
