import { observer } from 'mobx-react-lite'
import { sitesSearchableTogether } from '~/features/search/searchedTogether'
import type { LayerProps } from '~/navigation/opener'
import { searchSettings } from '~/stores/search/searchSettings'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { toggleSearchSite } from './searchSites'

/** Each tap is saved at once. */
export default observer(function SearchSitesDrawer({ close }: LayerProps) {
  const chosen = searchSettings.searchSiteListOrDefault
  return (
    <>
      <h2 className="px-15 pt-15 pb-9 font-semibold text-16">默认搜索站点</h2>
      <Rows>
        {sitesSearchableTogether().map(({ id, cnName }) => (
          <Row
            key={id}
            label={cnName || '全部'}
            control={<CheckBox checked={chosen.includes(id)} onChange={() => toggleSearchSite(id)} />}
          />
        ))}
      </Rows>
      <BottomBar>
        <Button variant="secondary" className="flex-1" onClick={close}>
          返回
        </Button>
      </BottomBar>
    </>
  )
})
