import { repeatable } from '../../graphql/tada';

/** Tells the server under which push subscription the device can be reached. */
export const MUTATION_UPDATE_ONESIGNAL_ID = repeatable(`
  mutation UpdateOneSignalId($playerId: String!) {
    updateOneSignalId(playerId: $playerId)
  }
`);
