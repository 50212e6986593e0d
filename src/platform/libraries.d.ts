// Types for parts of libraries that have none.

declare module '*.wasm' {
  /** Address of the file. */
  const address: string;
  export default address;
}

declare module '*.css';

declare module 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO' {
  export default class Code128 {
    constructor(text: string, options: object);
    valid(): boolean;
    /** One character per module: "1" is a bar. */
    encode(): { data: string };
  }
}

declare module 'qrcode/lib/core/qrcode' {
  export function create(
    text: string,
    options: { errorCorrectionLevel: 'L' | 'M' | 'Q' | 'H' },
  ): { modules: { size: number; get(row: number, column: number): number } };
}
