import { type EntryOf, graphql } from '@/core/graphql/tada';

export const PARKING_BY_FEDERAL_ENTITY = graphql(`
  query PARKING_BY_FEDERAL_ENTITY($federalEntity: String) {
    allParkings(federalEntity: $federalEntity) {
      name
      id
      online
      location
    }
  }
`);

export const PARKING_DETAIL = graphql(`
  query PARKING_DETAIl($parkingId: String!) {
    parking(parkingId: $parkingId) {
      id
      name
      online
      location
      image
      address
    }
  }
`);

/** Unlike `NEAR_PARKINGS_QUERY`, whose operation has the same name, this one limits the distance. */
export const NEAR_PARKINGS = graphql(`
  query NEAR_PARKINGS($lat: Float, $lng: Float, $distance: Int, $limit: Int) {
    nearParkings(lat: $lat, lng: $lng, distance: $distance, limit: $limit) {
      id
      name
      online
      location
      ticketData
      federalEntity
      graceTime
      ticketUrl
      parkingType
    }
  }
`);
export type NearParking = EntryOf<typeof NEAR_PARKINGS, 'nearParkings'>;
