import { ChevronDown } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { Tappable } from '~/ui/input/Tappable'

export interface FoldedTextProps {
  text: string
  /** How many lines show while the text is folded. */
  lines?: number
  /** Words beside the arrow, which say what a tap does. */
  words?: { unfold: string; fold: string }
  /** The state that several texts of a page share, so that they fold and unfold together. */
  together?: [isOpen: boolean, change: (isOpen: boolean) => void]
  /** What a tap on the text does, if it doesn't unfold the text. */
  onClick?: () => unknown
  className?: string
}

/** A text that shows only its first lines if it is longer. An arrow at its end, or a tap on the text, shows the rest. */
export function ExpandableText({ text, lines = 3, words, together, onClick, className = '' }: FoldedTextProps) {
  const alone = useState(false)
  const [isOpen, setIsOpen] = together ?? alone
  const [isLong, setIsLong] = useState(false)
  const box = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const measure = () => box.current && setIsLong(isLongerThan(box.current, lines, text))
    measure()
    const watcher = new ResizeObserver(measure)
    if (box.current) watcher.observe(box.current)
    return () => watcher.disconnect()
  }, [text, lines])
  const isFolded = isLong && !isOpen
  const flip = () => setIsOpen(!isOpen)
  return (
    <Tappable onClick={onClick ?? (isLong ? flip : undefined)} className={className}>
      <div
        ref={box}
        className={`relative flow-root break-words ${isFolded ? 'overflow-hidden text-wrap' : ''}`}
        style={isFolded ? { height: `${lines}lh` } : undefined}
      >
        {isFolded && <i className="float-right" style={{ height: `${lines - 1}lh` }} />}
        {isFolded && <Arrow isOpen={false} word={words?.unfold} onClick={flip} />}
        {text}
        {isLong && isOpen && <Arrow isOpen word={words?.fold} onClick={flip} />}
      </div>
    </Tappable>
  )
}

const Arrow = ({ isOpen, word, onClick }: { isOpen: boolean; word?: string; onClick: () => void }) => (
  <button
    className="relative float-right clear-both flex h-[1lh] items-center gap-4 pl-2 before:absolute before:-inset-10"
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

/** Whether a text needs more than so many lines. The arrow, which takes some of its room, isn't counted. */
function isLongerThan(box: HTMLElement, lines: number, text: string) {
  const probe = box.cloneNode() as HTMLElement
  probe.textContent = text
  probe.style.cssText = 'position:absolute;visibility:hidden;left:0;right:0'
  box.append(probe)
  const { height } = probe.getBoundingClientRect()
  probe.style.height = `${lines}lh`
  const isLonger = height > probe.getBoundingClientRect().height + 1
  probe.remove()
  return isLonger
}
