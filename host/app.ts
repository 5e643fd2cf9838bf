/*
 * Carries out what the game asks of its Android shell: logins, videos, naming, sharing and the
 * clipboard. The bridge looks a method up by name in `methods`, passes it the text and awaits what
 * it returns. Where the player has a say, the method shows a notice and waits for `done`, whose
 * empty text means that he refused.
 */
import { change, identity } from './identity'
import { make, show, tell } from './notice'
import { pay } from './pay'

/** Seconds of a rewarded video. */
const videoLength = 3

/** The account as every login tells it. */
function account() {
  // Parsing stops at the dot: `12345678.9f…` gives 12345678. The secret behind it leaves only as
  // `sid` or `token`.
  const { code, name, image } = identity()
  const userid = Number.parseInt(code, 10)
  return { userid, userId: userid, nickname: name, userName: name, image }
}

/** An invitation that led here is what a player would have copied. */
const copied = () => new URLSearchParams(location.search).get('invitation') ?? ''

async function watchVideo() {
  const progress = make('progress', { max: videoLength, value: 0 })
  const { done, close } = show({
    title: '精彩视频',
    content: [make('div', { textContent: '看完就能领取奖励' }), progress],
    buttons: { '': '不看了' },
  })
  const start = performance.now()
  const timer = setInterval(() => {
    progress.value = (performance.now() - start) / 1000
    // The time comes from the clock, so late ticks don't lengthen the video. A progress element
    // reads back no more than its `max`: 3.04 seconds read as 3, which still meets the condition.
    if (progress.value >= videoLength) close('watched')
  }, 50)
  const answer = await done
  // Needed after a refusal above all, when the timer would otherwise go on ticking for a notice
  // that is gone.
  clearInterval(timer)
  return { status: answer === 'watched' }
}

async function bind() {
  const input = make('input', {
    value: identity().name,
    maxLength: 12,
    required: true,
    pattern: String.raw`.*\S.*`,
    placeholder: '园长的名字',
    // The browser would say it in its own language.
    oninvalid(event: Event) {
      event.preventDefault()
      tell('先写个名字吧')
    },
  })
  // `yes` must stay first, since Enter in the field submits with the first button. The refusing
  // one skips validation, so an empty name keeps nobody here.
  const { done } = show({ title: '怎么称呼你？', content: [input], buttons: { yes: '就这样', '': '以后再说' } })
  input.focus()
  if (!(await done)) return { status: false }
  // The spread keeps the `code`, and with it the account; only name and picture change.
  const known = change({ ...identity(), name: input.value.trim(), image: 'res/icons/head.png' })
  return { status: true, nickname: known.name, image: known.image }
}

async function share(text: string) {
  const { imageBase64, shareWay } = JSON.parse(text)
  const picture = make('img', { src: imageBase64.startsWith('data:') ? imageBase64 : `data:image/png;base64,${imageBase64}` })
  const title = shareWay === 1 ? '分享到朋友圈' : '分享给好友'
  const { done } = show({ title, content: [picture], buttons: { save: '保存图片', '': '关闭' } })
  if (await done) make('a', { href: picture.src, download: '恐龙乐园.png' }).click()
}

async function copy(text: string) {
  try {
    // Fails without permission, and also on pages where the browser offers no `clipboard`; both
    // end in the `catch`.
    await navigator.clipboard.writeText(text)
    tell('已复制')
  } catch {
    tell('复制失败')
  }
}

/** Everything that the game asks of its Android app: a record is answered as JSON text, a text as it is. */
export const methods: Record<string, (text: string) => unknown> = {
  login: () => ({ ...account(), sid: identity().code, scene: 10544 }),
  loginSilent: () => ({ ...account(), token: identity().code }),
  bindWX: bind,
  pay,
  openRewardAD: watchVideo,
  showInterstitialAD: () => ({ status: 1 }),
  hideInterstitialAd: () => ({ status: 1 }),
  // Returns nothing, which the bridge turns into `{}`.
  showNativeAd: () => {},
  hideNativeAd: () => {},
  shareScreenShoot: share,
  getClipBoardText: copied,
  copyToClipboard: copy,
  hideSplash: () => document.querySelector('.shell-splash')?.remove(),
}
