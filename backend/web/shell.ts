import { transform } from 'lightningcss'
import themeFile from '../../src/app/theme.css?raw'
import elements from './styles/elements.css?raw'
import forms from './styles/forms.css?raw'
import pieces from './styles/pieces.css?raw'

export interface WebPage {
  title: string
  /** The content of the page, in HTML that contains nothing unsafe. A page without a heading of its own gets its title as one. */
  body: string
}

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`)

const theme = new Map(
  [...(themeFile.match(/@theme {.*?\n}/s)?.[0] ?? '').matchAll(/(--[\w-]+): (.+);/g)].map(([, name, value]) => [name, value]),
)

function themeValue(name: string) {
  const value = theme.get(name)
  if (!value) throw new RangeError(`the theme has no ${name}`)
  return value
}

/** The oldest supported browsers. They know no nested rules. */
const targets = { chrome: 111 << 16, safari: (16 << 16) | (4 << 8) }

const blocks = [elements, pieces, forms]
  .join('\n')
  .replace(/var\((--(?!px)[\w-]+)\)/g, (_, name) => themeValue(name))
  .split(/\n\n+/)
  .map((block) => transform({ filename: 'page.css', code: Buffer.from(block), minify: true, targets }).code.toString())

function stylesOf(html: string) {
  const isHeld = (selector: string) => {
    const [, dot, name] = selector.match(/^ ?(\.?)([a-z]\w*)/) ?? []
    return !name || new RegExp(dot ? `class="[^"]*\\b${name}\\b` : `<${name}\\b`).test(html)
  }
  return blocks.filter((block) => block.replace(/{.*/, '').split(',').some(isHeld)).join('')
}

/** The origin of the app, if that isn't the page's own. `deploy/pages.js` sets it. */
const appOrigin = process.env.APP_ORIGIN ?? ''

/**
 * Sends the page's title, tapped links and requests to the app around it. In a plain browser, links work by themselves, except
 * for those into the app.
 */
const talk = `
// The app shows the title above the page.
if (parent !== window) document.head.insertAdjacentHTML('beforeend', '<style>header{display:none}</style>')
const key = new URLSearchParams(location.search).get('app_key')
const send = (message) => parent.postMessage({ key, ...message }, '*')
const askApp = (handler, ...args) => send({ handler, args })
addEventListener('DOMContentLoaded', () => send({ title: document.title }))
addEventListener('click', (event) => {
  const link = event.target.closest('a[href]')?.getAttribute('href') ?? ''
  if (parent === window) {
    if (!link.startsWith('vo:')) return
    location.href = '${appOrigin}/?link=' + encodeURIComponent(link)
  } else if (link.startsWith('#')) document.querySelector(link)?.scrollIntoView({ behavior: 'smooth' })
  else if (link) send({ link })
  else return
  event.preventDefault()
})
`

/** Links to other pages of the host are relative to `path`, so that they also work behind a gateway. */
export function renderPage({ title, body }: WebPage, path: string) {
  const up = '../'.repeat(path.split('/').length - 2) || './'
  const head = body.includes('<h1') ? '' : `<header><h1>${escapeHtml(title)}</h1></header>`
  const content = `<body>${head}<main>${body.replaceAll('href="/', `href="${up}`)}</main></body>`
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover, interactive-widget=resizes-content">
<title>${escapeHtml(title)}</title>
<style>${stylesOf(content)}</style>
<script>${talk}</script>
${content}
</html>`
}
