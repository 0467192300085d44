import { Search } from 'lucide-react'
import type { ReactNode } from 'react'
import { logo } from './brand'
import { type ArtTable, drawing, icon } from './drawing'

const tab = (body: string, details: ReactNode) =>
  drawing(
    28,
    28,
    <g fill="none" stroke="#191919" strokeWidth="1.7" strokeLinecap="round" strokeLinejoin="round">
      <path d={body} />
      {details}
    </g>,
  )

const selectedTab = (body: string, details: ReactNode) =>
  drawing(
    28,
    28,
    <g fill="none" stroke="#FFE900" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
      <path d={body} fill="#7700D9" stroke="#7700D9" strokeWidth="1.7" />
      {details}
    </g>,
  )

const home =
  'M4.8 12.3a2.6 2.6 0 0 1 1-2.1l6.6-5.1a2.6 2.6 0 0 1 3.2 0l6.6 5.1a2.6 2.6 0 0 1 1 2.1v8.2a2.8 2.8 0 0 1-2.8 2.8H7.6a2.8 2.8 0 0 1-2.8-2.8z'
const smile = <path d="M10.6 17.6a4.6 4.6 0 0 0 6.8 0" />
const site =
  'M6 12.5v8a2.8 2.8 0 0 0 2.8 2.8h10.4a2.8 2.8 0 0 0 2.8-2.8v-8M7.4 4.9h13.2a1.6 1.6 0 0 1 1.5 1l1.8 4.5a3.3 3.3 0 0 1-6.6 1.2 3.3 3.3 0 0 1-6.6 0 3.3 3.3 0 0 1-6.6-1.2L5.9 5.9a1.6 1.6 0 0 1 1.5-1z'
const door = <path d="M11.3 18.4h5.4" />
const bag = 'M7.8 9.4h12.4a2 2 0 0 1 2 1.8l1 9.4a2.6 2.6 0 0 1-2.6 2.8H7.4a2.6 2.6 0 0 1-2.6-2.8l1-9.4a2 2 0 0 1 2-1.8z'
const handle = <path d="M10.2 12.6V8.2a3.8 3.8 0 0 1 7.6 0v4.4" />
const person =
  'M14 13.4a4.4 4.4 0 1 0 0-8.8 4.4 4.4 0 0 0 0 8.8zM6 23.3a1.6 1.6 0 0 1-1.6-2c1-3.5 4.8-5.1 9.6-5.1s8.6 1.6 9.6 5.1a1.6 1.6 0 0 1-1.6 2z'
const collar = <path d="M11.4 19.4a4 4 0 0 0 5.2 0" />

const arrows = 'M4 12.5A9.7 9.7 0 0 1 20.8 7.3M23 14.5A9.7 9.7 0 0 1 6.2 19.7M21.2 3.2v4.4h-4.4M5.8 23.8v-4.4h4.4'
/** The characters 日 and 元 as lines, since loading a font for them would take long. */
const yen = 'M11 10h5v7.4h-5zM11 13.7h5'
const yuan = 'M10.8 10.2h5.4M9.6 12.9h7.8M12.2 12.9q0 3.4-2.6 4.7M14.7 12.9v3.6q0 1 1 1h.6q1 0 1.1-1.3'

const currency = (sign: string, color: string) =>
  drawing(
    27,
    27,
    <g fill="none" stroke={color} strokeLinecap="round" strokeLinejoin="round">
      <path d={arrows} strokeWidth="1.7" />
      <path d={sign} strokeWidth="1.3" />
    </g>,
  )

/**
 * The pictures of the first screen. They load with the app's first code, so that none appears late. Keep them few: all others are
 * in `tables/`.
 */
export const firstScreen = {
  home: tab(home, smile),
  home_selected: selectedTab(home, smile),
  site: tab(site, door),
  site_selected: selectedTab(`${site}M6 10h16v10H6z`, door),
  cart: tab(bag, handle),
  cart_selected: selectedTab(bag, handle),
  mine: tab(person, null),
  mine_selected: selectedTab(person, collar),
  home_logo: logo(25, { isShort: true }),
  login_logo: logo(32),
  magnifier_icon: icon(Search),
  currency_switch_jp2cn_black: currency(yen, '#191919'),
  currency_switch_jp2cn_white: currency(yen, '#fff'),
  currency_switch_cn2jp_black: currency(yuan, '#191919'),
  currency_switch_cn2jp_white: currency(yuan, '#fff'),
} satisfies ArtTable
