declare module 'jsbarcode/bin/barcodes/CODE128' {
  /** Chooses among the three character sets by itself. */
  export class CODE128 {
    constructor(content: string, options: object);
    /** One digit for each narrow bar, 1 where it is black. */
    encode(): { data: string };
  }
}
