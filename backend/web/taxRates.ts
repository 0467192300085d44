import { dutyFreeText, taxCategories } from '../catalogue/freight/tax.ts'
import { linkRows, section } from './parts.ts'
import type { WebPage } from './shell.ts'

const rates = [...new Set(taxCategories.map(({ rate }) => rate))].sort((a, b) => a - b)

const categoriesAt = (rateWanted: number) =>
  taxCategories
    .filter(({ rate }) => rate === rateWanted)
    .map(({ name, postNumber }) => `<li>${name}<small>${postNumber}</small></li>`)

/** `number` is the customs number of the item from whose page the visitor comes. */
export function taxRates(number?: string): WebPage {
  const category = taxCategories.find(({ postNumber, tradeNumber }) => number === postNumber || number === tradeNumber)
  return {
    title: '税率表',
    body: [
      category &&
        `<section class="own"><div><small>您的商品</small><h2>${category.name}</h2><small>税号${number}</small></div><p class="price"><b>${category.rate}</b>%</p></section>`,
      section('', `<p>个人物品按行邮税率计征。${dutyFreeText}。</p><small>具体归类以海关核定为准。</small>`),
      ...rates.map((rate) => section(`税率${rate}%`, `<ul class="columns">${categoriesAt(rate).join('')}</ul>`)),
      linkRows({ 估算国际运费: '/Tools/calculator' }),
    ].join(''),
  }
}
