import DOMPurify from 'dompurify'
import { safeStyle } from './safeStyle'

const tags =
  'a b strong i em u s del ins small big sub sup mark font span div p br wbr hr h1 h2 h3 h4 h5 h6 ul ol li dl dt dd blockquote pre code center table caption thead tbody tfoot tr th td img audio video source'
const urls = ['href', 'src', 'poster']
const styleAttributes = 'alt title class style color size align valign width height colspan rowspan start'.split(' ')

const purifier = DOMPurify()

purifier.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName === 'style') attribute.attrValue = safeStyle(attribute.attrValue)
  // Drops the app's own classes, which could be used to cover the page.
  if (attribute.attrName === 'class' && !/^iconfont icon-[a-z-]+$/.test(attribute.attrValue)) attribute.keepAttr = false
})

/**
 * Returns the harmless part of HTML from outside the app. Tags and attributes that aren't listed here are dropped, since they
 * could run code, cover the page or leave it.
 */
export const safeHtml = (html: string) =>
  purifier.sanitize(html, {
    ALLOWED_TAGS: tags.split(' '),
    ALLOWED_ATTR: [...urls, ...styleAttributes],
    ADD_URI_SAFE_ATTR: styleAttributes,
    ALLOWED_URI_REGEXP: /^(?:https?:|vo:|\/\/|\/picture\/)/i,
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  })
