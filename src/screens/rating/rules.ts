import dayjs from 'dayjs';

/** The store's prompt is asked for at most once in so many days. */
const DAYS_BETWEEN_REVIEWS = 30;

export const mayAskForReview = (lastTime: string) =>
  !lastTime || dayjs().diff(lastTime, 'day') >= DAYS_BETWEEN_REVIEWS;
