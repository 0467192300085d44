import { ChevronDown } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import type { CustomsReport } from '~/api/shipping/tax'

interface PaperFactsProps {
  list: CustomsReport['list']
  isOpen: boolean
  onOpen: () => void
}

export const PaperFacts = ({ list, isOpen, onOpen }: PaperFactsProps) => {
  const box = useRef<HTMLDivElement>(null)
  const [isCut, setIsCut] = useState(false)
  useLayoutEffect(() => {
    const { current } = box
    if (!current) return
    // The available space depends on the length of the item's name above.
    const watcher = new ResizeObserver(() => setIsCut(!isOpen && current.scrollHeight > current.clientHeight))
    watcher.observe(current)
    return () => watcher.disconnect()
  }, [isOpen])
  return (
    <div ref={box} className={`relative mt-9 mb-4 px-15 ${isOpen ? '' : 'min-h-72 overflow-clip'}`}>
      <dl className="text-13 leading-20">
        {list.map(({ title, value }, index) =>
          title ? (
            <div key={index} className="flex justify-between gap-12 py-4">
              <dt className="shrink-0 text-slate">{title}</dt>
              <dd className="min-w-0 text-right tabular-nums">{value}</dd>
            </div>
          ) : (
            // A row without a title separates two groups.
            <hr key={index} className="my-6 border-line border-dashed" />
          ),
        )}
      </dl>
      {isCut && (
        <button
          className="absolute inset-x-0 bottom-0 flex h-66 items-end justify-center gap-4 bg-linear-to-b from-white/0 to-45% to-white pb-4 text-13 text-slate active:opacity-60"
          onClick={onOpen}
        >
          点击查看更多
          <ChevronDown size={14} className="mb-2" aria-hidden />
        </button>
      )}
    </div>
  )
}
