import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import { appEvents } from '~/api/client/events'
import { useLayer } from '~/navigation/LayersView'
import { type Layer, layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'

/** Whether the user looks at a page or sheet, the app isn't working on anything, and the back end can be reached. */
const isAtRest = (layer?: Layer) => (!layer || layers.top === layer) && layers.mayLeave() && connection.isReachable

/**
 * Calls `look` whenever a page comes to rest, and when something happens while it is. So the page isn't read again while the user pays for
 * its order in a sheet above it, or while the app is just cancelling that order.
 */
export function useWhenIdle(look: () => unknown) {
  const layer = useLayer()
  const lookIfAtRest = useEffectEvent(() => isAtRest(layer) && look())
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    // Waits a moment, since a page whose order has just been cancelled may close as soon as the app comes to rest.
    const lookSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(lookIfAtRest)
    }
    const stop = reaction(() => `${isAtRest(layer)} ${appEvents.count}`, lookSoon, { fireImmediately: true })
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [layer])
}
