import { reaction } from 'mobx'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { appEvents, type Changes } from '~/api/road/events'
import { foreground } from '~/device/foreground'
import { useLayer } from '~/navigation/LayersView'
import { type Layer, layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'

interface News {
  /** What to do when something has changed, by its kind. Each function gets the numbers of all that have changed. */
  changes?: { [Kind in keyof Changes]?: (numbers: string[]) => unknown }
  /** Called when the user is back in the app, or the network is. Anything may have changed then, so `changes` isn't called as well. */
  returned?: () => unknown
  /** `returned` is also called when the user comes back from a page that lay over this one. */
  countsPages?: boolean
  /** What the page shows. If it was asked for since the network is back, `returned` isn't called because of that. */
  shown?: { isSinceReturn?: boolean }
}

/** Whether the user looks at a page or sheet, and the app isn't working on anything. */
const isAtRest = (layer?: Layer) => (!layer || layers.top === layer) && layers.mayLeave()

/**
 * Tells a page what has changed, once the page is at rest. So the page isn't read again while the user pays for its order in a sheet above
 * it, or while the app is just cancelling that order.
 */
export function useNews({ changes = {}, returned, countsPages, shown }: News) {
  const layer = useLayer()
  const [unheard] = useState(() =>
    (Object.keys(changes) as (keyof Changes)[]).map((kind) => ({ kind, read: appEvents.follow(kind) })),
  )
  const known = useRef({ visits: foreground.returns, recoveries: connection.recoveries })
  const wasCovered = useRef(false)
  const look = useEffectEvent(() => {
    if (!isAtRest(layer)) return
    const changed = unheard.map(({ kind, read }) => ({ kind, numbers: read() }))
    const { visits, recoveries } = known.current
    const isOnlineAgain = recoveries !== connection.recoveries && !shown?.isSinceReturn
    const isBack = visits !== foreground.returns || isOnlineAgain || (countsPages && wasCovered.current)
    known.current = { visits: foreground.returns, recoveries: connection.recoveries }
    wasCovered.current = false
    if (returned && isBack) returned()
    else for (const { kind, numbers } of changed) if (numbers) changes[kind]?.(numbers)
  })
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    // Waits a moment, since a page whose order has just been cancelled may close as soon as the app comes to rest.
    const lookSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(look)
    }
    lookSoon()
    const ends = [
      ...unheard.map(({ kind }) => appEvents.subscribe(kind, lookSoon)),
      reaction(() => [isAtRest(layer), foreground.returns, connection.recoveries].join(), lookSoon),
    ]
    return () => {
      wasCovered.current = true
      clearTimeout(timer)
      for (const end of ends) end()
    }
  }, [layer, unheard])
}
