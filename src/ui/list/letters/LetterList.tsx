import { type ReactNode, useMemo, useRef } from 'react'
import { Section } from '~/ui/layout/Section'
import { type RenderItem, useRenderedItems } from '../rows/items'
import { VirtualRows } from '../rows/VirtualRows'
import { Scroller } from '../Scroller'
import { LetterIndex } from './LetterIndex'
import { groupByLetter } from './letters'

interface LetterListProps<Item extends object> {
  /** Items sorted by `sortByLetter`. Give other search results another `key`, so that they begin at the top. */
  items: readonly Item[]
  letterOf?: (item: Item) => string
  hasIndex?: boolean
  empty?: ReactNode
  children: RenderItem<Item>
}

export const besideIndex = 'pr-15'

export const LetterHeader = ({ letter }: { letter: string }) => (
  <header className="sticky top-0 z-1 bg-ground">
    <h2 className="rounded-t-16 bg-white px-15 pt-10 pb-4 font-medium text-13 text-slate">
      <span>{letter}</span>
    </h2>
  </header>
)

export function LetterList<Item extends object>({ items, letterOf, hasIndex = true, empty, children }: LetterListProps<Item>) {
  const scroller = useRef<HTMLDivElement>(null)
  const sections = useRef<HTMLDivElement>(null)
  const renderedItems = useRenderedItems(children)
  const groups = useMemo(() => {
    let index = 0
    return groupByLetter(items, letterOf).map(({ letter, items }) => ({
      letter,
      rows: items.map((item) => renderedItems(item, index++)),
    }))
  }, [items, letterOf, renderedItems])
  const showsIndex = hasIndex && groups.length > 1
  const jump = (index: number) => {
    const section = sections.current?.children[index]
    if (!section || !scroller.current) return
    scroller.current.scrollTop += section.getBoundingClientRect().top - scroller.current.getBoundingClientRect().top
  }
  return (
    <div className="reaches-edge relative flex min-h-0 flex-1 flex-col bg-ground">
      <Scroller ref={scroller}>
        {!items.length && empty}
        <div ref={sections}>
          {groups.map(({ letter, rows }, index) => (
            <Section key={`${letter}${index}`} className="">
              {letterOf && <LetterHeader letter={letter} />}
              <div className={showsIndex ? besideIndex : ''}>
                <VirtualRows role="list" rows={rows} />
              </div>
            </Section>
          ))}
        </div>
      </Scroller>
      {showsIndex && <LetterIndex letters={groups.map(({ letter }) => letter)} onChange={jump} />}
    </div>
  )
}
