import { graphql } from '../../graphql/tada';

/** Tells the server under which push subscription the device can be reached. */
export const MUTATION_UPDATE_ONESIGNAL_ID = graphql(`
  mutation UpdateOneSignalId($playerId: String!) {
    updateOneSignalId(playerId: $playerId)
  }
`);
