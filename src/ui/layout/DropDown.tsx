import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { Layer, layers } from '~/navigation/layers'

interface DropDownProps {
  isOpen: boolean
  /** Hears a tap beside it, and the back button. */
  onClose: () => void
  children: ReactNode
}

/** Hangs under the bar that it stands in, such as the one that sorts a list, and dims the page below. */
export function DropDown({ isOpen, onClose, children }: DropDownProps) {
  const mark = useRef<HTMLElement>(null)
  const [place, setPlace] = useState<{ page: HTMLElement; top: number }>()
  useLayoutEffect(() => {
    const page = mark.current?.closest<HTMLElement>('.page') ?? document.getElementById('app')
    const bar = mark.current?.parentElement
    if (isOpen && page && bar) setPlace({ page, top: bar.getBoundingClientRect().bottom - page.getBoundingClientRect().top })
  }, [isOpen])
  useBackButton(isOpen, onClose)
  return (
    <>
      <i ref={mark} hidden />
      {isOpen &&
        place &&
        createPortal(
          <div className="absolute inset-x-0 bottom-0 z-20 flex touch-none flex-col" style={{ top: place.top }}>
            <button className="fade-in absolute inset-0 bg-black/50" aria-label="关闭" onClick={() => onClose()} />
            <div className="fade-in relative max-h-4/5 touch-pan-y overflow-y-auto overscroll-contain rounded-b-16 bg-white">
              {children}
            </div>
          </div>,
          place.page,
        )}
    </>
  )
}

/** The back button closes what is open before it leaves the page. */
function useBackButton(isOpen: boolean, close: () => void) {
  const latest = useRef(close)
  latest.current = close
  useEffect(() => {
    if (!isOpen) return
    const layer = new Layer('sheet', () => latest.current())
    layer.arrived()
    layers.push(layer)
    return () => layers.remove(layer)
  }, [isOpen])
}
