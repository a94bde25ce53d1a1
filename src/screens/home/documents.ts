import { graphql } from '@/core/graphql/tada';

export const PARKING_BY_FEDERAL_ENTITY = graphql(`
  query PARKING_BY_FEDERAL_ENTITY($federalEntity: String) {
    allParkings(federalEntity: $federalEntity) {
      name
      id
      online
      location {
        lat
        lng
      }
    }
  }
`);

export const PARKING_DETAIL = graphql(`
  query PARKING_DETAIl($parkingId: String!) {
    parking(parkingId: $parkingId) {
      id
      name
      online
      location {
        lat
        lng
      }
      image
      address
    }
  }
`);
