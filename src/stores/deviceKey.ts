import { bytesToHex, randomBytes } from '@noble/hashes/utils.js'
import type { Reader } from '~/api/client/read'
import { keychain } from '~/device/keychain'
import { PlainPreferenceKey } from '~/device/preferences'
import { StoredValue } from './storage/StoredValue'

/** Reads a damaged key as '', since each request sends the key, and fails if it is too long or garbled. */
const readKey: Reader<string> = (stored) => (typeof stored === 'string' && /^[0-9a-f]{32}$/.test(stored) ? stored : '')
const preferredKey = new StoredValue(PlainPreferenceKey.userKey, readKey)
let key = ''

/** Identifies this installation to the back end, also before a user signs in. Empty until `loadDeviceUserKey` has run. */
export const deviceUserKey = () => key

/** The key is stored in both the preferences and the keychain, and survives as long as one of them does. */
export async function loadDeviceUserKey() {
  const stored = readKey(await readKeychain())
  if (stored) {
    key = stored
    return
  }
  const preferred = preferredKey.value
  key = preferred || bytesToHex(randomBytes(16))
  if (!preferred) preferredKey.set(key)
  // The keychain only has a second copy of the key, so nothing waits for it.
  void keychain.put(PlainPreferenceKey.userKey, key).catch((error) => console.debug('[🔑UserKey] keychain put failed:', error))
}

async function readKeychain() {
  try {
    return await keychain.get(PlainPreferenceKey.userKey)
  } catch (error) {
    console.debug('[🔑UserKey] keychain get failed:', error, ', clear & regenerate')
    await keychain.clear().catch(() => {})
    return undefined
  }
}
