import type { PointerEvent } from 'react'

interface Pen {
  start: (x: number, y: number) => void
  goTo: (x: number, y: number) => void
}

/** Lets a finger draw on an SVG: `<svg {...penHandlers(pen)}>`. The pen receives points in the SVG's own coordinates. */
export const penHandlers = ({ start, goTo }: Pen) => ({
  onPointerDown: (event: PointerEvent<SVGSVGElement>) => {
    if (!event.isPrimary) return
    event.currentTarget.setPointerCapture(event.pointerId)
    start(...placeIn(event.currentTarget, event))
  },
  onPointerMove: (event: PointerEvent<SVGSVGElement>) => {
    if (!event.isPrimary || !event.currentTarget.hasPointerCapture(event.pointerId)) return
    // Browsers report a movement once per frame. Most of them also report the steps in between, which make the line smoother.
    const steps = event.nativeEvent.getCoalescedEvents?.() ?? []
    for (const step of steps.length ? steps : [event]) goTo(...placeIn(event.currentTarget, step))
  },
})

function placeIn(drawing: SVGSVGElement, { clientX, clientY }: { clientX: number; clientY: number }): [number, number] {
  const { x, y } = new DOMPoint(clientX, clientY).matrixTransform(drawing.getScreenCTM()?.inverse())
  return [x, y]
}
