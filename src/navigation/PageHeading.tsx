import { type ComponentProps, useCallback, useId } from 'react'

/** Says which page one is on. Whoever doesn't see the page hears it when it opens, so one that draws no heading has this as `sr-only`. */
export function PageHeading({ children, ...rest }: ComponentProps<'h1'>) {
  const id = useId()
  const namePage = useCallback(
    (heading: HTMLElement | null) => {
      const page = heading?.closest('.page')
      page?.setAttribute('aria-labelledby', id)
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
