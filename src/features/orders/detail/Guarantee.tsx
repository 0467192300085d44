import { ChevronDown, CircleCheck, ShieldCheck } from 'lucide-react'
import { useState } from 'react'
import type { Order } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import { TextButton } from '~/ui/input/TextButton'
import { Section } from '~/ui/layout/Section'

export function Guarantee({ order }: { order: Order }) {
  const [isOpen, setIsOpen] = useState(false)
  const { title, action, list = [] } = order.sunshine_customs?.service_list ?? {}
  if (!list.length) return null
  return (
    <Section className="px-15">
      <button
        className="flex min-h-48 w-full items-center gap-6 text-left"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <ShieldCheck size={18} className="text-green" aria-hidden />
        <b className="flex-1 font-semibold text-16">{title}</b>
        <ChevronDown
          size={18}
          strokeWidth={1.5}
          className={`-mr-4 text-ash transition-transform ${isOpen ? 'rotate-180' : ''}`}
          aria-hidden
        />
      </button>
      {isOpen && (
        <div className="pb-12 text-13">
          <ul className="grid grid-cols-2 gap-x-15 gap-y-8">
            {list.map(({ name, status }) => (
              <li key={name} className="flex gap-4 leading-18">
                <CircleCheck
                  size={16}
                  strokeWidth={1.75}
                  className={`mt-1 shrink-0 ${status ? 'text-green' : 'text-ash'}`}
                  aria-hidden
                />
                {name}
              </li>
            ))}
          </ul>
          {action && (
            <TextButton hasArrow className="mt-10 ml-auto text-slate flex!" onClick={() => openActionLink(action)}>
              服务说明
            </TextButton>
          )}
        </div>
      )}
    </Section>
  )
}
