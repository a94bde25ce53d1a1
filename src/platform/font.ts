export const fontFamily = 'Poppins';
