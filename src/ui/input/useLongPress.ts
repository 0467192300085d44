import { type MouseEvent, type PointerEvent, useRef } from 'react'

const holdTime = 450
const maxMovement = 10

/**
 * Calls `onLongPress` on a long press, a right click or the menu key. If it returns `false`, the press works as usual, and the
 * browser shows its own menu.
 */
export function useLongPress(onLongPress: (isRightClick: boolean) => boolean, enabled = true) {
  const press = useRef({
    x: 0,
    y: 0,
    isRight: false,
    wasLong: false,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  })
  if (!enabled) return {}
  const end = () => clearTimeout(press.current.timer)
  const hold = () => {
    press.current.wasLong = onLongPress(false)
  }
  return {
    onPointerDown: ({ clientX: x, clientY: y, button }: PointerEvent) => {
      end()
      const isRight = button === 2
      press.current = { x, y, isRight, wasLong: false, timer: isRight ? undefined : setTimeout(hold, holdTime) }
    },
    onPointerMove: ({ clientX, clientY }: PointerEvent) => {
      if (Math.hypot(clientX - press.current.x, clientY - press.current.y) > maxMovement) end()
    },
    onPointerUp: end,
    onPointerCancel: end,
    onPointerLeave: end,
    onContextMenu: (event: MouseEvent) => {
      end()
      if (press.current.wasLong || onLongPress(press.current.isRight)) event.preventDefault()
    },
    onClickCapture: (event: MouseEvent) => {
      if (!press.current.wasLong) return
      press.current.wasLong = false
      event.preventDefault()
      event.stopPropagation()
    },
  }
}
