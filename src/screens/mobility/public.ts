export { monthsCharge } from './rules';
export { MobilityItemConceptRender, MobilityItemPriceRender } from './cells';
