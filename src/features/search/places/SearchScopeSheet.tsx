import { Layers2, ScanSearch } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { ChoiceList } from '~/ui/input/pickers/ChoiceList'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { SearchScopeArgs } from '../openers'
import { sitesByPicture } from '../picture/sitesByPicture'

const siteLists = {
  searched: () => remoteConfig.siteDetails(remoteConfig.shownSiteIds),
  searchedByPicture: sitesByPicture,
  withPages: () => remoteConfig.siteDetails(remoteConfig.config?.site_config?.jump.map(({ site_id }) => site_id)),
}

export default observer(function SearchScopeSheet({
  scope,
  sites = 'searched',
  offersAll = true,
  close,
}: LayerProps<SearchScopeArgs, string>) {
  const byPicture = sites === 'searchedByPicture'
  const canSearchAll = !byPicture && remoteConfig.config?.site_config?.show_composite_search
  const options = [
    ...(offersAll && canSearchAll ? [{ value: 'all', label: '综合搜索' }] : []),
    ...(byPicture || remoteConfig.isInTestGroup('searchByImage', 'A') ? [{ value: 'picture', label: '图片识别' }] : []),
    ...siteLists[sites]().map(({ id, cnName }) => ({ value: id, label: cnName })),
  ]
  return (
    <>
      <SheetTitleBar title="切换站点" onClose={close} />
      <ChoiceList options={options} value={scope} onChange={close} ariaLabel="站点" pictureOf={pictureOf} />
    </>
  )
})

const icons: Record<string, typeof Layers2> = { all: Layers2, picture: ScanSearch }

function pictureOf(scope: string) {
  const Icon = icons[scope]
  return Icon ? (
    <span className="grid size-32 place-items-center rounded-full bg-mist">
      <Icon size={18} strokeWidth={1.75} aria-hidden />
    </span>
  ) : (
    <RetryNetworkImage imageUrl={remoteConfig.siteDetail(scope)?.icon ?? ''} className="size-32 rounded-full" />
  )
}
