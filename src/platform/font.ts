/** For the few texts that are drawn below the kit. */
export const fontFamily = 'Poppins';
