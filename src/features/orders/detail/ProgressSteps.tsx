import { Check } from 'lucide-react'
import { type Order, stepStatus } from '~/api/orders/order'
import { orderStatus, orderStepTitles } from '~/api/orders/status'
import { placePicture } from '../parts/placePicture'
import { statusInfoOf } from '../statusInfo'

const { toCome, done, now } = stepStatus

export function stepsOf(order: Order) {
  const customsSteps = order.sunshine_customs?.logistics_tips?.list ?? []
  if (customsSteps.length) return customsSteps
  const currentStep = statusInfoOf(order)?.step
  return currentStep === undefined
    ? []
    : orderStepTitles.map((title, index) => ({
        title,
        status: index < currentStep ? done : index === currentStep ? now : toCome,
      }))
}

/** A parcel that was delivered but isn't confirmed yet still has the status of its flight, so its last step decides. */
export function presentPicture(order: Order) {
  const { status = toCome } = stepsOf(order).at(-1) ?? {}
  return placePicture(status === toCome ? order : { order_status: orderStatus.received })
}

export const ProgressSteps = ({ order }: { order: Order }) => {
  const steps = stepsOf(order)
  const isHome = steps.every(({ status }) => status === done)
  const present = isHome ? steps.length - 1 : steps.findIndex(({ status }) => status === now)
  const picture = presentPicture(order)
  return (
    <ol className="-mx-9 mt-12 flex empty:hidden">
      {steps.map(({ title, status }, index) => (
        <li
          key={title}
          aria-current={index === present && 'step'}
          // The text stops growing when three characters just fit side by side on a narrow phone.
          className="group relative min-w-0 flex-1 px-3 text-balance text-center text-[length:min(var(--text-12),4.6vw)] text-slate leading-16 aria-[current=step]:font-semibold aria-[current=step]:text-ink"
        >
          <i
            className={`absolute top-19 right-1/2 w-full border-t-2 group-first:hidden ${status === toCome ? 'border-black/20 border-dotted' : 'border-ink'}`}
          />
          <span className="relative z-1 mb-4 grid h-40 place-items-center">
            {index === present && picture ? (
              <img src={picture} alt="" className="size-40 rounded-full bg-white p-6 shadow-soft" />
            ) : status === done ? (
              <i className="grid size-20 place-items-center rounded-full bg-ink text-white">
                <Check size={12} strokeWidth={3} />
              </i>
            ) : (
              <i className="size-10 rounded-full border-2 border-rim bg-white" />
            )}
          </span>
          <span>{title}</span>
        </li>
      ))}
    </ol>
  )
}
