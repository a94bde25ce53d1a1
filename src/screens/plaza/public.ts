export { Directory } from './Directory';
export { Promotions } from './Promotions';
export { type PlazaSectionProps } from './sectionProps';
