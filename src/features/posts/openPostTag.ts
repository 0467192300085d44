import { openSearchResultsPage } from '~/features/search/openers'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { openAllShareOrdersPage } from './openers'

/** `word` has its sign: `&` for a keyword, which leads to goods, or `#` for a topic, which leads to posts. */
export function openPostTag(word: string, reports?: boolean) {
  const keyword = word.slice(1)
  const isGoods = word.startsWith('&')
  if (isGoods) openSearchResultsPage({ keyword, searchNow: true, scene: { kind: 'searchShowKeywords', value: keyword } })
  else openAllShareOrdersPage({ keyword: word })
  if (reports) sendHomeRecommendAbEvent(isGoods ? 'post_keywords' : 'post_topic')
}
