import { type MouseEvent, type PointerEvent, useRef } from 'react'

const holdTime = 450
const maxMovement = 10

/**
 * Calls `onLongPress` on a long press, a right click or the menu key. Short taps work as usual, and so do long presses for which
 * `onLongPress` returns `false`.
 */
export function useLongPress(onLongPress: () => boolean, enabled = true) {
  const press = useRef({ x: 0, y: 0, wasLong: false, timer: undefined as ReturnType<typeof setTimeout> | undefined })
  if (!enabled) return {}
  const end = () => clearTimeout(press.current.timer)
  const hold = () => {
    press.current.wasLong = onLongPress()
  }
  return {
    onPointerDown: ({ clientX: x, clientY: y }: PointerEvent) => {
      end()
      press.current = { x, y, wasLong: false, timer: setTimeout(hold, holdTime) }
    },
    onPointerMove: ({ clientX, clientY }: PointerEvent) => {
      if (Math.hypot(clientX - press.current.x, clientY - press.current.y) > maxMovement) end()
    },
    onPointerUp: end,
    onPointerCancel: end,
    onPointerLeave: end,
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault()
      end()
      onLongPress()
    },
    onClickCapture: (event: MouseEvent) => {
      if (!press.current.wasLong) return
      press.current.wasLong = false
      event.preventDefault()
      event.stopPropagation()
    },
  }
}
