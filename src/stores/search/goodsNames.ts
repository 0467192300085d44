import { observable } from 'mobx'
import { aiTranslateNames, translateGetTextToZh } from '~/api/content/translate'
import { jsonToInt, jsonToStringMap, record } from '~/api/road/read'
import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { untilItWorks } from '../config/connection'
import { remoteConfig } from '../config/remoteConfig'

const keptNames = record({ date: jsonToInt, data: jsonToStringMap })
const longestAge = 2 * 86_400_000

/** The names of goods in Chinese. They are kept for two days, so that lists ask for each name once. */
class GoodsNames {
  private startedAt = now()
  private readonly translations = observable.map<string, string>()
  private readonly wanted = new Set<string>()
  private gathering?: ReturnType<typeof setTimeout>

  constructor() {
    makeState(this)
    const { date, data } = keptNames(preferences.readJson(SharedPreferenceKey.pname))
    if (now() - date >= longestAge) return
    this.startedAt = date
    this.translations.replace(data)
  }

  /** Nothing for a name that nobody had translated. */
  inChinese(name: string) {
    return this.translations.get(name)
  }

  /** Has a name translated that has come into view, along with others that come at about the same time. */
  want(name: string) {
    if (!name || this.translations.get(name)) return
    this.wanted.add(name)
    this.gathering ??= setTimeout(() => {
      this.gathering = undefined
      const names = [...this.wanted]
      this.wanted.clear()
      void untilItWorks(() => this.ask(names))
    }, 100)
  }

  /** Has the names translated that are not yet, and answers which those were. A failure leaves them as they are. */
  translate(names: string[], byBackEnd = false): Promise<string[]> {
    return this.ask(names, byBackEnd).catch(() => [])
  }

  clear() {
    this.translations.clear()
    preferences.remove(SharedPreferenceKey.pname)
  }

  private async ask(names: string[], byBackEnd = false) {
    const open = [...new Set(names)].filter((name) => name && !this.translations.get(name))
    if (!open.length) return []
    try {
      const isForAi = !byBackEnd && remoteConfig.abTestGroup('searchTranslate')?.trim() === 'A'
      const translated = await (isForAi ? aiTranslateNames : translateGetTextToZh)(open)
      if (translated.length !== open.length) throw new RangeError(`${translated.length} translations for ${open.length} names`)
      this.translations.merge(open.map((name, index) => [name, translated[index] ?? '']))
      this.save()
      return open
    } catch (error) {
      writeUserLog('[Pname]', error)
      throw error
    }
  }

  private save() {
    preferences.write(SharedPreferenceKey.pname, { date: this.startedAt, data: Object.fromEntries(this.translations) })
  }
}

export const goodsNames = new GoodsNames()
