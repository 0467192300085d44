import { dateText, day, now } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { levelOf } from './membership.ts'

/** `starts` and `ends` are in days from today. Everyone owns those that are free. */
const offers = [
  { look: 'sakura', starts: -30, ends: 90, isFree: true },
  { look: 'matcha', starts: -10, ends: 60 },
  { look: 'star', starts: 12, ends: 100 },
]

const levelForSkins = 2

const receivedBy = memoized((_: Shopper) => new Set<string>())

export const skinsFor = (visitor?: Shopper) =>
  offers.map(({ look, starts, ends, isFree }) => {
    const isOwn = isFree || (visitor && receivedBy(visitor).has(look))
    const state: 'owned' | 'open' | 'coming' = isOwn ? 'owned' : starts > 0 ? 'coming' : 'open'
    return { look, state, startsAt: now() + starts * day, endsAt: now() + ends * day }
  })

export function receiveSkin(name: string, shopper: Shopper) {
  const skin = skinsFor(shopper).find(({ look }) => look === name) ?? refuse(1, '该皮肤已下架')
  if (skin.state === 'coming') return `${dateText(skin.startsAt)}起可以领取`
  if (levelOf(shopper) < levelForSkins) throw new Refusal(1, `升级到V${levelForSkins}会员后即可领取`)
  receivedBy(shopper).add(name)
  return '领取成功，可以使用了'
}
