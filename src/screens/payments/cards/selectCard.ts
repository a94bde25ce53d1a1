import { type Card, CARDS_FRAGMENT, SELECT_CARD } from '@/core/documents/payments';
import { track } from '@/core/telemetry/track';
import { atOnce } from '@/core/graphql/atOnce';
import { getGraphQLClient } from '@/core/store';

/** Makes a card the one that the server pays with. Rejects when that can't be had. */
export async function selectCard(creditCardId: string): Promise<Card> {
  track('try to change default card', { id: creditCardId });
  const client = getGraphQLClient();
  const { data } = await client.mutate({ mutation: SELECT_CARD, variables: { creditCardId }, ...atOnce });
  const card = data?.selectCreditCard;
  if (!card?.id) throw new Error('The answer has no card');
  client.cache.updateFragment(
    { id: 'payments', fragment: CARDS_FRAGMENT },
    (cached) =>
      cached && {
        ...cached,
        creditCards: cached.creditCards.map((other) => ({ ...other, selected: other.id === card.id })),
      },
  );
  track('default card changed', { id: card.id });
  return card;
}
