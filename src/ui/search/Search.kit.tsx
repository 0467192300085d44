import { useState } from 'react'
import { displayCurrency } from '~/stores/look/displayCurrency'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { RollingHintText } from './RollingHintText'
import { KeywordSearchBar, ShopGoodsSearchBar, SiteSearchBar } from './SearchBars'
import { SearchInputHolder } from './SearchInputHolder'
import { SearchSuggestionRow } from './SearchSuggestionRow'

const search = (text: string) => showToastMessage(`搜索：${text}`)
const tell = () => showToastMessage('点击')
const words = ['商品名称或原站链接', '三丽鸥 库洛米 盲盒', '一个特别特别长的热搜词，长到一行无论如何也放不下，只好省略']

function Hints() {
  const [index, setIndex] = useState(0)
  return (
    <>
      <Button look="secondary" size="small" onClick={() => setIndex((index + 1) % words.length)}>
        下一个
      </Button>
      <div className="my-15 flex">
        <RollingHintText text={words[index] ?? ''} />
      </div>
      <div className="-mx-15 bg-[#fff68d]">
        <SiteSearchBar siteId="2" hint={words[index]} onSearch={tell} onSwitch={tell} />
      </div>
    </>
  )
}

export default {
  'KeywordSearchBar: all sites': (
    <div className="-mx-15">
      <KeywordSearchBar input={new SearchInputHolder()} onSearch={search} onSwitch={tell} />
      <KeywordSearchBar input={new SearchInputHolder('初音未来 手办')} onSearch={search} onSwitch={tell} translateTip={true} />
      <KeywordSearchBar
        input={new SearchInputHolder(words[2])}
        ground="bg-[#fff68d]"
        boxColor="bg-white"
        translateTip={false}
        onSearch={search}
        onSwitch={tell}
      />
    </div>
  ),
  'SiteSearchBar: one site': (
    <div className="-mx-15 bg-[#fff68d]">
      <SiteSearchBar siteId="2" input={new SearchInputHolder('相机')} onSearch={search} onSwitch={tell} />
    </div>
  ),
  'ShopGoodsSearchBar: one shop': (
    <div className="-mx-15">
      <ShopGoodsSearchBar input={new SearchInputHolder()} onSearch={search} onCurrencySwitch={displayCurrency.toggle} />
    </div>
  ),
  'SiteSearchBar: a rolling hint': <Hints />,
  SearchSuggestionRow: (
    <div className="-mx-15">
      <SearchSuggestionRow text="初音未来 手办 景品" query="手办" onClick={tell} />
      <SearchSuggestionRow text="figma 初音" query="手办" onClick={tell} />
      <SearchSuggestionRow text={words[2] ?? ''} query="热搜词" onClick={tell} />
    </div>
  ),
}
