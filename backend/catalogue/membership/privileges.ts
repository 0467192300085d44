import { cardPages } from '../../../src/api/content/cardPages.ts'
import { orderListLink } from '../links.ts'
import { entryForLevel } from './levels.ts'

interface Privilege {
  id: number
  name: string
  /** The code of an emoji. */
  thing: string
  /** Texts about the benefit, each from its level up to the next one. The privilege begins at the first of these levels. */
  worth: Record<number, string>
  action: string
}

/** The percentages that members pay, by the level from which each applies. */
export const freightPercents: Record<number, number> = { 3: 98, 6: 95, 9: 90 }
export const feePercents: Record<number, number> = { 4: 95, 7: 90, 10: 80 }

/** 9.5折 for 95 percent. */
export const discountText = (percent: number) => `${percent / 10}折`
const worthOff = (what: string, percents: Record<number, number>) =>
  Object.fromEntries(Object.entries(percents).map(([level, percent]) => [level, `${what}\n${discountText(percent)}`]))

export const storageDays: Record<number, number> = { 2: 60, 5: 75, 8: 90 }
const [usualStorage, ...longerStorage] = Object.entries(storageDays)
const storageWorth = Object.fromEntries(longerStorage.map(([level, days]) => [level, `免费仓储\n${days}天`]))
export const usualStorageText = `${usualStorage?.[1]}天`
export const longerStorageText = longerStorage.map(([level, days]) => `V${level}会员起${days}天`).join('，')
export const storageText = `${usualStorageText}（${longerStorageText}）`

/** The rules have one title for each group of privileges. */
const levelRulesLink = (title: string) =>
  `vo://mall/card?page_id=${cardPages.levelRules}&target_card_id=${encodeURIComponent(title)}`

const shelves: [title: string, privileges: [name: string, thing: string, worth: Record<number, string>, action?: string][]][] = [
  [
    '购物更省',
    [
      ['每月专属券', '1f39f', { 1: '每月2张\n专属券', 4: '每月4张\n专属券', 7: '每月6张\n专属券', 10: '每月9张\n专属券' }],
      [
        '升级礼包',
        '1f381',
        { 1: '升级送\n50积分', 2: '升级送\n200积分', 5: '升级送\n500积分', 8: '升级送\n1000积分' },
        'vo://mall/points_list',
      ],
      ['手续费折扣', '1f3f7', worthOff('手续费', feePercents)],
    ],
  ],
  [
    '先人一步',
    [
      ['新品订阅', '1f514', { 1: '新品订阅\n5条', 4: '新品订阅\n15条', 8: '新品订阅\n40条' }],
      ['优先代购', '1f3af', { 4: '优先代购\n每月1次', 6: '优先代购\n每月3次', 9: '优先代购\n每月8次' }, orderListLink('paid')],
      ['信用秒切', '23f1', { 7: '信用秒切\n每月1次', 10: '信用秒切\n每月2次' }, orderListLink('paid')],
      ['会员皮肤', '1f3a8', { 2: '会员皮肤\n任选换装' }],
    ],
  ],
  [
    '寄送无忧',
    [
      ['免费仓储', '1f3e0', storageWorth, orderListLink('inHouse')],
      ['国际运费', '2708', worthOff('国际运费', freightPercents)],
      ['免费加固', '1f4e6', { 5: '免费加固\n每月1次', 8: '免费加固\n不限次数' }],
    ],
  ],
]

let last = 0

export const privilegeGroups = shelves.map(([title, privileges]) => ({
  title,
  privileges: privileges.map(
    ([name, thing, worth, action = levelRulesLink(title)]): Privilege => ({ id: ++last, name, thing, worth, action }),
  ),
}))

const all = privilegeGroups.flatMap(({ privileges }) => privileges)

export const privilegesAt = (level: number) =>
  all.flatMap(({ worth, ...privilege }) => {
    const entry = entryForLevel(worth, level)
    return entry ? [{ ...privilege, worth: entry.value, isNew: entry.isNew }] : []
  })
