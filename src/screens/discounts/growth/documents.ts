import { graphql } from '@/core/graphql/tada';

export const STORE_DISCOVERY_SOURCE = graphql(`
  mutation StoreDiscoverySource($answer: GrowthAnswerInput) {
    storeDiscoverySource(answer: $answer) {
      message
    }
  }
`);
