import { observer } from 'mobx-react-lite'
import { type ComponentProps, useMemo, useState } from 'react'
import type { Option } from '~/ui/input/choices/option'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { Section } from '~/ui/layout/Section'
import { besideIndex, LetterHeader, LetterList } from '~/ui/list/letters/LetterList'
import { letterOf, sortByLetter } from '~/ui/list/letters/letters'
import type { RenderItem } from '~/ui/list/rows/items'
import { SearchField } from '~/ui/search/SearchField'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'

interface LetterSearchProps<Item> {
  of: ComponentProps<typeof QueryView>['query']
  items: readonly Item[]
  sample: Item
  nameOf: (item: Item) => string
  /** The words by which the user can find an item, if its name isn't enough. */
  wordsOf?: (item: Item) => string
  hint: string
  kinds: Option<string>[]
  kind: string
  onKind: (kind: string) => void
  children: RenderItem<Item>
}

const letters = ['A', 'B', 'C', 'D', 'E']
const indexes = [0, 1, 2]

const nothing = <EmptyStateView picture="error_apply_goods" text="没有找到相关结果" />

export const LetterSearch = observer(function LetterSearch<Item extends object>(props: LetterSearchProps<Item>) {
  const { of, items, sample, nameOf, wordsOf = nameOf, hint, kinds, kind, onKind, children } = props
  const [input] = useState(() => new SearchInputHolder())
  const query = input.text.trim().toUpperCase()
  const letterOfItem = useMemo(() => (item: Item) => letterOf(nameOf(item)), [nameOf])
  const sorted = useMemo(() => sortByLetter(items, letterOfItem, nameOf), [items, letterOfItem, nameOf])
  const matches = useMemo(() => {
    const matches = query ? sorted.filter((item) => wordsOf(item).toUpperCase().includes(query)) : sorted
    console.debug(`[Shop] current = ${sorted.length} filter = ${matches.length}`)
    return matches
  }, [sorted, wordsOf, query])
  return (
    <>
      <header className="relative z-2 shrink-0 rounded-b-16 bg-white pb-6 shadow-soft">
        <div className="flex px-15 pt-6 pb-8">
          <SearchField input={input} onSearch={input.blur} hint={hint} button={false} boxColor="bg-mist" />
        </div>
        {kinds.length > 0 && <ChipStrip options={kinds} value={kind} onChange={onKind} ariaLabel="分类" />}
      </header>
      <QueryView
        query={of}
        skeleton={
          <div className="overflow-clip">
            {letters.map((letter) => (
              <Section key={letter} className="">
                <Skeleton>
                  <LetterHeader letter={letter} />
                  <div className={besideIndex}>
                    {indexes.map((index) => (
                      <div key={index}>{children(sample, index)}</div>
                    ))}
                  </div>
                </Skeleton>
              </Section>
            ))}
          </div>
        }
      >
        {() => (
          <LetterList key={`${kind} ${query}`} items={matches} letterOf={letterOfItem} hasIndex={!query} empty={nothing}>
            {children}
          </LetterList>
        )}
      </QueryView>
    </>
  )
})
