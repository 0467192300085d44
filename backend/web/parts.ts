import { yenText, yuanText } from '../catalogue/prices/money.ts'

/** One of the app's drawings, by the code of its emoji. It tells nothing that the words beside it don't. */
export const drawing = (code: string) => `<img src="/picture/icon-${code}.webp" alt="">`

/** A white part of a page. An `id` lets links lead there. */
export const section = (title: string, content: string, id = '') =>
  `<section${id && ` id="${id}"`}>${title && `<h2>${title}</h2>`}${content}</section>`

/** Rows that lead on, by their words. */
export const ways = (links: Record<string, string>) =>
  section(
    '',
    `<div class="rows">${Object.entries(links)
      .map(([words, link]) => `<a href="${link}">${words}</a>`)
      .join('')}</div>`,
  )

export const points = (texts: string[]) => `<ul>${texts.map((text) => `<li>${text}</li>`).join('')}</ul>`

type Fact = [label: string, value: string]
const list = (look: string, facts: Fact[]) =>
  `<dl class="${look}">${facts.map(([label, value]) => `<div><dt>${label}</dt><dd>${value}</dd></div>`).join('')}</dl>`
/** Labels with their values, one row for each. */
export const rows = (facts: Fact[]) => list('rows', facts)
/** What a sum is made up of, in narrow rows. */
export const bill = (facts: Fact[]) => list('bill', facts)

export interface Step {
  /** The code of the emoji that stands for the step. */
  icon: string
  name: string
  /** What stands at the right of the name, such as how long the step takes. */
  aside?: string
  about: string
  /** Where the user finds their own orders at this step. Only pages in the app lead there. */
  link?: string
}

/** The steps of a way. Those that stand `apart` are kinds of something instead. */
export const steps = (all: Step[], look: 'steps' | 'steps apart' = 'steps') =>
  `<ol class="${look}">${all.map(({ icon, name, aside = '', about }) => `<li>${drawing(icon)}<h3>${name}${aside}</h3>${about}</li>`).join('')}</ol>`

/** An amount in large figures, and below it what it is in yuan. */
export const largePrice = (yen: number, after = '') =>
  `<p class="price"><b>${yenText(yen)}</b>日元<small>约${yuanText(yen)}人民币${after}</small></p>`

/** The main button in a bar at the lower edge. */
export const mainLink = (words: string, link: string) => `<div class="bar"><a class="button" href="${link}">${words}</a></div>`
