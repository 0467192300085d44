import { reaction } from 'mobx'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { appEvents, type Changes } from '~/api/road/events'
import { foreground } from '~/device/foreground'
import { useLayer } from '~/navigation/LayersView'
import { type Layer, layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'

interface News {
  /** Changes by kind, each with the numbers of all that have changed. */
  changes?: { [Kind in keyof Changes]?: (numbers: string[]) => unknown }
  /** The user has come back to the app, or a dead line to the user: anything may have changed, so single changes aren't told then. */
  returned?: () => unknown
  /** `returned` is also called when the user comes back from a page that lay over this one. */
  countsPages?: boolean
}

const returns = () => foreground.returns + connection.recoveries

/** The user looks at the layer, and the app works on nothing. */
const isAtRest = (layer?: Layer) => (!layer || layers.top === layer) && layers.mayLeave()

/**
 * Tells the page that calls it what is new, once that page is at rest. So nobody sees a page read again what a sheet over it is just
 * paying for, or what the user is just ending.
 */
export function useNews({ changes = {}, returned, countsPages }: News) {
  const layer = useLayer()
  const [unheard] = useState(() =>
    (Object.keys(changes) as (keyof Changes)[]).map((kind) => ({ kind, read: appEvents.follow(kind) })),
  )
  const known = useRef(returns())
  const wasCovered = useRef(false)
  const look = useEffectEvent(() => {
    if (!isAtRest(layer)) return
    const changed = unheard.map(({ kind, read }) => ({ kind, numbers: read() }))
    const isBack = known.current !== returns() || (countsPages && wasCovered.current)
    known.current = returns()
    wasCovered.current = false
    if (returned && isBack) returned()
    else for (const { kind, numbers } of changed) if (numbers) changes[kind]?.(numbers)
  })
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    // Looks a moment later: a page that has just ended something closes as soon as the app comes to rest.
    const lookSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(look)
    }
    lookSoon()
    const ends = [
      ...unheard.map(({ kind }) => appEvents.subscribe(kind, lookSoon)),
      reaction(() => [isAtRest(layer), returns()].join(), lookSoon),
    ]
    return () => {
      wasCovered.current = true
      clearTimeout(timer)
      for (const end of ends) end()
    }
  }, [layer, unheard])
}
