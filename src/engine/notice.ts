/** A phone that lies down. */
const phone = `<svg width="120" height="120" viewBox="-60 -60 120 120" style="overflow:visible">
  <rect x="-26" y="-46" width="52" height="92" rx="10" fill="#fff6dd" stroke="#6b3f1d" stroke-width="7"/>
  <rect x="-17" y="-34" width="34" height="62" rx="3" fill="#7ed04b"/><circle cy="37" r="3.5" fill="#6b3f1d"/>
</svg>`

/** Words that cover the page, for what can't be drawn on the stage. */
function cover(place: HTMLElement, words: string): HTMLElement {
  // Lies over the whole of the nearest positioned ancestor, so `place` has to be positioned for
  // this to cover just that element.
  const whole = document.createElement('div')
  whole.style.cssText =
    'position:absolute;inset:0;display:flex;flex-direction:column;gap:28px;align-items:center;justify-content:center;padding:24px;' +
    'background:#5cc8e8;color:#fff;text-align:center;font:24px/1.6 Baloo,KuaiLe,"Noto Sans SC","Microsoft YaHei",sans-serif;' +
    'text-shadow:0 2px 0 #2f7f9c;user-select:none;touch-action:none'
  const text = document.createElement('div')
  text.textContent = words
  whole.append(text)
  place.append(whole)
  return whole
}

/**
 * Hands back the element, as `askToTurn` does, because nothing here takes it away again.
 */
export const sayImpossible = (place: HTMLElement) =>
  cover(place, '这台设备的浏览器不支持 WebGL，无法显示游戏。请更新浏览器，或者换一台设备试试。')

/** Covers the page as long as it isn't hidden. */
export function askToTurn(place: HTMLElement): HTMLElement {
  const whole = cover(place, '请把手机横过来，公园更宽广！')
  // Goes in before the text, which makes the phone the first child that the animation below picks.
  whole.insertAdjacentHTML('afterbegin', phone)
  // Without offsets, four keyframes are spread evenly. Of the 2400 ms the phone stands for 800,
  // turns a quarter to the left for 800, and lies for 800 before it starts over.
  const turned = ['rotate(0)', 'rotate(0)', 'rotate(-90deg)', 'rotate(-90deg)'].map((transform) => ({ transform, easing: 'ease-in-out' }))
  whole.firstElementChild?.animate(turned, { duration: 2400, iterations: Infinity })
  return whole
}
