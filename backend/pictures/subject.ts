import { readdirSync } from 'node:fs'
import { isTint, type Tint } from './colours.ts'
import { type Ground, grounds } from './grounds.ts'

export interface Thing {
  /** The code of the emoji that the thing is drawn from. */
  code: string
  colour?: Tint
}

/** What is on a photo, as its name says it: `1f45c-red-window-2` is a red handbag in the light of a window, its second view. */
export interface Subject {
  /** The product, and what stands beside it. */
  things: Thing[]
  ground: Ground
  view: number
  /** The width of the photo, divided by its height. */
  ratio: number
  /** Whether the thing fills the photo, as in the picture of a user. */
  isFace: boolean
}

const assets = 'node_modules/@lobehub/fluent-emoji-3d/assets'
const files = new Set(readdirSync(assets))

/** The file with the drawing of an emoji. Emojis of people consist of several codes, which the file's name joins with underscores. */
export function emojiFile(code: string) {
  const name = code.replaceAll('_', '-')
  const file = [`${name}.webp`, `${name}-fe0f.webp`].find((known) => files.has(known))
  return file && `${assets}/${file}`
}

const isGround = (word: string): word is Ground => word in grounds
const shapes: Record<string, number> = { wide: 4 / 3, tall: 3 / 4 }

/** Reads the name of a photo. Nothing for one that names nothing known. */
export function subjectOf(name: string): Subject | undefined {
  const subject: Subject = { things: [], ground: 'studio', view: 0, ratio: 1, isFace: false }
  for (const word of name.split('-')) {
    const last = subject.things.at(-1)
    if (isTint(word) && last) last.colour = word
    else if (isGround(word)) subject.ground = word
    else if (shapes[word]) subject.ratio = shapes[word]
    else if (word === 'face') subject.isFace = true
    else if (/^\d$/.test(word)) subject.view = Number(word)
    else if (emojiFile(word)) subject.things.push({ code: word })
    else return undefined
  }
  return subject.things.length > 0 ? subject : undefined
}
