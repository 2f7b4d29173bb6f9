const EARTH_RADIUS = 6_371_000;
const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Metres between two positions in degrees, along the surface of the earth. */
export function distanceBetweensTwoLoLa(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const halfChord = (from: number, to: number) => Math.sin(toRadians(to - from) / 2) ** 2;
  const a =
    halfChord(lat1, lat2) + Math.cos(toRadians(lat1)) * Math.cos(toRadians(lat2)) * halfChord(lon1, lon2);
  return 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a)) * EARTH_RADIUS;
}
