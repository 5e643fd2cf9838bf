import { PlatMode } from './PlatMode'

/** What a build can be given as environment variables; everything has a value of its own. */
const {
  VITE_EDITION,
  VITE_GAME_SERVER = `${location.origin}/`,
  VITE_RESOURCE_HOST = `${location.origin}/`,
  VITE_CHANNEL_ID = '10001',
  VITE_APP_ID = '',
  VITE_TEST_LOGIN_CODE = 'park-keeper',
  VITE_TEST_NICKNAME = '测试员',
  VITE_DEBUG_OPEN = '*#cuadzgjj_bidc',
  VITE_DEBUG_CLOSE = '*#vjyhycnt_bznyq',
  VITE_CLOCK_SHIFT = '0',
  // Set by the build that is shipped.
  VITE_VERSIONS = 'res/version.json',
  // These are on with 'yes'.
  VITE_MONTHCARD,
  VITE_SHOW_WIN,
  VITE_HAS_RED_BAG,
  VITE_OPEN_GAMECENTER,
  VITE_PAYMENT,
} = import.meta.env as Record<string, string | undefined>

/** Game servers of the developers: they serve every edition from the same paths. */
const developmentServers = ['http://localhost:8080/', 'http://127.0.0.1:8080/']

const commonServers = { game: 'DinosaurServerFree', chat: 'RevaVarazuRado' }
const servers: Partial<Record<PlatMode, typeof commonServers>> = {
  [PlatMode.Web]: commonServers,
  [PlatMode.ANDROID_TOVIK]: commonServers,
  [PlatMode.ANDROID_LUMO]: { game: 'DinosaurServer_Lumo', chat: 'ChatServer_Lumo' },
}

/** The page below /web/ is the browser edition, every other the maker's Android app, unless the build names its edition. */
function edition(): PlatMode {
  const named = PlatMode[VITE_EDITION as keyof typeof PlatMode]
  return named ?? (location.pathname.startsWith('/web/') ? PlatMode.Web : PlatMode.ANDROID_TOVIK)
}

function serverUrl(which: keyof typeof commonServers): string {
  const { BASE_URL, PLAT_MODE } = Global
  const paths = developmentServers.includes(BASE_URL) ? commonServers : servers[PLAT_MODE]
  return paths ? BASE_URL + paths[which] : ''
}

/** The settings of the build. Only `SELF_DEBUG` and `configInit` change while the game runs. */
export const Global = {
  PLAT_MODE: edition(),
  /** Sent with the login. */
  version: '1.0.0727',
  channelId: VITE_CHANNEL_ID,
  /** The game's id at a mini-game host. */
  APP_ID: VITE_APP_ID,

  BASE_URL: VITE_GAME_SERVER,
  /** Empty in an edition without a server. */
  get API_URL() {
    return serverUrl('game')
  },
  get API_URL_CHAT() {
    return serverUrl('chat')
  },
  CONFIG_URL: `${VITE_RESOURCE_HOST}virirudureze/android_tovik/config/dino_config.json`,
  ANNOUNCEMENT_BASE_URL: `${VITE_RESOURCE_HOST}dinosaur/notice/`,
  CONFIG_ANNOUNCEMENT: `${VITE_RESOURCE_HOST}dinosaur/notice/announcementConfig.json`,
  ACTIVITY_BASE_URL: `${VITE_RESOURCE_HOST}dinosaur/activity/`,
  /** The list of the resources that belong to these scripts: see `enableVersions` of the loader. */
  VERSIONS: VITE_VERSIONS,
  DINOSAUR_SOUND_URL: 'res/dino_sounds/',
  DINOSAUR_BONE_ANI_URL: 'res/dino/',
  TILE_ASSET_URL: '/res/tiles',

  /** An invitation link is this page with the launch scene, the flag, the inviter's id, the second flag and the source. */
  qrCodeUrl: `${VITE_GAME_SERVER}dd/dino`,
  qrCodeFlag: '?bh_mjsoe%qfqb&jzhma%gbgwsgi=',
  qrCodeFlag_link: '&&',

  /** ms added to the device's time, for trying dated events. */
  CLOCK_SHIFT: Number(VITE_CLOCK_SHIFT),

  /** The browser edition logs in as this player. */
  testLoginCode: VITE_TEST_LOGIN_CODE,
  testNickname: VITE_TEST_NICKNAME,
  /** Chat inputs that switch `SELF_DEBUG` on and off. */
  debugOpenInput: VITE_DEBUG_OPEN,
  debugCloseInput: VITE_DEBUG_CLOSE,

  /** Prints diagnostic lines, and lets the Android edition log in without its app. */
  DEBUG: true,
  /** Lets the levelled logger print, shows the test panel and hurries the dinosaurs' gifts. */
  SELF_DEBUG: false,
  /** A bought month card takes effect and is offered. */
  MONTHCARD: VITE_MONTHCARD === 'yes',
  /** The buttons beside the diamonds open the diamond shop. */
  SHOW_WIN: VITE_SHOW_WIN === 'yes',
  /** Half of the dinosaurs' gifts are red envelopes. */
  HAS_RED_BAG: VITE_HAS_RED_BAG === 'yes',
  /** The maker's Android app takes payments. */
  PAYMENT: VITE_PAYMENT === 'yes',
  /** The steps of the start-up are reported. */
  ENTER_LOG: true,
  /** The way to the host's game centre is shown. */
  OPEN_GAMECENTER: VITE_OPEN_GAMECENTER === 'yes',
  /** The game's tables have been read in this run. */
  configInit: false,
}
