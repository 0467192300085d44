import type { DOMNode, Element, Text } from 'html-react-parser'
import type { GoodsDescription, GoodsDescriptionOthers, GoodsExtDetail } from '~/api/goods/description'

export interface DescriptionTexts {
  baseInfo: GoodsExtDetail['base_info']
  /** In pieces of HTML. */
  detail: string[]
  isTranslated: boolean
}

const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

export function specialInfoHtml(
  of: Pick<GoodsDescriptionOthers | GoodsDescription, 'special_info' | 'special_list'> | undefined,
) {
  if (!of || of.special_info) return of?.special_info ?? ''
  return of.special_list
    .map(({ title, name, images, info }) => {
      const pictures = images.map((url) => `<img src="${escaped(url)}">`).join('\n')
      return `<h3>${escaped(title)}</h3><h4>${escaped(name)}</h4><p>${pictures}</p>${info}`
    })
    .join('<hr>')
}

const wordsOf = (nodes: DOMNode[], withoutLinks: boolean): string[] =>
  nodes.flatMap((node) => {
    if (node.type === 'text') return (node as Text).data
    const { name, children = [] } = node as Element
    const isSkipped = name === 'script' || name === 'style' || (withoutLinks && (name === 'a' || name === 'iframe'))
    return isSkipped ? [] : wordsOf(children as DOMNode[], withoutLinks)
  })

export async function plainDescription({ baseInfo, detail, isTranslated }: DescriptionTexts) {
  const { htmlToDOM } = await import('html-react-parser')
  const plain = (html = '', withoutLinks = false) =>
    wordsOf(htmlToDOM(html) as DOMNode[], withoutLinks).join(withoutLinks ? '' : ' ')
  if (Array.isArray(baseInfo) && !isTranslated)
    return `基本信息：${plain(baseInfo[0], true).trim()}\n图文详情：${plain(detail[0], true).trim()}`
  const facts = baseInfo instanceof Map ? [...baseInfo] : []
  const lines = facts.map(([name, value]) => `${name}${isTranslated ? '： ' : ' '}${plain(value)}`).join('\n')
  const texts = detail.map((html) => plain(html)).join('\n')
  return isTranslated ? `基本信息：\n${lines}\n图文详情：\n${texts}` : `基本信息：\n${lines}\n\n图文详情：\n${texts}\n`
}
