const dragThreshold = 5

function stripAround(target: EventTarget | null) {
  for (let box = target as HTMLElement | null; box; box = box.parentElement) {
    if (box.scrollWidth > box.clientWidth && /auto|scroll/.test(getComputedStyle(box).overflowX)) return box
  }
}

export function dragStripsWithMouse() {
  addEventListener('pointerdown', ({ target, clientX, pointerType, button }) => {
    const strip = pointerType === 'mouse' && !button && stripAround(target)
    if (!strip) return
    const start = strip.scrollLeft
    const ending = new AbortController()
    const { signal } = ending
    const follow = (event: PointerEvent) => {
      const way = event.clientX - clientX
      if (!strip.hasPointerCapture(event.pointerId)) {
        if (Math.abs(way) < dragThreshold) return
        strip.setPointerCapture(event.pointerId)
        strip.style.scrollSnapType = 'none'
      }
      strip.scrollLeft = start - way
    }
    const end = () => {
      strip.style.scrollSnapType = ''
      ending.abort()
    }
    strip.addEventListener('pointermove', follow, { signal })
    addEventListener('pointerup', end, { signal })
    addEventListener('pointercancel', end, { signal })
  })
}
