import { ChevronDown, CircleHelp, Gift } from 'lucide-react'
import { useState } from 'react'
import type { ShippingService } from '~/api/shipping/line'
import { openActionLink } from '~/navigation/links'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { TextButton } from '~/ui/input/TextButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { MarkedText } from '~/ui/text/html/MarkedText'

export const GiftMark = () => (
  <span className="inline-flex items-center gap-3 font-medium text-13 text-green">
    <Gift size={14} aria-hidden />
    赠送
  </span>
)

interface GiftCardProps {
  gift: ShippingService
  chosen: string[]
}

/** The user can't choose this service, only read about it. */
export function GiftCard({ gift, chosen }: GiftCardProps) {
  const { title, insurance_type, origin_price_text, sub_title, sub_action, content_list, isExpand = true } = gift
  const [isOpen, setIsOpen] = useState(isExpand)
  return (
    <section className="my-8 rounded-12 bg-mint px-12 pb-12">
      <button
        className="flex min-h-44 w-full items-center gap-6 text-left text-15"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <span className="flex min-w-0 flex-wrap items-center gap-x-6 whitespace-nowrap">
          <b className="whitespace-normal font-semibold">
            <MarkedText html={title} />
          </b>
          {insurance_type && <GiftMark />}
          {origin_price_text && <FormerPrice>{origin_price_text}</FormerPrice>}
        </span>
        <ChevronDown
          size={16}
          className={`-mr-2 ml-auto shrink-0 text-slate transition-transform ${isOpen ? 'rotate-180' : ''}`}
          aria-hidden
        />
      </button>
      {sub_action ? (
        <TextButton className="gap-4 text-left text-13 leading-18" onClick={() => openActionLink(sub_action)}>
          {sub_title}
          <CircleHelp size={13} className="shrink-0 text-slate" aria-label="说明" />
        </TextButton>
      ) : (
        <p className="text-13 leading-18">{sub_title}</p>
      )}
      {isOpen && (content_list.length ? <Contents gift={gift} /> : <About gift={gift} chosen={chosen} />)}
    </section>
  )
}

const Contents = ({ gift: { content_list, line_size } }: { gift: ShippingService }) => (
  <ul className="mt-12 grid gap-8 text-center text-12" style={{ gridTemplateColumns: `repeat(${line_size || 3}, 1fr)` }}>
    {content_list.map((each, index) => (
      <li key={index}>
        {each.icon && <RetryNetworkImage imageUrl={each.icon} className="mx-auto mb-4 size-32 object-contain" />}
        {each.content}
      </li>
    ))}
  </ul>
)

const About = ({ gift: { icon, content, desc, attach_service }, chosen }: GiftCardProps) => (
  <>
    <div className="mt-12 flex gap-12 text-13 leading-19">
      {icon && <RetryNetworkImage imageUrl={icon} className="size-66 shrink-0 rounded-9 bg-white object-contain p-9" />}
      <p className="min-w-0 self-center">
        {content}
        <small className="block text-12 text-slate leading-17">{desc}</small>
      </p>
    </div>
    {attach_service.map(({ type, title, price_text, desc }) => (
      <div key={type} className="mt-8 flex gap-10 text-13 leading-20">
        <ChoiceMark isChosen={chosen.includes(type)} />
        <p className="min-w-0">
          {title} <span className="tabular-nums">{price_text}</span>
          <small className="block text-12 text-slate leading-17">{desc}</small>
        </p>
      </div>
    ))}
  </>
)
