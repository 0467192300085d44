import { jsonToDouble, jsonToInt, jsonToString, orNone, record } from '../client/read'
import { AiSocket, requestContext } from '../client/sockets'
import { type SearchResultItem, searchResultItem, searchResultList } from './goods'
import { filterParams, searchMessages } from './transport'

/** Position of an object in a picture: its centre, width and height, as fractions of the picture. */
export type PictureBox = [x: number, y: number, width: number, height: number]

export interface PictureQuery {
  /** The key that `aiSearchUploadImage` returned. */
  picture: string
  /** Without it, the search is for the whole picture. */
  box?: PictureBox
  keyword: string
  siteIds: string[]
  sort: string
  filters: Record<string, string>
}

/** Sent back with the request for each later page. */
interface PictureMeaning {
  id: string
  keyword: string
  name_jp: string
  name_en: string
}

export interface PictureResultPage {
  list: SearchResultItem[]
  hasMore: boolean
  next: { page: number; meaning: PictureMeaning }
  /** The positions of all objects that the host has found in the picture. */
  boxes: PictureBox[]
  /** `unknown`: the host doesn't recognise the object, and finds at most the very same item. `improper`: it finds nothing. */
  verdict: 'known' | 'unknown' | 'improper'
}

const result = record({ code: jsonToInt, msg: jsonToString, id: jsonToString, name_jp: jsonToString, name_en: jsonToString })
const exactGoods = orNone(
  record({ image: jsonToString, title: jsonToString, url: jsonToString, id: jsonToString, icon: jsonToString }),
)

const verdicts: Record<number, PictureResultPage['verdict']> = {
  [searchMessages.results]: 'known',
  [searchMessages.unknownPicture]: 'unknown',
  [searchMessages.improperPicture]: 'improper',
}

/** What the host sends before the items. */
interface Findings {
  exact: SearchResultItem[]
  boxes: PictureBox[]
  meaning: PictureMeaning
}
const noMeaning: PictureMeaning = { id: '', keyword: '', name_jp: '', name_en: '' }

/** The host first sends what it recognises, step by step, and then the items. */
export class SearchByPicture {
  private readonly socket = new AiSocket('/search')

  fetchPage(query: PictureQuery, next?: PictureResultPage['next']): Promise<PictureResultPage> {
    const found: Findings = { exact: [], boxes: [], meaning: next?.meaning ?? noMeaning }
    const handleMessage = (message: Record<string, unknown>) => {
      addTo(found, message)
      const verdict = verdicts[jsonToInt(message.code)]
      if (!verdict) return undefined
      const items = searchResultList(message.data)
      // The host has only one page for a picture that it doesn't know. For any other picture, an empty page is the last one.
      const mayHaveMore = verdict === 'known' || (verdict === 'unknown' && next !== undefined)
      return {
        list: verdict === 'improper' ? [] : [...found.exact, ...items],
        hasMore: mayHaveMore && items.length > 0,
        // The request for a later page contains what the host recognised for the first one.
        next: { page: (next?.page ?? 1) + 1, meaning: next?.meaning ?? found.meaning },
        boxes: found.boxes,
        verdict,
      }
    }
    return this.socket.request(next ? 'more' : 'lens', requestFor(query, next), handleMessage, 20_000)
  }

  close() {
    this.socket.close()
  }
}

function requestFor({ picture, box, keyword, siteIds, sort, filters }: PictureQuery, next?: PictureResultPage['next']) {
  const { 'user-agent': agent, ...common } = requestContext(filterParams(filters))
  const { id, name_jp, name_en } = next?.meaning ?? noMeaning
  return {
    'user-agent': agent,
    image_url: encodeURI(picture),
    site_ids: siteIds.map(Number),
    ...(!next && { query: keyword, ...(box && { pos: box }) }),
    ...(sort && { sort }),
    page: next?.page ?? 1,
    id,
    products: [{ name_jp, name_en }],
    common,
  }
}

function addTo(found: Findings, message: Record<string, unknown>) {
  const { code, msg, id, name_jp, name_en } = result(message)
  const { meaning } = found
  if (code === searchMessages.described) found.meaning = { ...meaning, id, keyword: meaning.keyword + msg }
  if (code === searchMessages.named) found.meaning = { ...meaning, name_jp, name_en }
  if (code === searchMessages.boxes) found.boxes.push(...boxesOf(message.objects))
  if (code === searchMessages.exact) found.exact.push(...exactItems(message.exact_goods, false))
  if (code === searchMessages.exactOnRequest) found.exact.push(...exactItems(message.exact_goods, true))
}

const boxesOf = (json: unknown) =>
  (Array.isArray(json) ? json : [])
    .filter((box) => Array.isArray(box) && box.length === 4)
    .map((box) => box.map(jsonToDouble) as PictureBox)

/** The very item in the picture, from any site. Empty if the host names none. */
function exactItems(json: unknown, isOnRequest: boolean): SearchResultItem[] {
  const goods = exactGoods(json)
  if (!goods) return []
  const { image, title, url, id, icon } = goods
  return [searchResultItem({ pimg: image, pname: title, action: url, pid: id, ...(isOnRequest && { icon, free_buy: 1 }) })]
}
