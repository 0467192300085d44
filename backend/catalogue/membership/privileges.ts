import { cardPages } from '../../../src/api/content/cardPages.ts'
import { orderListLink } from '../links.ts'
import { sum } from '../lists.ts'
import { entryForLevel } from './levels.ts'
import { monthlyCoupons } from './monthlyCoupons.ts'

interface Privilege {
  id: number
  name: string
  /** The code of an emoji. */
  icon: string
  /** Texts about the benefit, each from its level up to the next one. The privilege begins at the first of these levels. */
  worth: Record<number, string>
  action: string
}

// Each value of these tables applies from its level up to the next one.

/** The percentages that members pay. */
export const freightPercents: Record<number, number> = { 3: 98, 6: 95, 9: 90 }
export const feePercents: Record<number, number> = { 4: 95, 7: 90, 10: 80 }

/** 9.5折 for 95 percent. */
export const discountText = (percent: number) => `${percent / 10}折`

/** The first entry has to match `storageTime`. The sample orders assume 60 days. */
export const storageDays: Record<number, number> = { 2: 60, 5: 75, 8: 90 }
/** Points that members get when they reach a level. */
export const levelUpPoints: Record<number, number> = { 1: 50, 2: 200, 5: 500, 8: 1000 }
export const maxSubscriptions: Record<number, number> = { 1: 5, 4: 15, 8: 40 }
/** How many priority purchases, and how many parcels with a free reinforcement, a member has each month. */
export const priorityTurns: Record<number, number> = { 4: 1, 6: 3, 9: 8 }
export const freeReinforcements: Record<number, number> = { 5: 1, 8: Number.POSITIVE_INFINITY }

const textsFor = (table: Record<number, number>, textOf: (value: number) => string) =>
  Object.fromEntries(Object.entries(table).map(([level, value]) => [level, textOf(value)]))
const couponsAt = (levels: number[], goesFor?: 'speed') => {
  const countAt = (level: number) =>
    sum(monthlyCoupons(level).map(({ coupon, count }) => (goesFor && coupon.goesFor !== goesFor ? 0 : count)))
  return Object.fromEntries(levels.map((level) => [level, countAt(level)]))
}

const [usualStorage, ...longerStorage] = Object.entries(storageDays)
export const usualStorageText = `${usualStorage?.[1]}天`
export const longerStorageText = longerStorage.map(([level, days]) => `V${level}会员起${days}天`).join('，')
export const storageText = `${usualStorageText}（${longerStorageText}）`

/** The rules have one title for each group of privileges. */
const levelRulesLink = (title: string) =>
  `vo://mall/card?page_id=${cardPages.levelRules}&target_card_id=${encodeURIComponent(title)}`

const shelves: [title: string, privileges: [name: string, icon: string, worth: Record<number, string>, action?: string][]][] = [
  [
    '购物更省',
    [
      ['每月专属券', '1f39f', textsFor(couponsAt([1, 4, 7, 10]), (count) => `每月${count}张\n专属券`)],
      ['升级礼包', '1f381', textsFor(levelUpPoints, (points) => `升级送\n${points}积分`), 'vo://mall/points_list'],
      ['手续费折扣', '1f3f7', textsFor(feePercents, (percent) => `手续费\n${discountText(percent)}`)],
    ],
  ],
  [
    '先人一步',
    [
      ['新品订阅', '1f514', textsFor(maxSubscriptions, (count) => `新品订阅\n${count}条`)],
      ['优先代购', '1f3af', textsFor(priorityTurns, (times) => `优先代购\n每月${times}次`), orderListLink('paid')],
      ['信用秒切', '23f1', textsFor(couponsAt([7, 10], 'speed'), (times) => `信用秒切\n每月${times}次`), orderListLink('paid')],
      ['会员皮肤', '1f3a8', { 2: '会员皮肤\n任选换装' }],
    ],
  ],
  [
    '寄送无忧',
    [
      [
        '免费仓储',
        '1f3e0',
        textsFor(Object.fromEntries(longerStorage), (days) => `免费仓储\n${days}天`),
        orderListLink('inHouse'),
      ],
      ['国际运费', '2708', textsFor(freightPercents, (percent) => `国际运费\n${discountText(percent)}`)],
      [
        '免费加固',
        '1f4e6',
        textsFor(freeReinforcements, (times) => `免费加固\n${Number.isFinite(times) ? `每月${times}次` : '不限次数'}`),
      ],
    ],
  ],
]

let last = 0

export const privilegeGroups = shelves.map(([title, privileges]) => ({
  title,
  privileges: privileges.map(
    ([name, icon, worth, action = levelRulesLink(title)]): Privilege => ({ id: ++last, name, icon, worth, action }),
  ),
}))

const all = privilegeGroups.flatMap(({ privileges }) => privileges)

export const privilegesAt = (level: number) =>
  all.flatMap(({ worth, ...privilege }) => {
    const entry = entryForLevel(worth, level)
    return entry ? [{ ...privilege, worth: entry.value, isNew: entry.isNew }] : []
  })
