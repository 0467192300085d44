import parse, { attributesToProps, type DOMNode, domToReact, type Element } from 'html-react-parser'
import { type MouseEvent, type SyntheticEvent, useMemo } from 'react'
import { isWebUrl } from '~/api/client/isWebUrl'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { safeHtml } from './safeHtml'
import './html.css'

const icons: Partial<Record<string, ArtName>> = {
  'iconfont icon-insurance': 'safe_guard_white_icon',
  'iconfont icon-plus-insurance': 'safe_guard_icon',
}

interface HtmlContentViewProps {
  html: string | undefined
  /** With `inline`, the content is part of a line. */
  className?: string
  /** By default, the app opens it. */
  onLink?: (link: string) => unknown
  scene?: UserActionScene
}

/** A link in a text from outside the app can open pages, and do nothing else. */
function openLinkOfText(link: string, scene?: UserActionScene) {
  const url = link.replace(/^\/\//, 'https://')
  return openActionLink(isWebUrl(url) ? `vo://mall/http?${new URLSearchParams({ url })}` : link, { scene, fromOutside: true })
}

export function HtmlContentView({ html = '', className = '', scene, onLink }: HtmlContentViewProps) {
  const content = useMemo(() => (/[<&]/.test(html) ? parse(safeHtml(html), { replace: renderElement }) : html), [html])
  const openLink = (event: MouseEvent<HTMLElement>) => {
    const link = (event.target as HTMLElement).closest('a')?.getAttribute('href')
    if (!link) return
    event.preventDefault()
    event.stopPropagation()
    if (onLink) onLink(link)
    else void openLinkOfText(link, scene)
  }
  return (
    // biome-ignore lint/a11y: only the links inside react to taps
    <div className={`html-content ${className}`} onClick={openLink}>
      {content}
    </div>
  )
}

function renderElement(node: DOMNode) {
  const { name, attribs = {}, children } = node as Element
  const icon = icons[attribs.class ?? '']
  if (icon) return <Art name={icon} className="inline size-[1em] align-[-0.12em]" />
  const props = attributesToProps(attribs, name)
  if (name === 'img')
    return <img alt="" {...props} loading="lazy" referrerPolicy="no-referrer" onLoad={markArrived} onError={hide} />
  if (name === 'video')
    return <video {...props} controls playsInline preload="metadata" children={domToReact(children as DOMNode[])} />
  if (name === 'audio') return <audio {...props} controls preload="none" children={domToReact(children as DOMNode[])} />
  return undefined
}

const markArrived = ({ currentTarget }: SyntheticEvent<HTMLElement>) => {
  currentTarget.dataset.arrived = ''
}

const hide = ({ currentTarget }: SyntheticEvent<HTMLElement>) => {
  currentTarget.hidden = true
}
