import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { searchHistory } from '~/stores/search/searchHistory'
import { sendUserActionEvent } from '~/stores/statistics'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce } from '~/ui/feedback/feedback'
import { Chip } from '~/ui/input/strips/Chip'
import { Section } from '~/ui/layout/Section'
import type { Search } from '../Search'
import { FoldedChips } from './FoldedChips'

/** In a search of all sites, the bin deletes all keywords. In a search of a single site, the user can delete them one by one. */
export const History = observer(function History({ search }: { search: Search }) {
  const { keywords } = searchHistory
  const [isEditing, setIsEditing] = useState(false)
  const ofAll = search.scope === 'all'
  if (!keywords.length) return null
  const searchAgain = (keyword: string) => {
    if (!ofAll) sendUserActionEvent({ ns: 'search', mt: 'hotkey', ext: keyword })
    void search.search({ keyword, userInput: true })
  }
  const remove = (keyword: string) => {
    searchHistory.remove(keyword)
    announce('已删除')
  }
  const chips = keywords.map((keyword) => (
    <Chip
      key={keyword}
      onClick={() => (isEditing ? remove(keyword) : searchAgain(keyword))}
      onRemove={ofAll || isEditing ? () => remove(keyword) : undefined}
    >
      {keyword}
    </Chip>
  ))
  return (
    <Section>
      <header className="flex min-h-24 items-center justify-between">
        <h2 className="font-semibold text-16">历史搜索</h2>
        {isEditing ? (
          <EditingTools onDone={() => setIsEditing(false)} />
        ) : (
          <button
            className="tap-margin-12 text-ash active:opacity-50"
            aria-label={ofAll ? '清空历史搜索' : '编辑历史搜索'}
            onClick={() => (ofAll ? clear() : setIsEditing(true))}
          >
            <Trash2 size={18} strokeWidth={1.75} />
          </button>
        )}
      </header>
      {ofAll ? (
        <FoldedChips className="mt-12" count={keywords.length}>
          {chips}
        </FoldedChips>
      ) : (
        <div className="mt-12 flex flex-wrap gap-8">{chips}</div>
      )}
    </Section>
  )
})

const EditingTools = ({ onDone }: { onDone: () => void }) => (
  <div className="flex items-center gap-20 text-13 *:tap-margin-9/12 *:active:opacity-50">
    <button className="text-slate" onClick={confirmAndClear}>
      全部删除
    </button>
    <button className="font-medium" onClick={onDone}>
      完成
    </button>
  </div>
)

function clear() {
  searchHistory.clear()
  announce('已清空')
}

async function confirmAndClear() {
  if (await showConfirmDialog({ title: '提示', content: '是否确认删除搜索记录？', isFinal: true })) clear()
}
