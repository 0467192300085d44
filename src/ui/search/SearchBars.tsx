import { ArrowLeftRight, Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSite } from '~/stores/search/searchSite'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { RollingHintText } from './RollingHintText'
import { SearchField, type SearchFieldProps } from './SearchField'
import { siteThemeColor } from './siteLook'

interface KeywordSearchBarProps extends Omit<SearchFieldProps, 'button' | 'magnifier' | 'clearable'> {
  /** Class of the band's colour. */
  ground?: string
  onSwitch: () => void
}

/** Searches all sites: a switch to the others, and the keyword. */
export const KeywordSearchBar = observer(function KeywordSearchBar({
  ground = 'bg-white',
  onSwitch,
  ...field
}: KeywordSearchBarProps) {
  return (
    <div className={`flex shrink-0 gap-9 px-15 pt-10 pb-10 ${ground}`}>
      <SwitchBox name="综合搜索" color={field.boxColor} onClick={onSwitch} />
      <SearchField {...field} magnifier={remoteConfig.abTestGroup('searchByImage') !== 'A'} />
    </div>
  )
})

interface SiteSearchBarProps extends Omit<SearchFieldProps, 'input' | 'magnifier' | 'boxColor'> {
  /** Left out, the bar is a button that shows the hint, and `onSearch` opens the search. */
  input?: SearchFieldProps['input']
  /** The current search site when left out. */
  siteId?: string
  onSwitch: () => void
  onCurrencySwitch?: () => void
  currencySwitch?: boolean
  /** Stands on white, in place of the site's colour. */
  plain?: boolean
}

/** Searches one site, on that site's colour. */
export const SiteSearchBar = observer(function SiteSearchBar(props: SiteSearchBarProps) {
  const { input, siteId = searchSite.current, onSwitch, onCurrencySwitch, currencySwitch = true, plain, ...field } = props
  const boxColor = plain ? 'bg-fog' : 'bg-white'
  return (
    <div className="flex shrink-0 gap-8 px-9 pt-6 pb-12">
      <SwitchBox name={remoteConfig.siteDetail(siteId)?.cnName ?? ''} color={boxColor} onClick={onSwitch} />
      {input ? (
        <SearchField {...field} input={input} boxColor={boxColor} />
      ) : (
        <button
          className={`flex h-36 min-w-0 flex-1 items-center gap-9 rounded-9 px-10 ${boxColor}`}
          aria-label="搜索"
          onClick={() => field.onSearch('')}
        >
          <Search className="shrink-0 text-ash" size={17} aria-hidden />
          <RollingHintText text={field.hint || '商品名称或原站链接'} className="text-13 text-[#696969]" />
        </button>
      )}
      {currencySwitch && <CurrencySwitch siteId={plain ? undefined : siteId} onClick={onCurrencySwitch} />}
    </div>
  )
})

interface ShopGoodsSearchBarProps extends Pick<SearchFieldProps, 'input' | 'onSearch'> {
  onCurrencySwitch?: () => void
}

/** Searches the goods of one shop. */
export const ShopGoodsSearchBar = observer(function ShopGoodsSearchBar({
  input,
  onSearch,
  onCurrencySwitch,
}: ShopGoodsSearchBarProps) {
  return (
    <div className="flex shrink-0 gap-8 px-15 py-15" style={{ background: siteThemeColor('4') }}>
      <SearchField input={input} onSearch={onSearch} hint="搜索店铺内商品" boxColor="bg-fog" button={false} />
      <CurrencySwitch siteId="4" onClick={onCurrencySwitch} />
    </div>
  )
})

/** Grows with larger texts only where the keyword beside it keeps its room. */
const SwitchBox = ({ name, color = 'bg-mist', onClick }: { name: string; color?: string; onClick: () => void }) => (
  <button
    className={`relative flex h-36 min-w-90 shrink-0 items-center justify-center gap-5 rounded-9 px-9 text-[length:min(var(--text-13),4.1vw)] before:absolute before:inset-x-0 before:-inset-y-2 active:opacity-60 ${color}`}
    aria-label={`${name}，切换站点`}
    onClick={() => onClick()}
  >
    {name}
    <ArrowLeftRight size={13} aria-hidden />
  </button>
)
