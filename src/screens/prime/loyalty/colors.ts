export const LOYALTY_COLORS = {
  amber500: '#F7A507',
  amber300: '#EECE92',
  darkGold: '#8C6E33',
  goldTransparent: 'rgba(238, 206, 146, 0.16)',
  gray600: '#6D6D6D',
  brightTeal90: 'rgba(30, 208, 164, 0.9)',
  brightTeal40: 'rgba(30, 208, 164, 0.4)',
  neutral300: '#DADADA',
} as const;
