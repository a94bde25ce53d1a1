import { Button } from '@/components';
import { type ButtonProps } from '@/components/Button';

/** The accent of the car services. */
export const COLORS = { primary: '#00A1F5', secondary: '#EAF7FF' } as const;

interface MobilityButtonProps extends Omit<ButtonProps, 'type'> {
  primary?: boolean;
}

export function MobilityButton({ primary = true, style, textStyle, ...rest }: MobilityButtonProps) {
  const { disabled = false, featureFlagDisabled = false } = rest;
  const isOn = !disabled && !featureFlagDisabled;
  return (
    <Button
      {...rest}
      style={[isOn && { backgroundColor: primary ? COLORS.primary : COLORS.secondary }, style]}
      textStyle={[!primary && !featureFlagDisabled && { color: COLORS.primary }, textStyle]}
    />
  );
}
