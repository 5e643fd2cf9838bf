/** The editions of the client, one for each host. */
export enum PlatMode {
  /** A plain browser page with a fixed test login. */
  Web = 0,
  WX = 1,
  TT = 2,
  WEB_PEXA = 3,
  /** The Android app of a game-box host. */
  ANDROID_LUMO = 4,
  /** The maker's own Android app. */
  ANDROID_TOVIK = 5,
}
