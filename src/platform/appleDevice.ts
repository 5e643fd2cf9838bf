/** A phone or tablet by Apple. An iPad says that it is a Mac, but no Mac has a touch screen. */
export function isAppleDevice(): boolean {
  const { userAgent, maxTouchPoints } = navigator
  return /iPhone|iPad|iPod/.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1)
}
