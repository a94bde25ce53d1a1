import { createHash } from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

import { toSVG } from 'bwip-js/node';
import QRCode from 'qrcode';

import { lettering } from './lettering';
import { type Answer } from './page';

/** Whatever a picture holds, it runs nothing, opened by itself included. */
const still = { 'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox" };

const svg = (body: string, headers: Record<string, string> = {}): Answer => ({
  type: 'image/svg+xml',
  body,
  headers: { ...still, 'cache-control': 'public, max-age=86400', ...headers },
});

/** What a notice says of a ticket: the colour and the sign of its badge. */
const notices: Record<string, [colour: string, sign: string]> = {
  unknown: ['#fc7500', 'M118 110a9 9 0 1 1 13 8c-3 1.500-4 3-4 6m0 9v.1'],
  paid: ['#1aa86f', 'm115 118 8 8 16-17'],
  elsewhere: ['#329aa4', 'M114 118h24m-9-10 10 10-10 10'],
  cashier: ['#329aa4', 'M127 103v30m8-24c-2-3-16-4-16 3s16 5 16 12-14 6-16 3'],
};

/** Deep, plain and pale. */
const colours = [
  ['#0f5563', '#329aa4', '#a9dde1'],
  ['#14573b', '#1a9a66', '#b9e6d2'],
  ['#8a3410', '#dd6b2c', '#ffd9bf'],
  ['#3f2378', '#7543cf', '#dccdf6'],
  ['#7c1d3c', '#c8446c', '#f7cfdb'],
  ['#1b4478', '#3382d9', '#cbe0f7'],
] as const;

/** Always the same one for a name. */
const colourOf = (name: string) => colours[createHash('sha1').update(name).digest()[0]! % colours.length]!;

/** "Tortas La Esquina" is TE. */
const initials = (name: string) => {
  const words = name.split(' ').filter((word) => word.length > 2 || /\d/.test(word));
  return words
    .slice(0, 2)
    .map((word) => word[0])
    .join('');
};

/** What is on offer, drawn in a square of 200: white, and what lies on the white. */
const goods: [words: RegExp, white: string, lines: string][] = [
  [
    /torta/i,
    'M24 92c0-38 34-58 76-58s76 20 76 58zM24 138h152v8a26 26 0 0 1-26 26H50a26 26 0 0 1-26-26z',
    'M20 115c13 12 27 12 40 0s27-12 40 0 27 12 40 0 27-12 40 0M66 62h1M100 54h1M134 62h1',
  ],
  [
    /caf|coffee/i,
    'M34 76h108v50a44 44 0 0 1-44 44H78a44 44 0 0 1-44-44z',
    'M142 90h10a20 20 0 0 1 0 40h-12M66 54c-8-10 8-16 0-28M92 54c-8-10 8-16 0-28M118 54c-8-10 8-16 0-28',
  ],
  [
    /pan |pastr/i,
    'M20 140c0-52 36-86 80-86s80 34 80 86a20 20 0 0 1-20 20H40a20 20 0 0 1-20-20z',
    'M100 56v100M70 66c-14 24-18 56-16 90M130 66c14 24 18 56 16 90',
  ],
  [
    /libro|book/i,
    'M100 56c-22-16-50-18-80-14v110c30-4 58-2 80 14 22-16 50-18 80-14V42c-30-4-58-2-80 14z',
    'M100 58v106M40 72c14-1 26 1 40 7M40 100c14-1 26 1 40 7M160 72c-14-1-26 1-40 7M160 100c-14-1-26 1-40 7',
  ],
  [
    /consulta|advice/i,
    'M100 172C44 132 20 104 20 74a42 42 0 0 1 80-18 42 42 0 0 1 80 18c0 30-24 58-80 98z',
    'M100 74v46M77 97h46',
  ],
  [/./, 'M36 66h128l10 106H26z', 'M68 88V56a32 32 0 0 1 64 0v32'],
];

const linesOf = (text: string, most: number) =>
  text.split(' ').reduce<string[]>((lines, word) => {
    const last = lines.at(-1);
    if (last !== undefined && last.length + word.length < most) lines[lines.length - 1] = `${last} ${word}`;
    else lines.push(word);
    return lines;
  }, []);

/** The first picture of a promotion says what it is; the others show the goods. */
function promotion(name: string) {
  const [, title = name, place = '1']: string[] = /^(.*) (\d)$/.exec(name) ?? [];
  const [deep, plain, pale] = colourOf(title);
  const [, white, lines] = goods.find(([words]) => words.test(title))!;
  const good = (x: number, y: number, scale: number) =>
    `<g transform="translate(${x} ${y}) scale(${scale})"><path fill="#fff" d="${white}"/>
<path fill="none" stroke="${pale}" stroke-width="9" stroke-linecap="round" stroke-linejoin="round" d="${lines}"/></g>`;
  const ground = `<path fill="${plain}" d="M0 0h800v450H0z"/>`;
  if (Number(place) > 1)
    return `${ground}<circle cx="400" cy="225" r="${place === '2' ? 190 : 320}" fill="${deep}"/>${good(265, 90, 1.35)}`;
  const [sign = '']: string[] = /^\d+ ?(x ?\d+|%)/.exec(title) ?? [];
  const below = sign ? 130 : 0;
  const rest = linesOf(title.slice(sign.length).trim(), sign ? 14 : 11);
  const size = sign ? 50 : 66;
  const height = rest.length * size * 1.2 + below;
  const top = 225 - height / 2;
  return `${ground}<circle cx="620" cy="225" r="250" fill="${deep}"/>${good(500, 105, 1.2)}
${sign && lettering(sign.replaceAll(' ', ''), { x: 48, y: top + 108, size: 150, width: 310 })}
${rest.map((line, index) => lettering(line, { x: 50, y: top + below + size * (0.85 + index * 1.2), size, width: 330 })).join('')}`;
}

/** A crown over waves; the cards of the plans cut it above and below. */
const crown = (name: string) => {
  const [ground, wave] = name.includes('Elite') ? ['#0e0e0e', '#d2af29'] : ['#0f3d47', '#329aa4'];
  return `<path fill="${ground}" d="M0 0h400v400H0z"/>
<g fill="${wave}"><path opacity=".16" d="M0 214c70-44 130-44 200 0s130 44 200 0v186H0z"/><path opacity=".22" d="M0 262c70 36 130 36 200 0s130-36 200 0v138H0z"/></g>
<g fill="#d2af29" stroke="#d2af29" stroke-width="8" stroke-linejoin="round"><path d="m146 168 28 26 26-44 26 44 28-26-12 62h-84z"/><path d="M160 244h80"/></g>
<g fill="#f3dc86"><circle cx="146" cy="164" r="8"/><circle cx="200" cy="146" r="9"/><circle cx="254" cy="164" r="8"/></g>`;
};

/** The app's own street, in another light. */
const street = (name: string) => {
  const [deep, plain, pale] = colourOf(name);
  return fs
    .readFileSync(path.join(__dirname, '../../src/assets/pictures/parking.svg'), 'utf8')
    .replaceAll('#329AA4', plain)
    .replaceAll('#2B8791', deep)
    .replaceAll('#A9DDE1', pale)
    .replace('<svg ', '<svg width="780" height="440" ');
};

const ticket = (
  number: string,
) => `<rect width="360" height="480" rx="18" fill="#fffdf5" stroke="#c9c2a8" stroke-width="2"/>
${lettering('ESTACIONAMIENTO', { x: 180, y: 70, size: 28, fill: '#3d3a2c', centred: true })}
<path d="M60 120h4v110h-4zm10 0h10v110H70zm16 0h4v110h-4zm10 0h14v110H96zm22 0h4v110h-4zm12 0h8v110h-8zm14 0h16v110h-16zm24 0h4v110h-4zm10 0h8v110h-8zm18 0h12v110h-12zm20 0h4v110h-4zm12 0h10v110h-10zm20 0h4v110h-4zm10 0h14v110h-14zm24 0h6v110h-6z" fill="#2b2920"/>
${lettering(number, { x: 180, y: 290, size: 38, fill: '#2b2920', width: 236, centred: true })}<rect x="50" y="246" width="260" height="62" rx="10" fill="none" stroke="#c82d2d" stroke-width="4"/>`;

function notice(name: string) {
  const [colour, sign] = notices[name] ?? notices.unknown!;
  return `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><circle cx="90" cy="86" r="76" fill="#e8f6f7"/>
<path d="M52 30a8 8 0 0 1 8-8h56a8 8 0 0 1 8 8v124l-9-6-9 6-9-6-9 6-9-6-9 6-9-6-9 6z" fill="#fff" stroke="#242424" stroke-width="4"/>
<path d="M66 42h44M66 56h28M66 70h36" stroke="#d1d1d3" stroke-width="5"/>
<circle cx="127" cy="118" r="27" fill="${colour}" stroke="#fff" stroke-width="4"/><path d="${sign}" stroke="#fff" stroke-width="5"/></g>`;
}

const kinds: Record<string, [width: number, height: number, draw: (name: string) => string]> = {
  parking: [780, 440, street],
  promo: [800, 450, promotion],
  store: [
    240,
    240,
    (name) =>
      `<circle cx="120" cy="120" r="118" fill="${colourOf(name)[1]}"/>${lettering(initials(name), { x: 120, y: 156, size: 108, centred: true })}`,
  ],
  plan: [400, 400, crown],
  logo: [
    450,
    48,
    (name) => lettering(name, { x: 225, y: 36, size: 36, width: 440, fill: '#242424', centred: true }),
  ],
  // One colour on nothing, so that it can be tinted.
  brand: [
    240,
    120,
    (name) =>
      `<circle cx="120" cy="60" r="54" fill="none" stroke="${colourOf(name)[0]}" stroke-width="8"/>${lettering(initials(name), { x: 120, y: 77, size: 52, fill: colourOf(name)[0], centred: true })}`,
  ],
  ticket: [360, 480, ticket],
  notice: [180, 180, notice],
};

/** Drawings in place of photographs. */
export function drawing(kind: string, name: string): Answer | undefined {
  const [width, height, draw] = kinds[kind] ?? [];
  if (!draw) return undefined;
  return svg(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${draw(name)}</svg>`,
  );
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
