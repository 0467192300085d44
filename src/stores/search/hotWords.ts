import { aiSettings } from '~/api/client/sockets'
import { type AllHotWords, searchGetAllHotWords } from '~/api/search/words'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'

/** Popular searches, shown as hints in the search boxes. */
class HotWordsStore {
  value?: AllHotWords
  private loading?: Promise<void>

  constructor() {
    makeState(this)
  }

  get all(): readonly string[] {
    return this.value?.all ?? []
  }

  ofSite(siteId: string): readonly string[] {
    return this.value?.site_list.find(({ site_id }) => site_id === siteId)?.search ?? []
  }

  /** A failure is only logged, since the page calls this again when the back end is back. */
  async loadOnce() {
    if (this.value) return
    this.loading ??= this.load()
      .catch((error) => writeUserLog('[Search] hot words', error))
      .finally(() => {
        this.loading = undefined
      })
    await this.loading
  }

  private async load() {
    this.value = await searchGetAllHotWords({})
    aiSettings.userAgent = this.value.useragent
  }
}

export const hotWords = new HotWordsStore()
