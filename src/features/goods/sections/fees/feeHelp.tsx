import { jsonToObject, jsonToString } from '~/api/client/read'
import type { GoodsFeeGroup, GoodsFeeRow } from '~/api/goods/fees'
import { siteIds } from '~/api/sellers/siteIds'
import { writeUserLog } from '~/device/userLog'
import { openActionLink } from '~/navigation/links'
import { showNotice } from '~/ui/feedback/notice'
import { Fact } from '~/ui/layout/facts/Fact'
import { showBidIncrementCard } from '../../openers'
import { explainFee } from '../../purchase/explanations'
import { findList } from '../../rules/fees'
import type { FeeContext } from './feeRows'

export function helpOfLabel({ key }: GoodsFeeRow, { type }: GoodsFeeGroup, context: FeeContext) {
  if (type === 'attr' && key?.text === '加价单位' && context.goods.site_id === siteIds.yahooAuctions)
    return () => showBidIncrementCard()
  if (key?.dialog_content) return () => explainFee(key)
  return key?.action ? () => followFeeAction(key.action, context) : undefined
}

/**
 * Follows the action of a row: an in-app link, or "popup:" with the path of a list in the item's record, which a dialog shows.
 */
export function followFeeAction(action: string, { goods, scene }: Pick<FeeContext, 'goods' | 'scene'>) {
  const [kind, path = ''] = action.split(':')
  if (kind !== 'popup') return openActionLink(action, { scene })
  const lines = findList(goods.rawValue, path).map(jsonToObject)
  if (!lines.length) return writeUserLog('[Goods] nothing to show for', action)
  const facts = lines.map((line, index) => <Fact key={index} label={jsonToString(line?.key)} value={jsonToString(line?.val)} />)
  return showNotice(facts, { title: '' })
}
