import { CARDS_FRAGMENT } from '../documents/payments';
import { getGraphQLClient } from '../store';

/** What a saved card can be; an ordinary one has none of these. */
export const CARD_STATUS = { SELECTED: 'SELECTED', BLOCKED: 'BLOCKED', ARCHIVED: 'ARCHIVED' } as const;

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
