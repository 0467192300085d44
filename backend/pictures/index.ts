import { readFileSync } from 'node:fs'
import { findSite } from '../catalogue/sites.ts'
import { cachedPicture } from './cachedPicture.ts'
import { drawBanner } from './drawings/banners.ts'
import { drawDay } from './drawings/days.ts'
import { drawDutyPaper } from './drawings/duty.ts'
import { drawHero, drawStep, drawTile } from './drawings/home.ts'
import { drawIdentityCard } from './drawings/identity.ts'
import { badge, icon, plate, wordmark } from './drawings/logos.ts'
import { drawMaterial } from './drawings/materials.ts'
import { drawPayer } from './drawings/payers.ts'
import { drawPoster } from './drawings/posters.ts'
import { drawSkin } from './drawings/skins.ts'
import { drawTicket } from './drawings/tickets.ts'
import { drawMembership } from './drawings/vip.ts'
import { drawWinter } from './drawings/winter.ts'
import { takePhoto } from './photo.ts'
import { emojiFile, subjectOf } from './subject.ts'
import { toWebp } from './toWebp.ts'

interface Picture {
  type: string
  body: string | Uint8Array
}

const widths = [160, 400, 800]
const drawn = new Map<string, Picture | Promise<Picture> | undefined>()

/**
 * Returns a picture, drawn at the first request and at least `wanted` pixels wide, up to 800. Its name says what it shows:
 * - photos: one or two things from the folder `things`, or emojis by their codes, each with an optional colour, then the
 *   background, the number of the view and the shape, such as `cam_silver`, `bag_hand-red-sand` or `teabowl-dango-tatami-wide`;
 *   with `face`, the thing fills the picture, as in an avatar
 * - `icon-1f4f8`: an emoji as it is
 * - `site-3`, `site-3-badge`, `site-3-logo` and `site-3-plate`: the logo of a site; `site-request-badge`: of request shops
 * - `banner-tea`, `banner-tea-line`, `banner-tea-slim`, `banner-tea-strip` and `banner-tea-tall`: a headline with things
 * - `hero-tea`: a banner as a card; `tile-camera`: a link to a theme; `step-1` to `step-3`: how buying works
 * - `poster-welcome`: a pop-up in the middle of the screen
 * - `pay-wechat`: a payment method; `material-foam`: filling for parcels
 * - `ticket-0`: a coupon of the daily rounds
 * - `day-5`, `day-5-done`, `day-coupon`, `day-title` and `day-ground`: the parts of the daily check-in
 * - `vip-emblem-3`: the emblem of a level; `vip-prize-2` and `vip-1f381-2`: the prize and a privilege of a band of levels
 * - `identity-front` and `identity-back`: the sides of an identity card
 * - `duty-BG300-1927-1890`: the certificate of a parcel's duty, after the amount that was paid before
 * - `winter-field`, `winter-prize`, `winter-card`, `winter-bar` and `winter-rule`: the parts of the dice board in winter
 * - `skin-sakura-card`, `skin-sakura-header`, `skin-sakura-cart` and `skin-sakura-cart-on`: the parts of a skin
 */
export function drawPicture(name: string, minWidth = 400): Picture | Promise<Picture> | undefined {
  const width = widths.find((size) => size >= minWidth) ?? 800
  const key = `${name} ${width}`
  if (!drawn.has(key)) drawn.set(key, draw(name, width))
  return drawn.get(key)
}

/** Finds the name of a picture by its bytes, if it has been drawn since the start. */
export async function findPictureName(bytes: Uint8Array): Promise<string | undefined> {
  for (const [key, picture] of drawn) {
    const { body } = (await picture) ?? {}
    if (body instanceof Uint8Array && body.length === bytes.length && Buffer.from(bytes).equals(body)) return key.split(' ')[0]
  }
  return undefined
}

function draw(name: string, width: number): Picture | Promise<Picture> | undefined {
  if (name.startsWith('icon-')) return plainIcon(name.slice('icon-'.length))
  const [kind = '', first = '', part = '', more] = name.split('-')
  const drawing = drawings.get(kind)?.(first, part, more)
  if (drawing) return photo(drawing, () => toWebp(drawing))
  const subject = subjectOf(name)
  return subject && photo(`${name} ${width}`, () => takePhoto(subject, width))
}

const photo = async (what: string, make: () => Promise<Uint8Array>) => ({
  type: 'image/webp',
  body: await cachedPicture(what, make),
})

function plainIcon(code: string): Picture | undefined {
  const file = emojiFile(code)
  return file ? { type: 'image/webp', body: readFileSync(file) } : undefined
}

/** By the first word of the picture's name. The function gets the other words. */
const drawings = new Map<string, (name: string, part: string, more?: string) => string | undefined>([
  ['site', siteMark],
  ['banner', drawBanner],
  ['hero', drawHero],
  ['tile', drawTile],
  ['step', drawStep],
  ['poster', drawPoster],
  ['skin', drawSkin],
  ['ticket', drawTicket],
  ['pay', drawPayer],
  ['material', drawMaterial],
  ['day', drawDay],
  ['identity', drawIdentityCard],
  ['duty', drawDutyPaper],
  ['winter', drawWinter],
  ['vip', (name, band) => drawMembership(name, Number(band))],
])

const onRequest = { letters: '代', color: '#7700d9', ink: '#fff', cnName: '悦拾购' }

function siteMark(id: string, form: string) {
  const site = id === 'request' ? onRequest : findSite(id)
  if (!site) return undefined
  const mark = { letters: site.letters, colour: site.color, ink: site.ink }
  switch (form) {
    case 'badge':
      return badge(mark)
    case 'plate':
      return plate(mark, site.cnName)
    case 'logo':
      return wordmark(mark, site.cnName)
    default:
      return icon(mark)
  }
}
