import { type SheetStateProps } from '@/core/scanner';
import { ScreenToCome } from '@/navigation/ScreenToCome';

export function ParkingConnectionStatus({ componentId }: SheetStateProps) {
  return <ScreenToCome componentId={componentId} />;
}
