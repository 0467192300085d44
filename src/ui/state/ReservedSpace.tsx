import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef } from 'react'
import { jsonToInt, jsonToObject } from '~/api/client/read'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

const heights = new StoredUserValue('kept_rooms', (json) => jsonToObject(json) ?? {})

/** For `usual`: the height of a banner that is as wide as the page, as the back end sends them for the user's own pages. */
export const bannerHeight = '27cqw'

interface ReservedSpaceProps {
  /** The name under which the phone remembers the height of this room. */
  name: string
  /** Whether the app still waits to know if there is something to show. */
  isLoading: boolean
  /** The height to keep free at the first visit: that of the content which most users get. */
  usual?: string
  /** Keeps the room at the first visit where its height depends on words: that content in `Skeleton`. */
  skeleton?: ReactNode
  /** The content, or nothing if there is none. */
  children: ReactNode
}

/**
 * Keeps room for something that may be about to come, such as an advert. It is as high as at the last visit, so that
 * the content below doesn't move.
 */
export const ReservedSpace = observer(function ReservedSpace({
  name,
  isLoading: isComing,
  usual = '0',
  skeleton,
  children,
}: ReservedSpaceProps) {
  const room = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const { current } = room
    if (isComing || !current) return
    const keep = () => {
      const { offsetHeight } = current
      // An element on a hidden page has no height, so nothing is remembered then.
      if (current.getClientRects().length && heights.value[name] !== offsetHeight)
        heights.set({ ...heights.value, [name]: offsetHeight })
    }
    const sizes = new ResizeObserver(keep)
    sizes.observe(current)
    return () => sizes.disconnect()
  }, [isComing, name])
  const known = heights.value[name]
  if (isComing && known === undefined && skeleton) return skeleton
  const height = known === undefined ? usual : jsonToInt(known)
  return (
    <div ref={room} className="flex shrink-0 flex-col" style={isComing ? { height } : undefined}>
      {isComing ? <i className="comes-late mx-15 mt-8 flex-1 rounded-12 bg-ink/3" /> : children}
    </div>
  )
})
