import { expect, test } from 'vitest'
import { firstCards } from '~/features/home/firstCards'
import every from '~backend/pages/every'
import { parseCardList } from './registry'

const picture = (page_card_id: unknown, conf?: object) => ({ type: 'img', page_card_id, conf, list: [{ img: 'a.png' }] })

test('a broken or unknown card is left out, and all others stay', async () => {
  const cards = await parseCardList([
    picture(7, {}),
    5,
    { type: 'Img', conf: {}, list: [] },
    { type: 'constructor', conf: {}, list: [] },
    picture('no configuration'),
    { type: 'img', conf: {}, list: ['no picture'] },
    { type: 'img', conf: {}, list: [{ img: 5 }] },
    { type: 'tag', conf: {}, list: [{ name: 5 }] },
    { type: 'title', conf: { color: '#zzzzzz' } },
    { type: 'goods_n', conf: { version: 2 }, list: [] },
    { type: 'goods_one', conf: {}, list: [{ action: 5 }] },
    { type: 'title', conf: {}, list: [1] },
    { type: 'title', page_card_id: 'no colour', conf: { color: 'red' }, list: 'x' },
    { type: 'anchor', conf: {}, list: { a: { name: '一', page_card_id: 9 }, b: {} } },
    { type: 'video', page_card_id: 'no video', conf: {}, list: [{ source: 'a.mp4' }, 5] },
    picture('last', {}),
  ])
  expect(cards.map(({ page_card_id }) => page_card_id)).toEqual(['7', 'no colour', '', 'no video', 'last'])
  expect(cards[2]?.list).toMatchObject([{ name: '一', page_card_id: '9' }])
  expect(cards[3]?.list).toEqual([])
})

test.each([undefined, null, 'text', { a: picture('1', {}) }])('%s is read as a page without cards', async (json) => {
  expect(await parseCardList(json)).toEqual([])
})

const kinds = Object.keys(import.meta.glob('./kinds/*.tsx')).map((path) => path.match(/(\w+)\.tsx$/)?.[1])

test('every type of card on the first screen has code', () => {
  expect(kinds).toEqual(expect.arrayContaining(firstCards))
})

test('the mock back end has an example of every type of card', () => {
  const json = JSON.stringify(every())
  expect(kinds.filter((kind) => !json.includes(`"type":"${kind}"`))).toEqual([])
})
