import { findSite } from '../catalogue/sites.ts'
import { drawBanner } from './banners.ts'
import { badge, icon, plate } from './logos.ts'
import { isColour, isGround, isThing, type Subject, takePhoto } from './photo.ts'
import { drawPoster } from './posters.ts'
import { drawSkin } from './skins.ts'

export interface Picture {
  type: string
  body: string | Uint8Array
}

const widths = [160, 400, 800]
const drawn = new Map<string, Picture | Promise<Picture> | undefined>()

/**
 * The picture of that name, drawn when it is first asked for, at least as wide as wanted. The name says what is on it:
 * - photos: the codes of one or two emojis, each with a colour if it wants one, then the ground, the number of the view and the
 *   shape, such as `1f4f7`, `1f45c-red-window` or `1f376-1f361-tatami-2-wide`; `face` fills the picture, as in an avatar
 * - `site-3`, `site-3-badge` and `site-3-plate`: the mark of a site
 * - `banner-tea` and `banner-tea-slim`: a headline with things around it
 * - `poster-welcome`: a pop-up that fills the screen's middle
 * - `skin-sakura-card`, `skin-sakura-header`, `skin-sakura-cart` and `skin-sakura-cart-on`: the parts of a skin
 */
export function drawPicture(name: string, wanted = 400): Picture | Promise<Picture> | undefined {
  const width = widths.find((known) => known >= wanted) ?? 800
  const key = `${name} ${width}`
  if (!drawn.has(key)) drawn.set(key, draw(name, width))
  return drawn.get(key)
}

function draw(name: string, width: number): Picture | Promise<Picture> | undefined {
  const words = name.split('-')
  const lettering = drawLettering(words)
  if (lettering) return { type: 'image/svg+xml', body: lettering }
  const subject = subjectOf(words)
  return subject && takePhoto(subject, width).then((body) => ({ type: 'image/webp', body }))
}

function drawLettering([kind, name = '', part = '', more]: string[]) {
  if (kind === 'site') return siteMark(name, part)
  if (kind === 'banner') return drawBanner(name, part === 'slim')
  if (kind === 'poster') return drawPoster(name)
  if (kind === 'skin') return drawSkin(name, part, more)
  return undefined
}

function siteMark(id: string | undefined, form: string | undefined) {
  const site = findSite(id)
  if (!site) return undefined
  const mark = { letters: site.letters, colour: site.color, ink: site.ink }
  return form === 'badge' ? badge(mark, site.cnName) : form === 'plate' ? plate(mark, site.cnName) : icon(mark)
}

const shapes: Record<string, number> = { wide: 4 / 3, tall: 3 / 4 }

function subjectOf(words: string[]): Subject | undefined {
  const subject: Subject = { things: [], ground: 'studio', view: 0, ratio: 1, isFace: false }
  for (const word of words) {
    const last = subject.things.at(-1)
    if (isColour(word) && last) last.colour = word
    else if (isGround(word)) subject.ground = word
    else if (shapes[word]) subject.ratio = shapes[word]
    else if (word === 'face') subject.isFace = true
    else if (/^\d$/.test(word)) subject.view = Number(word)
    else if (isThing(word)) subject.things.push({ code: word })
    else return undefined
  }
  return subject.things.length > 0 ? subject : undefined
}
