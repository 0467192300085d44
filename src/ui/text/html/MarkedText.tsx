import { type ComponentProps, lazy, Suspense } from 'react'
import { importWithRetry } from '~/stores/config/connection'
import type { HtmlContentView } from './HtmlContentView'

const View = lazy(async () => ({ default: (await importWithRetry(() => import('./HtmlContentView'))).HtmlContentView }))

/**
 * Renders a text from the back end that may contain HTML, though it rarely does. The code for HTML is only loaded when needed.
 * Until then, the text appears without its tags.
 */
export const MarkedText = (props: ComponentProps<typeof HtmlContentView>) => {
  const { html = '', className = '' } = props
  if (!/[<&]/.test(html)) return <div className={className}>{html}</div>
  return (
    <Suspense fallback={<div className={className}>{plainText(html)}</div>}>
      <View {...props} />
    </Suspense>
  )
}

/** Tags that begin a new line become a space. */
const plainText = (html: string) => html.replace(/<\/?(?:br|p|div|li|h\d)\b[^>]*>|&\w+;/gi, ' ').replace(/<[^>]*>/g, '')
