import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { files } from '~/device/files'
import { makeState } from '~/device/makeState'
import { PlainPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { maxRecentTexts, recentTexts } from '../user/recentTexts'

const fileOf = (key: string) => `search_image_history/${bytesToHex(md5(utf8ToBytes(key)))}`

/** The phone may refuse to store or read a picture, as in private windows. Searches go on without it. */
const logFailure = (error: unknown) => void writeUserLog('[ImageHistory]', error)

/** The pictures that the user searched with, newest first, by the keys that the back end gave them. */
class PictureHistory {
  private readonly recent = recentTexts(PlainPreferenceKey.pictureSearchHistory)

  constructor() {
    makeState(this)
  }

  get keys() {
    return this.recent.value.slice(0, maxRecentTexts)
  }

  /** Undefined if the phone has lost the picture or refuses to read it. */
  read(key: string) {
    return files.read(fileOf(key)).catch(logFailure)
  }

  async add(key: string, picture: Blob) {
    if (!this.keys.includes(key)) await files.write(fileOf(key), picture)
    const keys = [key, ...this.recent.value.filter((other) => other !== key)]
    this.recent.set(keys)
    await this.remove(keys.slice(maxRecentTexts))
  }

  async remove(keys: string[]) {
    this.recent.set(this.recent.value.filter((key) => !keys.includes(key)))
    await Promise.all(keys.map((key) => files.remove(fileOf(key)).catch(logFailure)))
  }
}

export const pictureHistory = new PictureHistory()
