import { readdirSync } from 'node:fs'
import { type Colour, colours } from './colours.ts'
import { type Ground, grounds } from './grounds.ts'

export interface Thing {
  /** The name of a thing in `things/`, or the code of an emoji. */
  name: string
  colour?: Colour
}

/**
 * The contents of a photo, read from its name: `bag_hand-red-sand-2` is a red handbag on a sandy background, from the other side.
 */
export interface Subject {
  /** The item, and another thing behind it. */
  things: Thing[]
  ground: Ground
  view: number
  /** The width of the photo, divided by its height. */
  ratio: number
  /** Whether the thing fills the photo, as in a user's avatar. */
  isFace: boolean
}

const emojis = 'node_modules/@lobehub/fluent-emoji-3d/assets'
const emojiFiles = new Set(readdirSync(emojis))

/** Names of pictures join the codes of a composed emoji with underscores. */
export function emojiFile(code: string) {
  const name = code.replaceAll('_', '-')
  const file = [`${name}.webp`, `${name}-fe0f.webp`].find((fileName) => emojiFiles.has(fileName))
  return file && `${emojis}/${file}`
}

const things = 'backend/pictures/things'
const thingFiles = new Set(readdirSync(`${things}/front`))

export const thingFile = (name: string, side: 'front' | 'side' = 'front') =>
  thingFiles.has(`${name}.webp`) ? `${things}/${side}/${name}.webp` : undefined

const isColour = (word: string): word is Colour => word in colours
const isGround = (word: string): word is Ground => word in grounds
const shapes: Record<string, number> = { wide: 4 / 3, tall: 3 / 4, square: 1 }

/** Returns nothing if the name contains an unknown word. */
export function subjectOf(name: string): Subject | undefined {
  const subject: Subject = { things: [], ground: 'studio', view: 0, ratio: 1, isFace: false }
  for (const word of name.split('-')) {
    const last = subject.things.at(-1)
    if (isColour(word) && last) last.colour = word
    else if (isGround(word)) subject.ground = word
    else if (shapes[word]) subject.ratio = shapes[word]
    else if (word === 'face') subject.isFace = true
    else if (/^\d$/.test(word)) subject.view = Number(word)
    else if (thingFile(word) || emojiFile(word)) subject.things.push({ name: word })
    else return undefined
  }
  return subject.things.length > 0 ? subject : undefined
}
