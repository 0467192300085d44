import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { Button } from '~/ui/input/Button'
import type { SearchInputHolder } from '~/ui/search/SearchInputHolder'

export interface StateAction {
  text: string
  act: () => unknown
  busy?: boolean
}

export const goShopping: StateAction = { text: '去逛逛', act: () => openActionLink('vo://mall/main') }

interface EmptyStateViewProps {
  /** `src/ui/art/tables/error.tsx` has one for each kind of list. */
  picture?: ArtName
  /** Covers the drawing, which is 240 by 160 pixels. */
  overlay?: ReactNode
  /** One plain sentence. There may be a face on the line above it: `（。・＿・。）\n暂无晒单`. */
  text?: string
  /** For failures: screen readers say the text at once, and each time that this turns `true` again. */
  isAlert?: boolean
  hint?: string
  action?: StateAction
  children?: ReactNode
  /** Technical details for the service's staff, in small letters at the bottom of the page. */
  detail?: ReactNode
  className?: string
}

export function EmptyStateView({
  picture = 'nothing',
  overlay,
  text,
  isAlert = false,
  hint,
  action,
  children,
  detail,
  className = '',
}: EmptyStateViewProps) {
  const lines = text?.split('\n') ?? []
  const face = lines.length > 1 ? lines.shift() : undefined
  return (
    <section
      className={`flex w-full shrink-0 grow flex-col items-center overflow-x-clip wrap-anywhere px-15 text-center before:flex-2 ${className}`}
    >
      <div className="relative mt-15 h-160 w-240 shrink-0">
        <Art name={picture} className="size-full overflow-visible" />
        {overlay}
      </div>
      {face && <p className="mt-12 -mb-6 whitespace-pre text-15 text-slate">{face}</p>}
      {text && (
        <div key={String(isAlert)} role={isAlert ? 'alert' : undefined}>
          <h2 className="mt-15 max-w-300 text-balance whitespace-pre-line font-semibold text-16 leading-24">
            {lines.join('\n')}
          </h2>
        </div>
      )}
      {hint && <p className="mt-6 max-w-300 text-balance whitespace-pre-line text-13 text-slate leading-20">{hint}</p>}
      {action && (
        <Button className="mt-18 min-w-172" onClick={action.act} busy={action.busy}>
          {action.text}
        </Button>
      )}
      {children}
      <div className="flex flex-3 flex-col justify-end pt-24 pb-15 text-12 text-slate leading-18">{detail}</div>
    </section>
  )
}

export const EmptyAddressView = () => <EmptyStateView picture="error_empty_address" text="emmm…还没有地址哦~" />

interface EmptySearchResultProps {
  of: { input: SearchInputHolder; search: (words: string) => unknown }
  text?: string
}

export const EmptySearchResultView = observer(function EmptySearchResultView({
  of: { input, search },
  text = '没有找到相关商品',
}: EmptySearchResultProps) {
  const showAll = () => {
    input.setText('')
    search('')
  }
  return (
    <EmptyStateView
      picture="error_apply_goods"
      text={text}
      action={input.hasText ? { text: '查看全部商品', act: showAll } : undefined}
    />
  )
})
