import { yenDigits, yuanDigits } from '../catalogue/prices/money.ts'

/** Needs no `alt`, since the text beside it says the same. */
export const iconImage = (code: string) => `<img src="/picture/icon-${code}.webp" alt="">`

export const section = (title: string, content: string, id = '') =>
  `<section${id && ` id="${id}"`}>${title && `<h2>${title}</h2>`}${content}</section>`

export const linkRows = (links: Record<string, string>) =>
  section(
    '',
    `<div class="rows">${Object.entries(links)
      .map(([words, link]) => `<a href="${link}">${words}</a>`)
      .join('')}</div>`,
  )

export const bulletList = (texts: string[]) => `<ul>${texts.map((text) => `<li>${text}</li>`).join('')}</ul>`

type Fact = [label: string, value: string]
const list = (className: string, facts: Fact[]) =>
  `<dl class="${className}">${facts.map(([label, value]) => `<div><dt>${label}</dt><dd>${value}</dd></div>`).join('')}</dl>`
export const rows = (facts: Fact[]) => list('rows', facts)
export const bill = (facts: Fact[]) => list('bill', facts)

export interface Step {
  /** The code of an emoji. */
  icon: string
  name: string
  /** Text to the right of the name, such as how long the step takes. */
  aside?: string
  about: string
  /** A link to the user's orders at this step. Only the app's own pages show it. */
  link?: string
}

/** With `steps apart`, the entries have no order. */
export const steps = (all: Step[], className: 'steps' | 'steps apart' = 'steps') =>
  `<ol class="${className}">${all.map(({ icon, name, aside = '', about }) => `<li>${iconImage(icon)}<h3>${name}${aside}</h3>${about}</li>`).join('')}</ol>`

export const largePrice = (yen: number, after = '') =>
  `<p class="price"><b>${yenDigits(yen)}</b>日元<small>约${yuanDigits(yen)}人民币${after}</small></p>`

export const mainLink = (words: string, link: string) => `<div class="bar"><a class="button" href="${link}">${words}</a></div>`
