const dragThreshold = 5

/**
 * Whether a press selects text instead of dragging: in a field, or with the mouse on selectable text. Fingers select by a long
 * press.
 */
export function startsSelection({ pointerType, target }: PointerEvent) {
  const element = target as Element
  if (element.closest('input, textarea')) return true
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
    if (press.pointerType !== 'mouse' || press.button || startsSelection(press)) return
    const ending = new AbortController()
    const { signal } = ending
    for (const event of ['pointerup', 'pointercancel']) addEventListener(event, () => ending.abort(), { signal })
    // Otherwise the mouse would select the text that it passes.
    addEventListener('selectstart', (event) => event.preventDefault(), { signal })
    const draggable = draggableAround(press.target)
    if (draggable) drag(draggable, press, signal)
  })
}

type Draggable = NonNullable<ReturnType<typeof draggableAround>>

/** Scrolls the box with the mouse until `released` is aborted. */
function drag({ box, edge, axis }: Draggable, press: PointerEvent, released: AbortSignal) {
  const start = box[edge]
  const follow = (event: PointerEvent) => {
    const distance = event[axis] - press[axis]
    if (!box.hasPointerCapture(event.pointerId)) {
      if (Math.abs(distance) < dragThreshold) return
      box.setPointerCapture(event.pointerId)
      box.style.scrollSnapType = 'none'
    }
    box[edge] = start - distance
  }
  box.addEventListener('pointermove', follow, { signal: released })
  released.addEventListener('abort', () => {
    box.style.scrollSnapType = ''
  })
}
