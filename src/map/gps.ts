/**
 * Converts between degrees and zone, easting and northing in metres, by power series on the
 * ellipsoid. `ToUTM` and `ToLatLon` are the ways in: they return nothing and leave the result in
 * the fields, so it must be read before the next conversion on the same instance overwrites it.
 * The inner methods work in radians and unscaled metres; the scale and the offsets are applied
 * around them. Both directions share the ellipsoid, curvature and sine-sum helpers, so a change to
 * one of these affects both.
 */
enum Hemisphere {
  Northern,
  Southern,
}

const PES_POR_METRO = 3.28084;

/** Converts places between degrees and the metres of the UTM grid (WGS 84). It holds the last conversion. */
export class Gps {
  static readonly Hemisphere = Hemisphere;

  readonly pi = 3.14159265358979;
  readonly sm_a = 6378137;
  readonly sm_b = 6356752.314;
  readonly UTMScaleFactor = 0.9996;

  X!: number;
  Y!: number;
  Zone!: number;
  Latitude!: number;
  Longitude!: number;

  ToUTM(Latitude: number, Longitude: number): void {
    this.Latitude = Latitude;
    this.Longitude = Longitude;
    // Zones are 6 degrees wide and a border belongs to the eastern one: -42 gives 138 / 6 = 23,
    // plus 1 is 24, while -42.01 gives 23.
    this.Zone = Math.floor((Longitude + 180) / 6) + 1;
    this.GeoUTMConverterXY(this.DegToRad(Latitude), this.DegToRad(Longitude), this.Zone);
  }

  ToLatLon(X: number, Y: number, Zone: number, hemisferio: Hemisphere): void {
    this.X = X;
    this.Y = Y;
    // Must be set before the conversion, which takes the central meridian from this field.
    this.Zone = Zone;
    this.UTMXYToLatLon(X, Y, hemisferio !== Hemisphere.Northern);
  }

  DegToRad(graus: number): number {
    return (graus / 180) * this.pi;
  }

  RadToDeg(radianos: number): number {
    return (radianos / this.pi) * 180;
  }

  MetersToFeet(metros: number): number {
    return metros * PES_POR_METRO;
  }

  FeetToMeters(pes: number): number {
    return pes / PES_POR_METRO;
  }

  UTMCentralMeridian(zona: number): number {
    // The middle of the zone: 24 gives -183 + 144 = -39 degrees.
    return this.DegToRad(-183 + 6 * zona);
  }

  /** The way from the equator along the meridian. */
  ArcLengthOfMeridian(phi: number): number {
    const { n, alfa } = this.elipsoide();
    const beta = (-3 * n) / 2 + (9 * n ** 3) / 16 - (3 * n ** 5) / 32;
    const gama = (15 * n ** 2) / 16 - (15 * n ** 4) / 32;
    const delta = (-35 * n ** 3) / 48 + (105 * n ** 5) / 256;
    const epsilon = (315 * n ** 4) / 512;
    return alfa * this.serie(phi, [beta, gama, delta, epsilon]);
  }

  /** The latitude that far from the equator. */
  FootpointLatitude(y: number): number {
    const { n, alfa } = this.elipsoide();
    // These coefficients undo the series of `ArcLengthOfMeridian`, so the two sets and `alfa`
    // belong together.
    const beta = (3 * n) / 2 - (27 * n ** 3) / 32 + (269 * n ** 5) / 512;
    const gama = (21 * n ** 2) / 16 - (55 * n ** 4) / 32;
    const delta = (151 * n ** 3) / 96 - (417 * n ** 5) / 128;
    const epsilon = (1097 * n ** 4) / 512;
    return this.serie(y / alfa, [beta, gama, delta, epsilon]);
  }

  MapLatLonToXY(phi: number, lambda: number, lambda0: number): [x: number, y: number] {
    const { N, t2, eta2 } = this.curvatura(phi);
    const t = Math.tan(phi);
    const t4 = t2 ** 2;
    const t6 = t2 ** 3;
    const l = lambda - lambda0;
    // Both series run in powers of this, odd ones for x and even ones for y, and lose accuracy far
    // from the central meridian.
    const c = Math.cos(phi) * l;
    const x =
      c +
      (c ** 3 / 6) * (1 - t2 + eta2) +
      (c ** 5 / 120) * (5 - 18 * t2 + t4 + 14 * eta2 - 58 * t2 * eta2) +
      (c ** 7 / 5040) * (61 - 479 * t2 + 179 * t4 - t6);
    const y =
      c ** 2 / 2 +
      (c ** 4 / 24) * (5 - t2 + 9 * eta2 + 4 * eta2 ** 2) +
      (c ** 6 / 720) * (61 - 58 * t2 + t4 + 270 * eta2 - 330 * t2 * eta2) +
      (c ** 8 / 40320) * (1385 - 3111 * t2 + 543 * t4 - t6);
    return [N * x, this.ArcLengthOfMeridian(phi) + t * N * y];
  }

  MapXYToLatLon(x: number, y: number, lambda0: number): [phi: number, lambda: number] {
    // The latitude that y would have on the central meridian; the series below correct it for the
    // distance x, and vanish when x is 0.
    const phi = this.FootpointLatitude(y);
    const { N, t2, eta2 } = this.curvatura(phi);
    const t4 = t2 ** 2;
    const t6 = t2 ** 3;
    const r = x / N;
    const latitude =
      (r ** 2 / 2) * (-1 - eta2) +
      (r ** 4 / 24) * (5 + 3 * t2 + 6 * eta2 - 6 * t2 * eta2 - 3 * eta2 ** 2 - 9 * t2 * eta2 ** 2) +
      (r ** 6 / 720) * (-61 - 90 * t2 - 45 * t4 - 107 * eta2 + 162 * t2 * eta2) +
      (r ** 8 / 40320) * (1385 + 3633 * t2 + 4095 * t4 + 1575 * t6);
    const longitude =
      r +
      (r ** 3 / 6) * (-1 - 2 * t2 - eta2) +
      (r ** 5 / 120) * (5 + 28 * t2 + 24 * t4 + 6 * eta2 + 8 * t2 * eta2) +
      (r ** 7 / 5040) * (-61 - 662 * t2 - 1320 * t4 - 720 * t6);
    return [phi + Math.tan(phi) * latitude, lambda0 + longitude / Math.cos(phi)];
  }

  GeoUTMConverterXY(phi: number, lambda: number, zona: number): void {
    const [x, y] = this.MapLatLonToXY(phi, lambda, this.UTMCentralMeridian(zona));
    const norte = y * this.UTMScaleFactor;
    this.X = Math.round(x * this.UTMScaleFactor + 500_000);
    // The sign is tested before rounding: a northing of -0.011 becomes 9,999,999.989 and then
    // 10,000,000, where rounding first would lose the south.
    this.Y = Math.round(norte < 0 ? norte + 10_000_000 : norte);
  }

  UTMXYToLatLon(x: number, y: number, sul: boolean): void {
    const [phi, lambda] = this.MapXYToLatLon(
      (x - 500_000) / this.UTMScaleFactor,
      (sul ? y - 10_000_000 : y) / this.UTMScaleFactor,
      this.UTMCentralMeridian(this.Zone),
    );
    this.Latitude = this.RadToDeg(phi);
    this.Longitude = this.RadToDeg(lambda);
  }

  private elipsoide() {
    const n = (this.sm_a - this.sm_b) / (this.sm_a + this.sm_b);
    // `alfa` is the mean length of meridian per radian, and `n` is the small ratio in whose powers
    // the coefficients are written.
    return { n, alfa: ((this.sm_a + this.sm_b) / 2) * (1 + n ** 2 / 4 + n ** 4 / 64) };
  }

  private serie(angulo: number, coeficientes: number[]): number {
    // Starts from the angle itself and adds sines of 2, 4, 6 and 8 times it, so the order of the
    // coefficients matters.
    return coeficientes.reduce((soma, c, i) => soma + c * Math.sin(2 * (i + 1) * angulo), angulo);
  }

  private curvatura(phi: number) {
    const { sm_a: a, sm_b: b } = this;
    const eta2 = ((a ** 2 - b ** 2) / b ** 2) * Math.cos(phi) ** 2;
    // `N` is the radius of curvature across the meridian, in metres; the other two have no unit.
    return { N: a ** 2 / (b * Math.sqrt(1 + eta2)), t2: Math.tan(phi) ** 2, eta2 };
  }
}
