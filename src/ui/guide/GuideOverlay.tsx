import { Dialog } from '@base-ui/react/dialog'
import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useId, useRef, useState } from 'react'
import { isRendered } from '~/device/isRendered'
import { Layer, layers } from '~/navigation/layers'
import { GuideNotes } from './GuideNotes'
import type { Guide } from './guides'
import { type Box, holesOf, notesFor } from './holes'
import { Spotlight } from './Spotlight'
import type { GuideTarget } from './useGuides'

/** Resolves when a tap, a swipe, a key or the back button closes it. */
export const openGuide = (guide: Guide, targets: GuideTarget[]) =>
  new Promise<void>((resolve) => {
    const layer = new Layer(
      'dialog',
      () => {},
      () => <GuideOverlay layer={layer} guide={guide} targets={targets} />,
    )
    layer.onClosed(resolve)
    layers.push(layer)
  })

interface GuideOverlayProps {
  layer: Layer
  guide: Guide
  targets: GuideTarget[]
}

const GuideOverlay = observer(function GuideOverlay({ layer, ...rest }: GuideOverlayProps) {
  const [container, setContainer] = useState<HTMLElement | null>(null)
  const id = useId()
  return (
    <div ref={setContainer}>
      <Dialog.Root
        open={container !== null && layer.phase !== 'leaving'}
        onOpenChange={(open) => open || layers.back()}
        onOpenChangeComplete={(open) => (open ? layer.markOpen() : layer.phase === 'leaving' && layers.remove(layer))}
      >
        <Dialog.Portal container={container}>
          <Dialog.Popup
            className="absolute inset-0 overflow-hidden outline-none transition-opacity duration-200 data-ending-style:opacity-0 data-starting-style:opacity-0"
            aria-label="新手引导"
            aria-describedby={id}
            finalFocus={false}
            onClick={() => layer.close()}
            onTouchMove={() => layer.close()}
            onKeyDown={({ key }) => (key === 'Enter' || key === ' ') && layer.close()}
          >
            <div id={id}>
              <LitTargets {...rest} onLost={layer.close} />
            </div>
          </Dialog.Popup>
        </Dialog.Portal>
      </Dialog.Root>
    </div>
  )
})

function LitTargets({ guide, targets, onLost }: Omit<GuideOverlayProps, 'layer'> & { onLost: () => void }) {
  const background = useRef<HTMLDivElement>(null)
  const { width, height, boxes, drawn } = usePlaces(background, targets, onLost)
  const holes = boxes.length ? holesOf(guide, boxes, width, height) : []
  const notes = notesFor(guide.notes, drawn)
  return (
    <div ref={background} className="absolute inset-0">
      <Spotlight holes={holes} isRound={guide.apart} />
      {holes.length > 0 && <GuideNotes guide={{ ...guide, notes }} holes={holes} width={width} height={height} />}
    </div>
  )
}

interface Places {
  width: number
  height: number
  /** The positions of the visible targets. */
  boxes: Box[]
  /** Whether each target is visible. */
  drawn: boolean[]
}

/** Measures the targets in each frame, since a page can move in many ways. */
function usePlaces(background: RefObject<HTMLElement | null>, targets: GuideTarget[], onLost: () => void) {
  const [places, setPlaces] = useState<Places>({ width: 0, height: 0, boxes: [], drawn: [] })
  useEffect(() => {
    let seen = ''
    let frame = requestAnimationFrame(function look() {
      frame = requestAnimationFrame(look)
      const now = background.current && placesOn(background.current, targets)
      if (!now || seen === JSON.stringify(now)) return
      seen = JSON.stringify(now)
      if (now.boxes.length) setPlaces(now)
      else onLost()
    })
    return () => cancelAnimationFrame(frame)
  }, [background, targets, onLost])
  return places
}

function placesOn(background: Element, targets: GuideTarget[]): Places {
  const { left, top, width, height } = background.getBoundingClientRect()
  const boxes = targets.flatMap(({ current }) => {
    if (!current || !isRendered(current)) return []
    const box = current.getBoundingClientRect()
    return [{ left: box.left - left, top: box.top - top, right: box.right - left, bottom: box.bottom - top }]
  })
  return { width, height, boxes, drawn: targets.map(({ current }) => Boolean(current && isRendered(current))) }
}
