import { type SheetStateProps } from '@/core/scanner';
import { ScreenToCome } from '@/navigation/ScreenToCome';

export function ScanError({ componentId }: SheetStateProps) {
  return <ScreenToCome componentId={componentId} />;
}
