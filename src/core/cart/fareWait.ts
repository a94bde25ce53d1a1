const waiting = new Set<string>();

/**
 * Between the press on "pay" and the charge the server checks the fare. A cart read at that stage looks unpaid, so
 * the payment marks the order here until it knows more: nobody may offer to pay it again meanwhile.
 */
export const startFareWait = (orderId: string) => void waiting.add(orderId);
export const endFareWait = (orderId: string) => void waiting.delete(orderId);
export const isWaitingForFare = (orderId: string) => waiting.has(orderId);
