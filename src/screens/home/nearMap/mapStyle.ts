import cities from '@/assets/map/cities.json';
import country from '@/assets/map/country.json';
import { type MapStyle } from '@/platform/map';
import { Colors } from '@/theme';

type Layer = MapStyle['layers'][number];
type Source = Extract<MapStyle['sources'][string], { type: 'geojson' }>;

const SEA = '#CFE6EC';
const LAND = '#F1F4EB';
const TOWN = '#ECEDF1';
const PARK = '#D3EBD5';
const HIGHWAY = '#F6E2B8';
const ROAD_EDGE = '#D3D7E0';
const NAME = Colors.DarkGray;

const draws = (id: string, source: 'cities' | 'country', layer: object, minzoom = 0) =>
  ({ id, source, filter: ['==', ['get', 'kind'], id.split(' ')[0]], minzoom, ...layer }) as unknown as Layer;

const area = (color: string) => ({ type: 'fill', paint: { 'fill-color': color } });

/** Roads widen with the map: their width in points at zooms 10 and 16. */
const line = (color: string, far: number, near: number) => ({
  type: 'line',
  layout: { 'line-cap': 'round', 'line-join': 'round' },
  paint: {
    'line-color': color,
    'line-width': ['interpolate', ['exponential', 1.6], ['zoom'], 10, far, 16, near],
  },
});

const name = (layout: object, color: string = NAME) => ({
  type: 'symbol',
  layout: { 'text-field': ['get', 'name'], 'text-font': ['Poppins'], 'text-size': 12, ...layout },
  paint: { 'text-color': color, 'text-halo-color': Colors.White, 'text-halo-width': 1.5 },
});
const along = { 'symbol-placement': 'line', 'symbol-spacing': 260 };

/**
 * A quiet map of the app's own: the country, and a sketch of the cities that have parkings. It needs no map service.
 * Coasts and borders are Natural Earth's, which are in the public domain.
 */
export const mapStyle: MapStyle = {
  version: 8,
  sources: {
    country: { type: 'geojson', data: country as Source['data'] },
    cities: { type: 'geojson', data: cities as Source['data'] },
  },
  layers: [
    { id: 'sea', type: 'background', paint: { 'background-color': SEA } },
    draws('land', 'country', area(LAND)),
    draws('border', 'country', line(Colors.GrayTextBold, 1, 2)),
    draws('route', 'cities', line(HIGHWAY, 2, 12)),
    draws('urban', 'cities', area(TOWN)),
    draws('park', 'cities', area(PARK)),
    draws('airport', 'cities', area(Colors.TagGray)),
    draws('water', 'cities', area(SEA)),
    draws('runway', 'cities', line(Colors.White, 1, 14)),
    draws('street edge', 'cities', line(ROAD_EDGE, 0.2, 7.5), 13),
    draws('street', 'cities', line(Colors.White, 0.2, 6), 13),
    draws('avenue edge', 'cities', line(ROAD_EDGE, 2.6, 15)),
    draws('highway edge', 'cities', line('#E3C98F', 2.2, 18)),
    draws('avenue', 'cities', line(Colors.White, 1.8, 12.5)),
    draws('highway', 'cities', line(HIGHWAY, 1.6, 15)),
    draws('avenue name', 'cities', name(along), 12.5),
    draws('highway name', 'cities', name(along), 11),
    draws('park name', 'cities', name({ 'text-max-width': 7 }, Colors.green), 13),
    draws('airport name', 'cities', name({}), 12),
    draws('water name', 'cities', name({ 'text-max-width': 7 }, Colors.AltBlue), 9),
    draws('town', 'cities', name({}), 4.5),
    { ...draws('city', 'cities', name({ 'text-size': 14 }, Colors.Black)), maxzoom: 11 },
  ],
};
