import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { openBrowsingHistoryPage } from '~/features/favourites/openers'
import { openSubscribeSearchPage } from '~/features/subscriptions/openers'
import { searchSettings } from '~/stores/search/searchSettings'
import { FloatingTools } from '~/ui/list/FloatingTools'
import { openSearchFeedbackPage } from '../openers'
import type { SearchSession } from '../session/SearchSession'

const sitesWithSubscription = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions]

/** Only if the user searches no other site. */
const canSubscribe = ({ siteId, tabs }: SearchSession) => sitesWithSubscription.includes(siteId) && !tabs.length

export const Tools = observer(function Tools({ session }: { session: SearchSession }) {
  const { siteId, results, refinement } = session
  const { translatesNames, change } = searchSettings
  // The buttons only show once the goods do. Before that they would cover the loading picture.
  if (!results || !(results.list.hasLoaded || results.refusal)) return null
  const { keyword, translate, original } = results.query
  const giveFeedback = () =>
    openSearchFeedbackPage({ keyword, siteId, translated: results.translated, count: results.list.items.length })
  const subscribe = () =>
    openSubscribeSearchPage({
      siteId,
      keyword,
      filters: refinement.filters.values,
      sort: refinement.currentSort,
      translate,
      original,
    })
  const hasGoods = results.list.items.length > 0
  return (
    <FloatingTools
      tools={[
        hasGoods && { ariaLabel: '我的足迹', art: 'foot_print_icon', onClick: openBrowsingHistoryPage },
        hasGoods &&
          translatesNames && {
            ariaLabel: '翻译商品名称',
            art: 'trans_cn2jp_purple',
            isOn: true,
            onClick: () => change({ translate_pname: false }),
          },
        canSubscribe(session) && { ariaLabel: '订阅新品', art: 'search_subscribe_icon', onClick: subscribe },
        { ariaLabel: '搜索反馈', art: 'search_feedback_icon', onClick: giveFeedback },
      ]}
    />
  )
})
