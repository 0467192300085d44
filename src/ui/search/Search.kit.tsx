import { useState } from 'react'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { SearchInputHolder } from './SearchInputHolder'
import { SearchPill } from './SearchPill'
import { SearchRow } from './SearchRow'
import { SearchSuggestionRow } from './SearchSuggestionRow'

const search = (text: string) => showToastMessage(`搜索：${text}`)
const showTap = () => showToastMessage('点击')
const words = ['商品名称或原站链接', '三丽鸥 库洛米 盲盒', '一个特别特别长的热搜词，长到一行无论如何也放不下，只好省略']

function Hints() {
  const [index, setIndex] = useState(0)
  return (
    <>
      <SearchPill scopeName="煤炉" hint={words[index]} onSearch={showTap} onSwitch={showTap}>
        <CurrencySwitch />
      </SearchPill>
      <Button className="mt-9" variant="secondary" size="small" onClick={() => setIndex((index + 1) % words.length)}>
        下一个
      </Button>
    </>
  )
}

const filters = ['全部', '有货', '价格下降'].map((label) => ({ value: label, label }))

function OwnList() {
  const [input] = useState(() => new SearchInputHolder())
  const [filter, setFilter] = useState('全部')
  return (
    <div className="-mx-15">
      <SearchRow
        input={input}
        hint="搜索收藏夹"
        onSearch={search}
        name="筛选"
        options={filters}
        value={filter}
        onChange={setFilter}
      />
    </div>
  )
}

export default {
  "SearchRow: in a list of the user's own": <OwnList />,
  'SearchPill: a keyword': (
    <SearchPill scopeName="煤炉" input={new SearchInputHolder('相机')} onSearch={search} onSwitch={showTap} />
  ),
  'SearchPill: a button that opens the search': <Hints />,
  SearchSuggestionRow: (
    <div className="-mx-15">
      <SearchSuggestionRow text="初音未来 手办 景品" query="手办" onClick={showTap} />
      <SearchSuggestionRow text="figma 初音" query="手办" onClick={showTap} />
      <SearchSuggestionRow text={words[2] ?? ''} query="热搜词" onClick={showTap} />
    </div>
  ),
}
