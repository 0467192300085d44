import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test, vi } from 'vitest'
import { skinListFromJson } from '~/api/content/skins'
import { skinStore } from '~/stores/appearance/skins'
import { TabBar } from './TabBar'

vi.mock('~/stores/appearance/skins', () => ({ skinStore: {} }))

test.each([
  ['only a light background', { backgroundColor: '#FFE8EE' }, ['#FFE8EE']],
  ['only a dark background', { backgroundColor: '#222244' }, []],
  ['a dark background and one colour for labels', { backgroundColor: '#222244', color: '#FFFFFF' }, []],
  [
    'a dark background and both colours for labels',
    { backgroundColor: '#222244', color: '#FFFFFF', selectedColor: '#FFCC00' },
    ['#222244', '#FFCC00', '#FFFFFF'],
  ],
])('the tab labels are readable in a skin with %s', (_, tabBarConf, colors) => {
  const [current] = skinListFromJson([{ id: 'a', status: 10, config: { tabBarConf } }])
  Object.assign(skinStore, { current })
  const bar = renderToStaticMarkup(createElement(TabBar))
  const worn = [...bar.matchAll(/(?:background-|")color:([^;"]*)/g)].map(([, color]) => color)
  expect([...new Set(worn)]).toEqual(colors)
})
