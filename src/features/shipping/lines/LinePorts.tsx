import { ChevronDown } from 'lucide-react'
import { parseHexColor } from '~/api/client/color'
import type { ShippingLine } from '~/api/shipping/line'
import { Choice } from '~/ui/input/choices/Choice'
import { TextButton } from '~/ui/input/TextButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { isSelectable, type ShippingRoute } from './routes'

interface LinePortsProps {
  line: ShippingLine
  chosenCode?: string
  onChoose: (code: string) => unknown
  showsAll: boolean
  onShowAll: () => unknown
}

export const LinePorts = ({ line, chosenCode, onChoose, showsAll, onShowAll }: LinePortsProps) => {
  const { children: ports } = line
  const isClosed = !isSelectable(line)
  const chosen = ports.find(({ type }) => type === chosenCode)
  if (!ports.length || !(chosen || isClosed)) return null
  if (isClosed || showsAll)
    return <PortGrid ports={ports} chosenCode={chosenCode} onChoose={onChoose} isClosed={isClosed} className="px-15 pb-9 pl-45" />
  return (
    <p className="flex flex-wrap items-center justify-between gap-x-12 px-15 pb-5 pl-45 text-14">
      <span>
        <span className="text-slate">当前清关口岸：</span>
        {chosen?.port_info?.port_desc}
      </span>
      <TextButton className="gap-2 text-13" onClick={onShowAll}>
        选择其它口岸
        <ChevronDown size={14} aria-hidden />
      </TextButton>
    </p>
  )
}

interface PortGridProps {
  ports: ShippingRoute[]
  chosenCode?: string
  onChoose: (code: string) => unknown
  /** The shipping method can't take the parcel at any port. */
  isClosed?: boolean
  className?: string
}

/** Ports that refuse the parcel are grey, but a tap says why. */
export const PortGrid = ({ ports, chosenCode, onChoose, isClosed, className = '' }: PortGridProps) => (
  <div className={`grid grid-cols-[repeat(auto-fit,minmax(8em,1fr))] gap-8 text-14 ${className}`}>
    {ports.map((port) => {
      const isOut = isClosed || !isSelectable(port)
      const { icon, title = '', subtitle, port_desc = '', filing_status_tag: tag } = port.port_info ?? {}
      const about = subtitle || (title.includes(port_desc) ? '' : port_desc)
      return (
        <Choice
          key={port.type}
          chosen={!isOut && port.type === chosenCode}
          onClick={() => onChoose(port.type)}
          className={`flex min-h-50 min-w-0 items-center gap-8 px-9 py-6 text-left ${isOut ? 'bg-black/3 text-slate' : 'bg-white'}`}
        >
          <span className="relative grid min-w-[3.6em] shrink-0 justify-items-center text-12">
            <RetryNetworkImage imageUrl={icon} className={`size-32 object-contain ${isOut ? 'opacity-50' : ''}`} />
            {tag?.text && (
              <small
                className="absolute -bottom-3 left-1/2 -translate-x-1/2 whitespace-nowrap rounded-3 bg-white px-3 font-semibold text-12 leading-14 shadow-soft"
                style={{ color: parseHexColor(tag.fg_color), background: parseHexColor(tag.bg_color) }}
              >
                {tag.text}
              </small>
            )}
          </span>
          <span className="min-w-0">
            <b className="block truncate font-medium text-14 leading-18">{title}</b>
            {about && <small className="block truncate font-normal text-12 text-slate leading-16">{about}</small>}
          </span>
        </Choice>
      )
    })}
  </div>
)
