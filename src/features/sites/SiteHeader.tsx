import { observer } from 'mobx-react-lite'
import { openSearchResultsPage } from '~/features/search/openers'
import { PageHeading } from '~/navigation/PageHeading'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { hotWords } from '~/stores/search/hotWords'
import { searchSite } from '~/stores/search/searchSite'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { BackButton } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { SearchPill } from '~/ui/search/SearchPill'
import { useRollingHint } from '~/ui/search/useRollingHint'

interface SiteHeaderProps {
  site_id: string
  hidesSearch?: boolean
  onSwitch: () => void
}

export const SiteHeader = observer(function SiteHeader({ site_id, hidesSearch, onSwitch }: SiteHeaderProps) {
  const hint = useRollingHint(hotWords.ofSite(site_id), '商品名称或原站链接', site_id)
  const { cnName = '', icon } = remoteConfig.siteDetail(site_id) ?? {}
  const search = () => {
    searchSite.choose(site_id)
    void openSearchResultsPage({ scope: site_id, keyword: hint.word })
  }
  return (
    <header className="flex shrink-0 items-center pt-[max(6px,env(safe-area-inset-top))] pr-15">
      <PageHeading className="sr-only">{cnName}</PageHeading>
      <BackButton />
      <RetryNetworkImage imageUrl={icon} className="mr-8 size-32 shrink-0 rounded-9" />
      <SearchPill scopeName={cnName} hint={hint.text} onSearch={hidesSearch ? undefined : search} onSwitch={onSwitch}>
        <CurrencySwitch />
      </SearchPill>
    </header>
  )
})
