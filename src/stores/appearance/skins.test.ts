import { expect, test } from 'vitest'
import { parseTime } from '~/api/client/chinaTime'
import { type Skin, skinListFromJson } from '~/api/content/skins'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { isSkinOutOfPeriod, skinStore } from './skins'

const may = ['2025-04-01 00:00:00', '2025-05-01 00:00:00']

test.each([
  [may, '2025-03-31T23:00', true],
  [may, '2025-04-01T00:00', false],
  [may, '2025-05-01T23:59', false],
  [may, '2025-05-02T00:00', true],
  [['', may[1]], '2025-06-01T00:00', false],
  [['soon', 'later'], '2025-06-01T00:00', false],
])('a skin for %j is out of its period at %s: %s', ([start_time, expire_time], time, isOut) => {
  const [skin] = skinListFromJson([{ id: '1', start_time, expire_time }]) as [Skin]
  expect(isSkinOutOfPeriod(skin, parseTime(time))).toBe(isOut)
})

test('an invalid time of a skin is empty', () => {
  const times = { on_shelf_time: '0000-00-00 00:00:00', start_time: 'soon', expire_time: may[1] }
  expect(skinListFromJson([{ id: '1', ...times }])).toMatchObject([{ on_shelf_time: '', start_time: '', expire_time: may[1] }])
})

const cart = { iconPath: '/cart.png' }

test.each([
  ['a list', [null, {}, cart]],
  ['a record', { cart }],
])('an icon missing from %s leaves the other tab icons in their places', (_, items) => {
  const [skin] = skinListFromJson([{ id: '1', config: { tabBarConf: { items } } }]) as [Skin]
  expect(skin.config.tabBarConf.items.map(({ iconPath }) => iconPath).slice(0, 3)).toEqual(['', '', '/cart.png'])
})

test('a skin without an id is not used if the user has chosen none', () => {
  preferences.write(`${SharedPreferenceKey.skinList}_0`, [{ name: '樱花', status: 10 }])
  expect([skinStore.skins.length, skinStore.current.id]).toEqual([2, 'default'])
})
