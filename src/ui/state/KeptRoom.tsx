import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef } from 'react'
import { jsonToInt, jsonToObject } from '~/api/road/read'
import { UserValue } from '~/stores/kept/UserValue'

const heights = new UserValue('kept_rooms', (json) => jsonToObject(json) ?? {})

interface KeptRoomProps {
  /** The name under which the phone remembers the height of this room. */
  name: string
  /** Whether the app still waits to know if there is something to show. */
  isComing: boolean
  /** The height to keep free at the first visit: that of the content which most users get. */
  usual?: number
  /** The content, or nothing if there is none. */
  children: ReactNode
}

/**
 * Keeps room for something that may be about to come, such as an advert. It is as high as at the last visit, so that
 * the content below doesn't move.
 */
export const KeptRoom = observer(function KeptRoom({ name, isComing, usual = 0, children }: KeptRoomProps) {
  const room = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const { current } = room
    if (isComing || !current) return
    const keep = () => {
      const { offsetHeight } = current
      // An element on a hidden page has no height, so nothing is remembered then.
      if (current.getClientRects().length && heights.value[name] !== offsetHeight)
        heights.keep({ ...heights.value, [name]: offsetHeight })
    }
    const sizes = new ResizeObserver(keep)
    sizes.observe(current)
    return () => sizes.disconnect()
  }, [isComing, name])
  const height = isComing ? jsonToInt(heights.value[name] ?? usual) : undefined
  return (
    <div ref={room} className="flex shrink-0 flex-col" style={{ height }}>
      {isComing ? <i className="comes-late mx-15 mt-8 flex-1 rounded-12 bg-ink/3" /> : children}
    </div>
  )
})
