import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import title from './kinds/title'

test.each([
  [{}, false],
  [{ login_necessary: 'no_need_login' }, false],
  [{ action: 'vo://mall/main' }, true],
])('with %j, the text beside a heading is a button with an arrow: %s', (look, leads) => {
  const conf = title.conf({ name: '整点抢券', action_name: '每天四场', ...look })
  const card = { type: 'title', page_card_id: '', page_id: '', conf, list: [] }
  const drawn = renderToStaticMarkup(createElement(title.View, { card, onCardClick: () => {} }))
  expect(drawn).toContain('每天四场')
  expect([drawn.includes('<button'), drawn.includes('<svg')]).toEqual([leads, leads])
})
