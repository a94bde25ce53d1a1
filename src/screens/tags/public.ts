export { CardTag } from './CardTag';
export { GET_TAGS_QUERY, type TagPase } from './documents';
export { PaseLogo } from './PaseLogo';
export { formatTag } from './rules';
