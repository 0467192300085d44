import { type ComponentProps, lazy, Suspense } from 'react'
import { arrivalOf } from '~/stores/config/connection'
import type { HtmlContentView } from './HtmlContentView'

const View = lazy(async () => ({ default: (await arrivalOf(() => import('./HtmlContentView'))).HtmlContentView }))

/**
 * Words from the back end that are plain most of the time, and HTML now and then. What draws HTML comes when it is needed; until it is
 * there, the bare words stand in.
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

/** What stands on lines of its own stays apart; a word in bold keeps its place in the sentence. */
const bare = (html: string) => html.replace(/<\/?(?:br|p|div|li|h\d)\b[^>]*>|&\w+;/gi, ' ').replace(/<[^>]*>/g, '')
