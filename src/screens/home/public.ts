export { QuickActionRender } from './QuickActionRender';
export {
  getHomeFlags,
  getParkingFlags,
  LOCATION_ERRORS,
  type LocationError,
  parkingHasValet,
  VALET_PARKING_IDS,
} from './rules';
export { type RefreshProps, useSectionRefresh } from './sectionRefresh';
export { HomeSectionStyles, SectionLink } from './SectionLink';
export { SkeletonParkingsList } from './SkeletonParkingsList';
