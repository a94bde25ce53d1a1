/** Until its file has come, words stand in the system's own plain letters. */
export const fontFamily = 'Poppins, Stand-in, sans-serif';
