import { type ComponentProps, lazy, Suspense } from 'react'
import { importWithRetry } from '~/stores/config/connection'
import type { HtmlContentView } from './HtmlContentView'

const View = lazy(async () => ({ default: (await importWithRetry(() => import('./HtmlContentView'))).HtmlContentView }))

/**
 * Draws a text of the back end that may hold HTML, though it rarely does. The code that draws HTML is only loaded when it is needed. Until
 * it is there, the text shows without its tags.
 */
export const MarkedText = (props: ComponentProps<typeof HtmlContentView>) => {
  const { html = '', className = '' } = props
  if (!/[<&]/.test(html)) return <div className={className}>{html}</div>
  return (
    <Suspense fallback={<div className={className}>{bare(html)}</div>}>
      <View {...props} />
    </Suspense>
  )
}

/**
 * Removes the tags of an HTML text. A space takes the place of those that begin a new line; bold words keep their place in the sentence.
 */
const bare = (html: string) => html.replace(/<\/?(?:br|p|div|li|h\d)\b[^>]*>|&\w+;/gi, ' ').replace(/<[^>]*>/g, '')
