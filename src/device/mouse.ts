const dragThreshold = 5

/** Whether a press of the mouse begins to select text, instead of dragging what is there. Fingers select by a long press. */
export function startsSelection({ pointerType, target }: PointerEvent) {
  const element = target as Element
  if (pointerType !== 'mouse' || element.closest('button:not([data-tappable-label])')) return false
  const hasText = [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE)
  return hasText && getComputedStyle(element).userSelect !== 'none'
}

/** The strip or picker that the mouse would drag. Pages scroll by the mouse wheel. */
function draggableAround(target: EventTarget | null) {
  for (let box = target as HTMLElement | null; box; box = box.parentElement) {
    const { overflowX, overflowY, userSelect } = getComputedStyle(box)
    if (box.scrollWidth > box.clientWidth && /auto|scroll/.test(overflowX))
      return { box, edge: 'scrollLeft', axis: 'clientX' } as const
    if (box.scrollHeight > box.clientHeight && overflowY === 'auto' && userSelect === 'none')
      return { box, edge: 'scrollTop', axis: 'clientY' } as const
  }
}

export function dragWithMouse() {
  addEventListener('pointerdown', (press) => {
    const draggable = press.pointerType === 'mouse' && !press.button && !startsSelection(press) && draggableAround(press.target)
    if (!draggable) return
    const { box, edge, axis } = draggable
    const start = box[edge]
    const ending = new AbortController()
    const { signal } = ending
    const follow = (event: PointerEvent) => {
      const way = event[axis] - press[axis]
      if (!box.hasPointerCapture(event.pointerId)) {
        if (Math.abs(way) < dragThreshold) return
        box.setPointerCapture(event.pointerId)
        box.style.scrollSnapType = 'none'
      }
      box[edge] = start - way
    }
    const end = () => {
      box.style.scrollSnapType = ''
      ending.abort()
    }
    box.addEventListener('pointermove', follow, { signal })
    addEventListener('pointerup', end, { signal })
    addEventListener('pointercancel', end, { signal })
  })
}
