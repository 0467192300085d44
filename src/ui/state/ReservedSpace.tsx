import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef } from 'react'
import { jsonToInt, jsonToObject } from '~/api/client/read'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

const heights = new StoredUserValue('kept_rooms', (json) => jsonToObject(json) ?? {})

/** For `defaultHeight`: the height of a typical full-width banner on the user's own pages. */
export const bannerHeight = '27cqw'

interface ReservedSpaceProps {
  /** The name under which the phone stores the height. */
  name: string
  isLoading: boolean
  /** The height at the first visit, which fits the most common content. */
  defaultHeight?: string
  /** Reserves the space at the first visit if the height depends on texts: that content in a `Skeleton`. */
  skeleton?: ReactNode
  /** Empty if there is nothing to show. */
  children: ReactNode
}

/** As high as at the last visit, so that the content below doesn't move. */
export const ReservedSpace = observer(function ReservedSpace({
  name,
  isLoading,
  defaultHeight = '0',
  skeleton,
  children,
}: ReservedSpaceProps) {
  const space = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const { current } = space
    if (isLoading || !current) return
    const storeHeight = () => {
      const { offsetHeight } = current
      // An element on a hidden page has no height, which mustn't be stored.
      if (current.getClientRects().length && heights.value[name] !== offsetHeight)
        heights.set({ ...heights.value, [name]: offsetHeight })
    }
    const sizes = new ResizeObserver(storeHeight)
    sizes.observe(current)
    return () => sizes.disconnect()
  }, [isLoading, name])
  const storedHeight = heights.value[name]
  if (isLoading && storedHeight === undefined && skeleton) return skeleton
  const height = storedHeight === undefined ? defaultHeight : jsonToInt(storedHeight)
  return (
    <div ref={space} className="flex shrink-0 flex-col" style={isLoading ? { height } : undefined}>
      {isLoading ? <i className="comes-late mx-15 mt-8 flex-1 rounded-12 bg-ink/3" /> : children}
    </div>
  )
})
