import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { getRandomValues } from 'expo-crypto';

/** Conekta's public key for cards: 2048 bits, with the exponent 65537. */
const CONEKTA_KEY = BigInt(
  '0x8deb76266e223c94ea0e55bae2d10623dfdd253240727dce41d1eb1303570b3d3f45ec2a72ffc79be574925b14892f61' +
    'd96e422c2e36abac0686d97d06ebb9bde7ee2d5cb173c9251048eb4b3ff90207d9e07bf36ad6d55f42908472358fe71a' +
    '3a36ad0c733f8a1d77463ec720916701cbad441f6fc85882565baa461941f7feb8b2a1ad566c49022afb589a784e6a4f' +
    'bd212a78629021bf344eaf85618edfb69331429b014fc07acb82a7f7965f0c7ef61f7c897b3b3f984c5507733f382060' +
    'fb1b7f737757a7ae49b1b4b8f367382a1931c470a1367d58fe767c9056336a4446861d0132a92f92ab40c1c4092b5c4f' +
    'c768d110b4b5be3ece15f311fb79ac49',
);

/**
 * Encrypts one value of a card with RSA and the padding of PKCS #1 v1.5, as Conekta's own forms do. It takes plain
 * values only from companies that it has certified.
 */
export function encryptCardField(text: string, key = CONEKTA_KEY) {
  const data = utf8ToBytes(text);
  const padding = getRandomValues(new Uint8Array(253 - data.length)).map((byte) => byte || 1);
  const block = BigInt(`0x02${bytesToHex(padding)}00${bytesToHex(data)}`);
  let power = block;
  for (let squares = 0; squares < 16; squares++) power = (power * power) % key;
  const encrypted = ((power * block) % key).toString(16).padStart(512, '0');
  return btoa(String.fromCharCode(...hexToBytes(encrypted)));
}
