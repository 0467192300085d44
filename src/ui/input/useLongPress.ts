import { type MouseEvent, type PointerEvent, useRef } from 'react'

const holdTime = 450
const stillness = 10

/**
 * For an element that answers to a finger held on it, a right click and the menu key. A tap does what it always did, and so does
 * a slow one that `onLongPress` answers with `false`.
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
      if (Math.hypot(clientX - press.current.x, clientY - press.current.y) > stillness) end()
    },
    onPointerUp: end,
    onPointerCancel: end,
    onPointerLeave: end,
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault()
      end()
      onLongPress()
    },
    /** The tap that lifting the finger would make. */
    onClickCapture: (event: MouseEvent) => {
      if (!press.current.wasLong) return
      press.current.wasLong = false
      event.preventDefault()
      event.stopPropagation()
    },
  }
}
