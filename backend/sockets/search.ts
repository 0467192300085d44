import { jsonToObject } from '../../src/api/client/read.ts'
import { searchMessages } from '../../src/api/search/transport.ts'
import { isNotBlocked } from '../catalogue/currentMarket.ts'
import { findSimilarOffer, type ShopOffer } from '../catalogue/freebuy/shopGoods.ts'
import { showsKnife } from '../catalogue/generators/photos.ts'
import type { Goods } from '../catalogue/goods.ts'
import type { Product } from '../catalogue/kinds/index.ts'
import { pageOf } from '../catalogue/lists.ts'
import { foundPage } from '../catalogue/search/foundRecord.ts'
import { suggestionsFor } from '../catalogue/search/suggestions.ts'
import { kinds } from '../catalogue/search/texts.ts'
import { Refusal } from '../endpoint.ts'
import { type Market, memoized } from '../market.ts'
import { newId } from '../people/newId.ts'
import { search } from '../people/search.ts'
import { recognise } from '../pictures/recognise.ts'
import { drawingUrl } from '../pictures/urls.ts'
import type { CreateHandlers } from '../sockets.ts'

interface Search {
  query: string
  site_ids: number[]
  sort: string
  translate: boolean
  original: boolean
}

interface PictureSearch {
  /** The key of an uploaded picture. */
  image_url: string
  /** The part of the picture to search for. */
  pos?: number[]
  query: string
  site_ids: number[]
  sort?: string
  common: { get: object }
}

const exactGoods = ({ picture, name, link }: ShopOffer) => ({
  image: `${picture}?w=400`,
  title: name,
  url: link,
  id: link,
  icon: drawingUrl('site-request-badge'),
})

/** The product's name, in pieces as the host recognises it. */
const descriptionOf = ({ nameZh }: Product) =>
  nameZh
    .split(' ')
    .slice(0, 2)
    .join(' ')
    .match(/.{1,4}/gu) ?? []

/** The product itself comes first, unless the results are sorted or the shopper has added words, such as another colour. */
function goodsLike(product: Product, { query, site_ids, sort, common }: PictureSearch) {
  const find = (name = '') => search({ words: `${name} ${query}`, siteIds: site_ids, sort, params: common.get }).goods
  const sameProduct = sort || query ? [] : find(product.nameZh)
  const sameKind = find(kinds.find(({ products }) => products.includes(product))?.nameZh)
  return [...new Set([...sameProduct, ...sameKind])]
}

/** The results of each search, by its id. If the connection breaks, later pages come over another one. */
const searchesOf = memoized((_: Market) => new Map<string, Goods[]>())

export const connected: CreateHandlers = ({ send, market }) => {
  const sendResult = (result: object) => send('result', JSON.stringify(result))
  const found = searchesOf(market)

  const sendPage = (id: string, page: number, words = '') => {
    // Later pages leave out what the shopper has blocked since the first one.
    const list = pageOf(found.get(id) ?? [], page).list.filter((item) => isNotBlocked(item))
    sendResult({ code: searchMessages.results, seq: page, data: foundPage(list, words, page) })
  }

  return {
    search(text) {
      const { query, site_ids, sort, translate, original, ...params } = JSON.parse(text) as Search
      try {
        const criteria = { words: query, siteIds: site_ids, sort, params, translate: translate && !original }
        const { goods, translated, similar } = search(criteria)
        const id = newId()
        found.set(id, goods)
        sendResult({ code: searchMessages.named, id, name_jp: translated, similar })
        sendPage(id, 1, query)
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        sendResult({ code: searchMessages.named, id: '', name_jp: jsonToObject(error.data)?.translate })
        sendResult({ code: searchMessages.improperWord, msg: '' })
      }
    },
    more(text) {
      const { id, ack, page } = JSON.parse(text) as { id: string; ack: number; page?: number }
      sendPage(id, page ?? ack + 1)
    },
    async lens(text) {
      const request = JSON.parse(text) as PictureSearch
      const picture = market.uploads.get(`/${decodeURI(request.image_url)}`)
      if (!picture) return sendResult({ code: searchMessages.unknownPicture, data: [] })
      const seen = await recognise(picture.bytes)
      const { product } = seen.find(({ box }) => box.join() === request.pos?.join()) ?? seen[0]
      if (showsKnife(product.thing)) return sendResult({ code: searchMessages.improperPicture, data: [] })
      const id = newId()
      for (const piece of descriptionOf(product)) sendResult({ code: searchMessages.described, msg: piece, id })
      sendResult({ code: searchMessages.named, name_jp: product.name, name_en: '' })
      if (!request.pos) sendResult({ code: searchMessages.boxes, objects: seen.map(({ box }) => box) })
      const offer = findSimilarOffer(product)
      if (offer) sendResult({ code: searchMessages.exactOnRequest, exact_goods: exactGoods(offer) })
      found.set(id, goodsLike(product, request))
      sendPage(id, 1)
    },
    suggest(text) {
      const { query } = JSON.parse(text) as { query: string }
      sendResult({ code: searchMessages.suggestions, data: suggestionsFor(query) })
    },
  }
}
