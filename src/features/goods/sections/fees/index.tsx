import { useState } from 'react'
import type { GoodsFeeGroup } from '~/api/goods/fees'
import { feeGroupsForDisplay } from '../../rules/fees'
import type { SectionProps } from '../SectionProps'
import { FactGroup } from './FactGroup'
import { FeeBill } from './FeeBill'
import type { FeeContext } from './feeRows'
import { PlainFees } from './PlainFees'

const isAboutGoods = (group?: GoodsFeeGroup) => group?.type === 'attr'

export default function Fees({ goods, page }: SectionProps) {
  const { translation, parts, scene } = page
  const [showsAllFacts, setShowsAllFacts] = useState(false)
  const groups = feeGroupsForDisplay(goods, translation.description, parts.shippingFee)
  if (!groups.length) return <PlainFees goods={goods} page={page} />
  const facts = translation.ai && new Map(translation.ai.baseInfo)
  const context: FeeContext = { goods, scene, fee: parts.shippingFee, awaitsFee: parts.loadingParts.has('shippingFee'), facts }
  return groupCosts(groups).map((costGroups, index) =>
    isAboutGoods(costGroups[0]) ? (
      costGroups.map((group) => (
        <FactGroup key={index} group={group} context={context} isOpen={showsAllFacts} onOpen={setShowsAllFacts} />
      ))
    ) : (
      <FeeBill key={index} groups={costGroups} context={context} page={page} />
    ),
  )
}

function groupCosts(groups: GoodsFeeGroup[]) {
  const sheets: GoodsFeeGroup[][] = []
  for (const group of groups) {
    const last = sheets.at(-1)
    if (last && !isAboutGoods(group) && !isAboutGoods(last[0])) last.push(group)
    else sheets.push([group])
  }
  return sheets
}
