import { ChevronDown } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { Tappable } from '~/ui/input/Tappable'

export interface FoldedTextProps {
  text: string
  /** How many lines show while it is folded. */
  lines?: number
  /** Says beside the arrow what it does. */
  words?: { unfold: string; fold: string }
  /** Texts that are given the same state of a page fold and unfold together. */
  together?: [isOpen: boolean, change: (isOpen: boolean) => void]
  /** What a tap on the text does, if not unfold it. */
  onClick?: () => unknown
  className?: string
}

/** A text that folds when it is longer than its lines, with an arrow at its end. A tap on the text does the same. */
export function FoldedText({ text, lines = 3, words, together, onClick, className = '' }: FoldedTextProps) {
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

/** Measures the text alone, without the arrow that takes some of its place. */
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
