import { type ComponentProps, useCallback, useId } from 'react'
import { idle } from '~/device/idle'

/** Names the page. Screen readers say the name when the page opens, so a page without a visible heading has this as `sr-only`. */
export function PageHeading({ children, ...rest }: ComponentProps<'h1'>) {
  const id = useId()
  const namePage = useCallback(
    (heading: HTMLElement | null) => {
      const page = heading?.closest<HTMLElement>('.page')
      page?.setAttribute('aria-labelledby', id)
      if (page && page === document.activeElement) void focusAgain(page)
      return () => {
        if (page?.getAttribute('aria-labelledby') === id) page.removeAttribute('aria-labelledby')
      }
    },
    [id],
  )
  return (
    <h1 {...rest} id={id} ref={namePage}>
      {children}
    </h1>
  )
}

/** A screen reader says a page's name when the page gets the focus. If the name comes later, the page needs the focus again. */
async function focusAgain(page: HTMLElement) {
  await idle()
  if (page !== document.activeElement) return
  page.blur()
  page.focus({ preventScroll: true })
}
