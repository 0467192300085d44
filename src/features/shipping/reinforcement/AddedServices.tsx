import type { AttachedService, ShippingService } from '~/api/shipping/line'
import { Choice } from '~/ui/input/choices/Choice'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface AddedServicesProps {
  option: ShippingService
  /** The chosen types of this option. */
  chosen: string[]
  /** Describes only the first chosen service. */
  isBrief: boolean
  onTap: (added: AttachedService) => unknown
}

export const AddedServices = ({ option, chosen, isBrief, onTap }: AddedServicesProps) => {
  const services = option.attach_service
  const [only] = services
  if (!only) return null
  if (services.length === 1)
    return (
      <Tappable className="mt-12 flex gap-10 border-line border-t pt-12 text-14 tapped:opacity-60" onClick={() => onTap(only)}>
        <ChoiceMark isChosen={chosen.includes(only.type)} isFixed={only.readonly} />
        <span className="min-w-0 flex-1 leading-20">
          <TappableLabel isTappable pressed={chosen.includes(only.type)}>
            {only.title}
          </TappableLabel>
          <small className="block text-12 text-slate leading-17">{only.desc}</small>
        </span>
        <span className="tabular-nums">{only.price_text}</span>
      </Tappable>
    )
  return (
    <>
      <div className="mt-12 grid grid-cols-2 gap-8">
        {services.map((service) => (
          <Choice
            key={service.type}
            chosen={chosen.includes(service.type)}
            unavailable={service.readonly && '不可更改'}
            onClick={() => onTap(service)}
            className="min-h-54 min-w-0 px-9 py-6 leading-18"
          >
            {service.title}
            <small className="block font-normal text-12 text-slate tabular-nums">{service.price_text}</small>
          </Choice>
        ))}
      </div>
      {services
        .filter(({ type }) => chosen.includes(type))
        .slice(0, isBrief ? 1 : undefined)
        .map(({ type, icon, content, desc }) => (
          <div key={type} className="mt-8 flex items-center gap-10 text-13 leading-18">
            <RetryNetworkImage
              imageUrl={(!isBrief && icon) || option.icon}
              className="size-36 shrink-0 rounded-9 bg-mist object-contain p-5"
            />
            <span className="min-w-0">
              {content}
              <small className="block text-12 text-slate leading-17">{desc}</small>
            </span>
          </div>
        ))}
    </>
  )
}
