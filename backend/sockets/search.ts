import type { Goods } from '../catalogue/goods.ts'
import { goodsRecord } from '../catalogue/records.ts'
import { pageOf } from '../catalogue/search.ts'
import { suggestionsFor } from '../catalogue/suggestions.ts'
import { Refusal } from '../family.ts'
import { search } from '../people/search.ts'
import type { Connected } from '../sockets.ts'

const understood = 1001
const done = 0
const words = 1004
const refused = 3001

interface Search {
  query: string
  site_ids: number[]
  sort: string
  translate: boolean
  original: boolean
}

/** Finds goods by words and by pictures, page after page, and completes what is being typed. */
export const connected: Connected = ({ say, visitor }) => {
  const tell = (result: object) => say('result', JSON.stringify(result))
  /** What each search of this connection found. */
  const found = new Map<string, Goods[]>()

  const tellPage = (id: string, page: number) =>
    tell({ code: done, seq: page, data: pageOf(found.get(id) ?? [], page).list.map((item) => goodsRecord(item)) })

  return {
    search(text) {
      const { query, site_ids, sort, translate, original, ...params } = JSON.parse(text) as Search
      try {
        const asked = { words: query, siteIds: site_ids, sort, params, translate: translate && !original }
        const { goods, translated } = search(asked, visitor)
        const id = `search-${found.size + 1}`
        found.set(id, goods)
        tell({ code: understood, id, name_jp: translated })
        tellPage(id, 1)
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        tell({ code: refused, msg: '' })
      }
    },
    more(text) {
      const { id, ack } = JSON.parse(text) as { id: string; ack: number }
      tellPage(id, ack + 1)
    },
    suggest(text) {
      const { query } = JSON.parse(text) as { query: string }
      tell({ code: words, data: suggestionsFor(query) })
    },
  }
}
