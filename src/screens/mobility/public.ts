export { MobilityItemConceptRender, MobilityItemPriceRender } from './cells';
