import type { PointerEvent, SVGProps } from 'react'

interface Pen {
  start: (x: number, y: number) => void
  goTo: (x: number, y: number) => void
}

/** An SVG on which a finger can draw. The pen receives points in the SVG's own coordinates. */
export const PenPaper = ({ pen, className, ...props }: SVGProps<SVGSVGElement> & { pen: Pen }) => (
  <svg
    ref={leaveTouchesToPen}
    className={`size-full touch-none fill-none ${className}`}
    strokeLinecap="round"
    strokeLinejoin="round"
    role="img"
    {...handlersOf(pen)}
    {...props}
  />
)

/** Otherwise the browser ignores a tap on a button soon after a stroke. React can't do this, since it only listens passively. */
const leaveTouchesToPen = (paper: SVGSVGElement | null) =>
  paper?.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false })

const handlersOf = ({ start, goTo }: Pen) => ({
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
