import {
  Camera,
  type CameraRef,
  Map,
  type MapProps,
  Marker,
  UserLocation,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useMemo, useRef } from 'react';

import { type MapViewProps, toBounds, toEngineCamera, toRegion } from './mapProps';

export { type MapCamera, type MapHandle, type MapMarker, type MapStyle, type Region } from './mapProps';

export function MapView({
  label,
  mapStyle,
  initialRegion,
  markers,
  user,
  canMove,
  onReady,
  onRegionChangeComplete,
  onPress,
  ref,
}: MapViewProps) {
  const camera = useRef<CameraRef>(null);
  useImperativeHandle(ref, () => ({
    animateToRegion: (region, duration) => camera.current?.fitBounds(toBounds(region), { duration }),
    animateCamera: (target, duration) => camera.current?.easeTo({ ...toEngineCamera(target), duration }),
  }));
  // A phone draws names only from font files made for maps, which the app doesn't carry.
  const nameless = useMemo(
    () =>
      ({
        ...mapStyle,
        layers: mapStyle.layers.filter(({ type }) => type !== 'symbol'),
      }) as MapProps['mapStyle'],
    [mapStyle],
  );
  return (
    <Map
      accessibilityLabel={label}
      mapStyle={nameless}
      attribution={false}
      logo={false}
      compass={false}
      scaleBar={false}
      dragPan={canMove}
      touchZoom={canMove}
      doubleTapZoom={canMove}
      doubleTapHoldZoom={canMove}
      touchRotate={canMove}
      touchPitch={canMove}
      onDidFinishLoadingMap={onReady}
      onRegionDidChange={({ nativeEvent: { center, bounds, animated, userInteraction } }) => {
        if (animated || userInteraction) onRegionChangeComplete(toRegion(center, bounds), userInteraction);
      }}
      onPress={onPress}
    >
      <Camera ref={camera} initialViewState={{ bounds: toBounds(initialRegion) }} />
      {user && <UserLocation />}
      {markers.map(({ id, latitude, longitude, view, isInFront }) => (
        <Marker
          key={id}
          id={id}
          lngLat={[longitude, latitude]}
          anchor="bottom"
          style={isInFront && { zIndex: 1 }}
        >
          {view}
        </Marker>
      ))}
    </Map>
  );
}
