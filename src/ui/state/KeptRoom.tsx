import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef } from 'react'
import { jsonToInt, jsonToObject } from '~/api/road/read'
import { UserValue } from '~/stores/kept/UserValue'

const heights = new UserValue('kept_rooms', (json) => jsonToObject(json) ?? {})

interface KeptRoomProps {
  /** Tells the rooms apart on the phone. */
  name: string
  /** Whether there is something to draw isn't known yet. */
  isComing: boolean
  /** How high it is for most, to begin with. */
  usual?: number
  /** Nothing where there is nothing to say. */
  children: ReactNode
}

/** Leaves room for what may be about to come, as high as it was at the last visit, so that nothing below is pushed away by it. */
export const KeptRoom = observer(function KeptRoom({ name, isComing, usual = 0, children }: KeptRoomProps) {
  const room = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const { current } = room
    if (isComing || !current) return
    const keep = () => {
      const { offsetHeight } = current
      // A hidden page has no height.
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
