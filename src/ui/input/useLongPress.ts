import { type MouseEvent, type PointerEvent, useRef } from 'react'

const holdTime = 450
const stillness = 10

/**
 * Calls `onLongPress` when a finger rests on an element, on a right click, and for the menu key. Short taps work as always, and so do long
 * ones for which `onLongPress` answers `false`.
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
    /** Swallows the click that follows a long press when the finger is lifted. */
    onClickCapture: (event: MouseEvent) => {
      if (!press.current.wasLong) return
      press.current.wasLong = false
      event.preventDefault()
      event.stopPropagation()
    },
  }
}
