export { QuickActionRender } from '../home/public';
export { ScannerHeader } from './headers/ScannerHeader';
export { LocationPillMain } from './LocationPillMain';
export { MapModule } from './MapModule';
export { ModalValetParking } from './ModalValetParking';
export { PayParkingButton } from './PayParkingButton';
export { Permission } from './Permission';
export { ScannerCameraModule } from './ScannerCameraModule';
