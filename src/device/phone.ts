import { ecb } from '@noble/ciphers/aes.js'
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { version } from '../../package.json'
import { preferences } from './preferences'
import { buildSettings } from './settings'

const userAgent = globalThis.navigator?.userAgent ?? ''
// Android also calls itself Linux, so it is matched first.
const [os = 'web', osName = os] = userAgent.match(/(Android|iPhone OS|Mac OS X|Windows NT) [\d._]+|Linux(?!.*Android)/) ?? []

declare global {
  /** Exists before the page loads if the app is installed on a phone. A browser has none. */
  var Capacitor: { isNativePlatform?: () => boolean; getPlatform?: () => string } | undefined
}

export const isPhoneApp = Boolean(globalThis.Capacitor?.isNativePlatform?.())

/** Whether the app can open others, such as WeChat. In a demonstration, panels simulate them. */
export const hasOtherApps = () => isPhoneApp || Boolean(globalThis.simulatedApps)

export const phone = {
  appVersion: version,
  os,
  osName,
  model: userAgent.match(/Android [^;)]*; ([^;)]+)/)?.[1]?.replace(/ Build.*/, '') ?? '',
  userAgent,
}

/** The device's id as the back end expects it: encrypted (`devid`), and the MD5 hash of that (`android_id`). */
export function deviceIdentifiers() {
  const bytes = ecb(utf8ToBytes(buildSettings.deviceIdKey)).encrypt(utf8ToBytes(installationId()))
  const devid = btoa(String.fromCharCode(...bytes))
  return { devid, android_id: bytesToHex(md5(utf8ToBytes(devid))) }
}

/**
 * A browser has no device id, so each installation makes a random one. A damaged one is replaced, since each request sends it.
 */
function installationId() {
  const storedId = preferences.read('DeviceId')
  if (typeof storedId === 'string' && /^[0-9a-f]{16}$/.test(storedId)) return storedId
  const newId = bytesToHex(randomBytes(8))
  preferences.write('DeviceId', newId)
  return newId
}
