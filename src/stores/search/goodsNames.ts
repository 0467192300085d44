import { observable } from 'mobx'
import { jsonToInt, jsonToString, listOf, orEmpty, record } from '~/api/client/read'
import { aiTranslateNames, translateGetTextToZh } from '~/api/content/translate'
import { now, timeSince } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { retryOnReconnect } from '../config/connection'
import { remoteConfig } from '../config/remoteConfig'
import { StoredValue } from '../storage/StoredValue'

const maxAge = 2 * 86_400_000
/** All names are written with each new batch, so more of them would take a slow phone too long. */
const maxStored = 2000

/** Each name with the time of its translation, newest last. */
const storedNames = new StoredValue(
  SharedPreferenceKey.pname,
  orEmpty(listOf(record({ name: jsonToString, inChinese: jsonToString, at: jsonToInt }))),
)

/** Names of items in Chinese. The phone stores the newest for two days, so that lists request each name only once. */
class GoodsNames {
  private readonly translations = observable.map<string, string>()
  private readonly queuedNames = new Set<string>()
  private timer?: ReturnType<typeof setTimeout>

  constructor() {
    makeState(this)
    this.translations.replace(this.storedTranslations.map(({ name, inChinese }) => [name, inChinese]))
  }

  get storedTranslations() {
    return storedNames.value.filter(({ at }) => timeSince(at) < maxAge)
  }

  getTranslation(name: string) {
    return this.translations.get(name)
  }

  /** Names that arrive within 100 ms share a request. */
  queueTranslation(name: string) {
    if (!name || this.translations.get(name)) return
    this.queuedNames.add(name)
    this.timer ??= setTimeout(() => {
      this.timer = undefined
      const names = [...this.queuedNames]
      this.queuedNames.clear()
      void retryOnReconnect(() => this.fetchTranslations(names))
    }, 100)
  }

  /** Translates the names that aren't translated yet, and returns them. If the request fails, returns none. */
  translate(names: string[], byBackEnd = false): Promise<string[]> {
    return this.fetchTranslations(names, byBackEnd).catch(() => [])
  }

  clear() {
    this.translations.clear()
    storedNames.clear()
  }

  private async fetchTranslations(names: string[], byBackEnd = false) {
    const newNames = [...new Set(names)].filter((name) => name && !this.translations.get(name))
    if (!newNames.length) return []
    try {
      const isForAi = !byBackEnd && remoteConfig.abTestGroup('searchTranslate')?.trim() === 'A'
      const translated = await (isForAi ? aiTranslateNames : translateGetTextToZh)(newNames)
      if (translated.length !== newNames.length)
        throw new RangeError(`${translated.length} translations for ${newNames.length} names`)
      const newTranslations = newNames.map((name, index) => ({ name, inChinese: translated[index] ?? '', at: now() }))
      this.translations.merge(newTranslations.map(({ name, inChinese }) => [name, inChinese]))
      storedNames.set([...this.storedTranslations, ...newTranslations].slice(-maxStored))
      return newNames
    } catch (error) {
      writeUserLog('[Pname]', error)
      throw error
    }
  }
}

export const goodsNames = new GoodsNames()
