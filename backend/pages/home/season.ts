import { monthText } from '../../catalogue/time.ts'
import { cardPageLink, searchLink } from '../parts/cards.ts'

/** Each lasts three months. The first begins in December. */
const seasons = [
  { name: 'newyear', action: cardPageLink('newyear'), headline: '新年福袋开订，百家店铺同时上架' },
  { name: 'spring', action: searchLink('和服'), headline: '樱花季开始了，和服与浴衣上新' },
  { name: 'summer', action: searchLink('浴衣'), headline: '夏日祭倒计时，浴衣现在寄正好赶上' },
  { name: 'autumn', action: searchLink('漫画'), headline: '秋日读书季，漫画全套整箱寄回家' },
] as const

export const seasonNow = () => seasons[Math.floor((Number(monthText().slice(5)) % 12) / 3)] ?? seasons[0]
