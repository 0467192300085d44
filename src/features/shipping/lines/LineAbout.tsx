import { Ban } from 'lucide-react'
import type { ReactNode } from 'react'
import type { ShippingLine } from '~/api/shipping/line'
import { openActionLink } from '~/navigation/links'
import { TextButton } from '~/ui/input/TextButton'
import { markWords } from '~/ui/text/HighlightedText'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { isSelectable, type ShippingRoute } from './routes'

export const LineAbout = ({ line: { desc } }: { line: ShippingRoute }) => (
  <div className="mt-2 text-12 text-slate leading-18">
    {desc.split('\n').map((text) => (
      <p key={text}>
        {text.split(/(?<=[，、；。])/).map((part) => (
          <span key={part} className="inline-block">
            <WithDays text={part} />
          </span>
        ))}
      </p>
    ))}
  </div>
)

const days = /(\d+(?:\s*[-–~至]\s*\d+)?个?(?:工作)?[天日])/

const WithDays = ({ text }: { text: string }) =>
  markWords(text, days, (count, index) => (
    <b key={index} className="whitespace-nowrap font-medium text-13 text-ink">
      {count}
    </b>
  ))

export const LineMarks = ({ line: { tags, tags_v2, detail_action } }: { line: ShippingRoute }) => {
  if (!tags.length && !tags_v2.length && !detail_action) return null
  return (
    <div className="mt-6 *:mt-2 *:mr-6 *:align-middle">
      {tags_v2.length
        ? tags_v2.map((tag) => <TagChip key={tag.text} tag={tag} />)
        : tags.map((tag) => (
            <Tag key={tag} className="bg-black/5!">
              {tag}
            </Tag>
          ))}
      {detail_action && (
        <TextButton hasArrow className="min-h-22 text-12 text-slate" onClick={() => openActionLink(detail_action)}>
          详细说明
        </TextButton>
      )}
    </div>
  )
}

interface LineRefusalProps {
  line: ShippingLine
  help?: ReactNode
  /** Also shows the state of the filing at each port. */
  showsPorts?: boolean
}

export const LineRefusal = ({ line, help, showsPorts }: LineRefusalProps) => (
  <div
    className={`pt-6 text-12 leading-18 empty:hidden ${help ? 'clear-both flex flex-wrap items-center justify-between gap-x-12 gap-y-8' : ''}`}
  >
    {!isSelectable(line) && (
      <div className="whitespace-pre-line">
        <Ban size={14} className="mr-5 inline align-[-2px]" aria-hidden />
        {line.msg || '暂不可选'}
        {showsPorts && <PortStates ports={line.children} />}
      </div>
    )}
    {help}
  </div>
)

function PortStates({ ports }: { ports: ShippingRoute[] }) {
  const states = ports.map(({ port_info }) => port_info?.filing_status_tag?.text)
  if (new Set(states).size < 2) return null
  return (
    <p className="text-slate">
      {ports.map(({ port_info }, index) => `${port_info?.title ?? ''}${states[index] ?? ''}`).join('，')}
    </p>
  )
}

export const LineNote = ({ line: { sub_title } }: { line: ShippingRoute }) =>
  sub_title && <HtmlContentView html={sub_title} className="text-12 text-slate leading-18" />
