import { jsonToObject, jsonToString, readAt } from '~/api/client/read'
import { pageGetCardPageList } from '~/api/content/pages'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import type { Card, CardKind } from './card'

type AnyKind = CardKind<unknown, unknown>

const files = import.meta.glob<AnyKind>('./kinds/*.tsx', { import: 'default' })
const loadedKinds = new Map<string, AnyKind>()

export const loadCardKinds = (types: string[]) =>
  Promise.all(
    [...new Set(types)].map(async (type) => {
      const load = !loadedKinds.has(type) && files[`./kinds/${type}.tsx`]
      if (load) loadedKinds.set(type, await load().catch(reportLostCode))
    }),
  )

function reportLostCode(error: unknown): never {
  writeUserLog('the code of a card could not be fetched', error)
  throw new UserFacingError('网络不给力，请稍后再试')
}

/** Call `loadCardKinds` first. */
export const cardKindOf = (card: Card) => loadedKinds.get(card.type) as AnyKind

const typeOf = (json: unknown) => {
  const type = jsonToObject(json)?.type
  return typeof type === 'string' ? type : ''
}

/** Cards that are broken, or of an unknown type, are left out. */
export async function parseCardList(json: unknown): Promise<Card[]> {
  const cards = (Array.isArray(json) ? json : []).filter(jsonToObject)
  await loadCardKinds(cards.map(typeOf))
  return cards.flatMap((card) => {
    try {
      return [parseCard(card)]
    } catch (error) {
      writeUserLog(`Parse card type ${typeOf(card)} fail`, error)
      return []
    }
  })
}

export const loadCards = async (page_id: string) => parseCardList((await pageGetCardPageList({ page_id })).card_list)

function parseCard(json: Record<string, unknown>): Card {
  const type = typeOf(json)
  const kind = loadedKinds.get(type)
  if (!kind) throw new TypeError(`The type: '${type}' is not a valid CardModel`)
  return {
    type,
    page_card_id: jsonToString(json.page_card_id),
    page_id: jsonToString(json.page_id),
    conf: readAt('conf', kind.conf, json.conf),
    list: readAt('list', kind.list, json.list),
  }
}
