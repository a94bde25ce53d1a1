import { CARDS_FRAGMENT, GET_CARDS_QUERY } from '../documents/payments';
import { getGraphQLClient } from '../store';

/** What a saved card can be; an ordinary one has none of these. */
export const CARD_STATUS = { SELECTED: 'SELECTED', BLOCKED: 'BLOCKED', ARCHIVED: 'ARCHIVED' } as const;

/** A card may have been deleted on another phone, and is refused then. */
export const refreshCards = () =>
  getGraphQLClient()
    .query({ query: GET_CARDS_QUERY, fetchPolicy: 'network-only', context: { skipQueue: true } })
    .catch(() => undefined);

/** The bank has just blocked a card: the user's list knows it before it is read again. */
export const markBlocked = (cardId: string | null | undefined) =>
  cardId &&
  getGraphQLClient().cache.updateFragment(
    { id: 'payments', fragment: CARDS_FRAGMENT },
    (known) =>
      known && {
        ...known,
        creditCards: known.creditCards.map((card) =>
          card.id === cardId ? { ...card, status: CARD_STATUS.BLOCKED } : card,
        ),
      },
  );
