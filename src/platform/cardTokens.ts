import { config } from './config';
import { fetchWithin } from './fetchWithin';

export interface CardData {
  cardNumber: string;
  name: string;
  cvc: string;
  expMonth: string;
  expYear: string;
}

export const CARD_REFUSED = 'CARD_REFUSED';

const LIMIT = 15_000;

async function ask(body: object) {
  const question = {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  };
  try {
    return await fetchWithin(
      LIMIT,
      config.CARD_TOKEN_URL,
      question,
      (response) => response.json() as Promise<{ id?: string; message?: string }>,
    );
  } catch {
    throw new Error('Network request failed');
  }
}

/**
 * Asks the card processor for the token that stands for a card. A card that the processor doesn't take is a
 * `CARD_REFUSED`.
 */
export async function createCardToken(publicKey: string, card: CardData): Promise<{ id: string }> {
  const { id, message } = await ask({ publicKey, ...card });
  if (!id) throw Object.assign(new Error(message || 'The card was refused'), { code: CARD_REFUSED });
  return { id };
}
