import type { ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'

interface StateAction {
  text: string
  act: () => unknown
}

/** The way out of an empty list. */
export const goShopping: StateAction = { text: '去逛逛', act: () => openActionLink('vo://mall/main') }

interface EmptyStateViewProps {
  /** An asset's name, such as `assets/error/error_empty_cart.png`. */
  picture?: string
  /** Without a picture, a face on the first line stands in for it: `（。・＿・。）\n暂无晒单`. */
  text?: string
  /** A second, quieter text. */
  hint?: string
  action?: StateAction
  /** What else belongs under the texts. */
  children?: ReactNode
  /** The space around; a little more below than above when left out. */
  className?: string
}

/** Says in the middle of the room it is given that there is nothing here, and where to go instead. */
export function EmptyStateView({ picture, text, hint, action, children, className = 'pb-100' }: EmptyStateViewProps) {
  const lines = text?.split('\n') ?? []
  const face = !picture && lines.length > 1 ? lines.shift() : undefined
  return (
    <div
      className={`flex h-full min-h-fit w-full grow flex-col items-center justify-center wrap-anywhere px-30 text-center text-16 ${className}`}
    >
      {picture && <Art name={picture} className="mb-12 size-150" />}
      {face && <p className="mb-12 whitespace-pre text-20 text-ash">{face}</p>}
      {text && <p className="whitespace-pre-line text-14 text-slate leading-21">{lines.join('\n')}</p>}
      {hint && <p className="mt-6 text-12 text-ash leading-18">{hint}</p>}
      {action && (
        <Button className="mt-24 min-w-172" onClick={action.act}>
          {action.text}
        </Button>
      )}
      {children}
    </div>
  )
}

export const EmptyAddressView = () => <EmptyStateView picture="assets/error/error_empty_address.png" text="emmm…还没有地址哦~" />

export const EmptySearchResultView = () => <EmptyStateView picture="assets/error/error_apply_goods.png" text="没有找到相关商品" />
