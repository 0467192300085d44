/** A page of the service's mobile web site. */
export interface WebPage {
  title: string
  /** The content of the page, in HTML that contains nothing unsafe. */
  body: string
}

/** Makes a text safe to be put into HTML. */
export const plain = (text: string) => text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`)

const style = `
:root { color-scheme: light; font: 15px/1.7 'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif; color: #191919 }
* { box-sizing: border-box; -webkit-tap-highlight-color: transparent }
body { margin: 0 auto; max-width: 640px; padding: 18px 18px 48px }
h1 { margin: 6px 0 4px; font-size: 22px; line-height: 1.35 }
h2 { margin: 30px 0 8px; font-size: 17px; line-height: 1.4 }
p, ul, ol { margin: 8px 0 } ul, ol { padding-left: 20px } li { margin: 4px 0 }
a { color: #609ff9; text-decoration: none }
small, .quiet { color: #9e9e9e; font-size: 13px }
strong { font-weight: 600 }
table { width: 100%; margin: 12px 0; border-collapse: collapse; font-size: 14px; line-height: 1.5 }
th, td { padding: 10px 8px; text-align: left; border-bottom: 1px solid #eee; font-variant-numeric: tabular-nums }
th { color: #6e6e6e; font-weight: 400; font-size: 13px }
td:last-child:not(:first-child), th:last-child:not(:first-child) { text-align: right }
.note { margin: 14px 0; padding: 12px 14px; border-radius: 9px; background: #f7f7f9; font-size: 14px }
.rows { margin: 14px 0; border-radius: 12px; background: #f7f7f9 }
.rows a { display: flex; justify-content: space-between; padding: 14px 15px; color: inherit }
.rows a + a { border-top: 1px solid #eee } .rows a::after { content: '›'; color: #9e9e9e }
label { display: block; margin: 14px 0 6px; color: #6e6e6e; font-size: 13px }
input, select, textarea { width: 100%; height: 46px; padding: 0 12px; border: 0; border-radius: 9px; background: #f7f7f9; color: inherit; font: inherit }
textarea { height: 110px; padding: 12px }
button { height: 46px; padding: 0 24px; border: 0; border-radius: 23px; background: #191919; color: #fff; font: 500 15px/1 inherit; font-family: inherit }
button:disabled { opacity: .35 } button.wide { display: block; width: 100%; margin: 20px 0 }
output { display: block }
`

/**
 * The script by which a page talks to the app around it. It tells the page's title, each link that the user taps, and what it wants the app
 * to do. In a plain browser it follows links itself, and starts the app for those that lead there.
 */
const talk = `
const key = new URLSearchParams(location.search).get('app_key')
const tell = (message) => parent.postMessage({ key, ...message }, '*')
const askApp = (handler, ...args) => tell({ handler, args })
const follow = (link) => {
  if (parent !== window) return tell({ link })
  if (/^vo:/.test(link)) location.href = '/?link=' + encodeURIComponent(link)
  else location.href = link.startsWith('/') ? location.pathname.match(/^(\\/host\\/[^/]+)?/)[0] + link : link
}
addEventListener('DOMContentLoaded', () => {
  tell({ title: document.title })
  document.querySelector(location.hash || 'none')?.scrollIntoView()
})
addEventListener('click', (event) => {
  const link = event.target.closest('a[href]')?.getAttribute('href')
  if (!link) return
  event.preventDefault()
  if (link.startsWith('#')) document.querySelector(link)?.scrollIntoView({ behavior: 'smooth' })
  else follow(link)
})
`

/** Writes the whole page. Its title is left out within the app, which shows it above the page. */
export const write = ({ title, body }: WebPage, isInApp: boolean) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>${plain(title)}</title>
<style>${style}${isInApp ? 'h1 { display: none } body { padding-top: 6px }' : ''}</style>
<script>${talk}</script>
${body}
</html>`
