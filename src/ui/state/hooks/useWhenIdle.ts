import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import { appEvents } from '~/api/client/events'
import { useLayer } from '~/navigation/LayersView'
import { type Layer, layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'

const isAtRest = (layer?: Layer) => (!layer || layers.top === layer) && layers.mayLeave() && connection.isReachable

/**
 * Calls `act` whenever a page becomes idle, and after events while it is. So a page doesn't reload while the user pays for its
 * order in a sheet above it, or while the app is cancelling that order.
 */
export function useWhenIdle(act: () => unknown) {
  const layer = useLayer()
  const actIfAtRest = useEffectEvent(() => isAtRest(layer) && act())
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    // Waits a moment, since a page whose order was just cancelled may close as soon as it is idle.
    const actSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(actIfAtRest)
    }
    const stop = reaction(() => `${isAtRest(layer)} ${appEvents.count}`, actSoon, { fireImmediately: true })
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [layer])
}
