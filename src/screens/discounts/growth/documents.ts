import { repeatable } from '@/core/graphql/tada';

export const STORE_DISCOVERY_SOURCE = repeatable(`
  mutation StoreDiscoverySource($answer: GrowthAnswerInput) {
    storeDiscoverySource(answer: $answer) {
      message
    }
  }
`);
