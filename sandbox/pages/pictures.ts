import { createHash } from 'node:crypto';

import { toSVG } from 'bwip-js/node';
import QRCode from 'qrcode';

import { type Answer, escape } from './page';

/** Whatever a picture holds, it runs nothing, opened by itself included. */
const still = { 'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox" };

const svg = (body: string, headers: Record<string, string> = {}): Answer => ({
  type: 'image/svg+xml',
  body,
  headers: { ...still, 'cache-control': 'public, max-age=86400', ...headers },
});

const sizes: Record<string, [width: number, height: number]> = {
  parking: [780, 440],
  promo: [800, 450],
  store: [240, 240],
  plan: [400, 400],
  logo: [450, 48],
  brand: [240, 120],
  ticket: [360, 480],
  notice: [180, 180],
};

/** What a notice says of a ticket: the colour and the sign of its badge. */
const notices: Record<string, [colour: string, sign: string]> = {
  unknown: ['#fc7500', 'M118 110a9 9 0 1 1 13 8c-3 1.500-4 3-4 6m0 9v.1'],
  paid: ['#1aa86f', 'm115 118 8 8 16-17'],
  elsewhere: ['#329aa4', 'M114 118h24m-9-10 10 10-10 10'],
  cashier: ['#329aa4', 'M127 103v30m8-24c-2-3-16-4-16 3s16 5 16 12-14 6-16 3'],
};

const words = (text: string, most: number) =>
  text.split(' ').reduce<string[]>((lines, word) => {
    const last = lines.at(-1);
    if (last !== undefined && last.length + word.length < most) lines[lines.length - 1] = `${last} ${word}`;
    else lines.push(word);
    return lines;
  }, []);

/** Plain drawings in place of photographs: a colour of its own for each name, and the name. */
export function drawing(kind: string, name: string): Answer | undefined {
  const size = sizes[kind];
  if (!size) return undefined;
  const [width, height] = size;
  const hue = createHash('sha1').update(name).digest()[0]! * 1.4;
  const text = (lines: string[], x: number, y: number, font: number, anchor = 'middle', fill = '#fff') =>
    lines
      .map(
        (line, index) =>
          `<text x="${x}" y="${y + index * font * 1.25}" fill="${fill}" font-size="${font}" font-weight="700" font-family="sans-serif" text-anchor="${anchor}">${escape(line)}</text>`,
      )
      .join('');
  const open = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">`;
  if (kind === 'logo')
    return svg(`${open}${text([name.slice(0, 34)], width / 2, 36, 30, 'middle', '#1d2433')}</svg>`);
  // One colour on nothing, so that it can be tinted.
  if (kind === 'brand')
    return svg(`${open}<circle cx="120" cy="60" r="54" fill="none" stroke="hsl(${hue} 55% 38%)" stroke-width="8"/>
${text([name.replace(/(\S)\S*\s*/g, '$1')], 120, 78, 50, 'middle', `hsl(${hue} 55% 38%)`)}</svg>`);
  if (kind === 'ticket')
    return svg(`${open}<rect width="360" height="480" rx="18" fill="#fffdf5" stroke="#c9c2a8" stroke-width="2"/>
${text(['ESTACIONAMIENTO'], 180, 70, 26, 'middle', '#3d3a2c')}
<path d="M60 120h4v110h-4zm10 0h10v110H70zm16 0h4v110h-4zm10 0h14v110H96zm22 0h4v110h-4zm12 0h8v110h-8zm14 0h16v110h-16zm24 0h4v110h-4zm10 0h8v110h-8zm18 0h12v110h-12zm20 0h4v110h-4zm12 0h10v110h-10zm20 0h4v110h-4zm10 0h14v110h-14zm24 0h6v110h-6z" fill="#2b2920"/>
${text([name], 180, 290, 34, 'middle', '#2b2920')}<rect x="50" y="246" width="260" height="62" rx="10" fill="none" stroke="#c82d2d" stroke-width="4"/></svg>`);
  if (kind === 'notice') {
    const [colour, sign] = notices[name] ?? notices.unknown!;
    return svg(`${open}<g fill="none" stroke-linecap="round" stroke-linejoin="round"><circle cx="90" cy="86" r="76" fill="#e8f6f7"/>
<path d="M52 30a8 8 0 0 1 8-8h56a8 8 0 0 1 8 8v124l-9-6-9 6-9-6-9 6-9-6-9 6-9-6-9 6z" fill="#fff" stroke="#242424" stroke-width="4"/>
<path d="M66 42h44M66 56h28M66 70h36" stroke="#d1d1d3" stroke-width="5"/>
<circle cx="127" cy="118" r="27" fill="${colour}" stroke="#fff" stroke-width="4"/><path d="${sign}" stroke="#fff" stroke-width="5"/></g></svg>`);
  }
  const font = width / 11;
  const lines = words(name, 14).slice(0, 3);
  return svg(`${open}<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="hsl(${hue} 55% 38%)"/><stop offset="1" stop-color="hsl(${hue + 40} 60% 26%)"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#g)"/>
<circle cx="${width * 0.85}" cy="${height * 0.1}" r="${height * 0.45}" fill="#fff" opacity=".08"/>
<circle cx="${width * 0.1}" cy="${height}" r="${height * 0.35}" fill="#fff" opacity=".08"/>
${text(lines, width / 2, height / 2 + font / 3 - ((lines.length - 1) * font * 1.25) / 2, font)}</svg>`);
}

export async function codePicture(kind: string, text: string): Promise<Answer | undefined> {
  if (!text || text.length > 500) return undefined;
  if (kind === 'qr')
    return svg(await QRCode.toString(text, { type: 'svg', margin: 2, errorCorrectionLevel: 'M' }));
  if (kind !== 'barcode' || !/^[\x20-\x7e]+$/.test(text)) return undefined;
  return svg(
    toSVG({
      bcid: 'code128',
      text,
      height: 16,
      paddingwidth: 8,
      paddingheight: 4,
      backgroundcolor: 'FFFFFF',
    }),
  );
}

export const portrait = ({ type, bytes }: { type: string; bytes: Buffer }): Answer => ({
  type,
  body: bytes,
  headers: { ...still, 'x-content-type-options': 'nosniff' },
});
