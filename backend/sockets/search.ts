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
import type { Connection, CreateHandlers } from '../sockets.ts'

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

/** The product's name, in the parts that the host sends one by one. */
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

class Searches {
  private readonly found: Map<string, Goods[]>

  constructor(private readonly connection: Connection) {
    this.found = searchesOf(connection.market)
  }

  searchByWords({ query, site_ids, sort, translate, original, ...params }: Search) {
    try {
      const criteria = { words: query, siteIds: site_ids, sort, params, translate: translate && !original }
      const { goods, translated, similar } = search(criteria)
      const id = newId()
      this.found.set(id, goods)
      this.send({ code: searchMessages.named, id, name_jp: translated, similar })
      this.sendPage(id, 1, query)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      this.send({ code: searchMessages.named, id: '', name_jp: jsonToObject(error.data)?.translate })
      this.send({ code: searchMessages.improperWord, msg: '' })
    }
  }

  async searchByPicture(request: PictureSearch) {
    const picture = this.connection.market.uploads.get(`/${decodeURI(request.image_url)}`)
    if (!picture) return this.send({ code: searchMessages.unknownPicture, data: [] })
    const objects = await recognise(picture.bytes)
    const chosenObject = objects.find(({ box }) => box.join() === request.pos?.join())
    const { product } = chosenObject ?? objects[0]
    if (showsKnife(product.thing)) return this.send({ code: searchMessages.improperPicture, data: [] })

    const id = newId()
    for (const part of descriptionOf(product)) this.send({ code: searchMessages.described, msg: part, id })
    this.send({ code: searchMessages.named, name_jp: product.name, name_en: '' })
    if (!request.pos) this.send({ code: searchMessages.boxes, objects: objects.map(({ box }) => box) })
    const offer = findSimilarOffer(product)
    if (offer) this.send({ code: searchMessages.exactOnRequest, exact_goods: exactGoods(offer) })
    this.found.set(id, goodsLike(product, request))
    this.sendPage(id, 1)
  }

  /** Later pages leave out what the shopper has blocked since the first one. */
  sendPage(id: string, page: number, words = '') {
    const list = pageOf(this.found.get(id) ?? [], page).list.filter((item) => isNotBlocked(item))
    this.send({ code: searchMessages.results, seq: page, data: foundPage(list, words, page) })
  }

  send(result: object) {
    this.connection.send('result', JSON.stringify(result))
  }
}

export const connected: CreateHandlers = (connection) => {
  const searches = new Searches(connection)
  return {
    search: (text) => searches.searchByWords(JSON.parse(text)),
    lens: (text) => searches.searchByPicture(JSON.parse(text)),
    more(text) {
      const { id, ack, page } = JSON.parse(text) as { id: string; ack: number; page?: number }
      searches.sendPage(id, page ?? ack + 1)
    },
    suggest(text) {
      const { query } = JSON.parse(text) as { query: string }
      searches.send({ code: searchMessages.suggestions, data: suggestionsFor(query) })
    },
  }
}
