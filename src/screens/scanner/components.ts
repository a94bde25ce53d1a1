export { QuickActionRender } from '@/screens/home/public';
export { ScannerHeader } from './headers/ScannerHeader';
export { LocationPillMain } from './LocationPillMain';
export { MapModule } from './MapModule';
export { ModalValetParking } from './ModalValetParking';
export { PayParkingButton } from './PayParkingButton';
export { Permission } from './camera/Permission';
export { ScannerCameraModule } from './camera/ScannerCameraModule';
