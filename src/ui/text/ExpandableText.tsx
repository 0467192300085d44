import { ChevronDown } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { Tappable } from '~/ui/input/Tappable'

export interface ExpandableTextProps {
  text: string
  lines?: number
  words?: { expand: string; collapse: string }
  /** A state that several texts share, so that they expand and collapse together. */
  sharedState?: [isOpen: boolean, change: (isOpen: boolean) => void]
  /** By default, a tap on the text expands it. Only the arrow collapses it. */
  onClick?: () => unknown
  className?: string
}

export function ExpandableText({ text, lines = 3, words, sharedState, onClick, className = '' }: ExpandableTextProps) {
  const ownState = useState(false)
  const [isOpen, setIsOpen] = sharedState ?? ownState
  const { box, isLong } = useIsLong(text, lines)
  const isFolded = isLong && !isOpen
  const isCut = isFolded || isLong === undefined
  const flip = () => setIsOpen(!isOpen)
  return (
    <Tappable onClick={onClick ?? (isFolded ? flip : undefined)} className={className}>
      <div
        ref={box}
        className={`relative flow-root break-words ${isCut ? 'overflow-hidden text-wrap' : ''}`}
        style={isCut ? { maxHeight: `${lines}lh` } : undefined}
      >
        {isFolded && <i className="float-right" style={{ height: `${lines - 1}lh` }} />}
        {isFolded && <Arrow isOpen={false} word={words?.expand} onClick={flip} />}
        {text}
        {isLong && isOpen && <Arrow isOpen word={words?.collapse} onClick={flip} />}
      </div>
    </Tappable>
  )
}

/**
 * Whether a text needs more than so many lines. While this is undefined, the box must contain only the text, cut off after these
 * lines. So measuring changes nothing, and the browser lays out hundreds of texts only once. It waits for the effects that change
 * the page, since the browser would otherwise lay out everything again for each text.
 */
function useIsLong(text: string, lines: number) {
  const box = useRef<HTMLDivElement>(null)
  const [measurement, setMeasurement] = useState({ text, lines, width: 0, isLong: undefined as boolean | undefined })
  const isLong = measurement.text === text && measurement.lines === lines ? measurement.isLong : undefined
  useEffect(() => {
    if (isLong !== undefined || !box.current) return
    const { clientWidth, clientHeight, scrollHeight } = box.current
    setMeasurement({ text, lines, width: clientWidth, isLong: scrollHeight > clientHeight + 1 })
  }, [isLong, text, lines])
  useEffect(() => {
    const watcher = new ResizeObserver(([entry]) => {
      const width = entry?.target.clientWidth
      // A page without a width is hidden.
      if (width) setMeasurement((last) => (last.width === width ? last : { ...last, isLong: undefined }))
    })
    if (box.current) watcher.observe(box.current)
    return () => watcher.disconnect()
  }, [])
  return { box, isLong }
}

const Arrow = ({ isOpen, word, onClick }: { isOpen: boolean; word?: string; onClick: () => void }) => (
  <button
    className="tap-margin-10 float-right clear-both flex h-[1lh] items-center gap-4 pl-2 -outline-offset-2"
    aria-expanded={isOpen}
    aria-label={word ?? (isOpen ? '收起' : '展开')}
    onClick={(event) => {
      event.stopPropagation()
      onClick()
    }}
  >
    {!isOpen && '...'}
    {word && <span className="text-13 text-slate">{word}</span>}
    <ChevronDown size={16} strokeWidth={1.5} className={`text-slate ${isOpen ? 'rotate-180' : ''}`} />
  </button>
)
