import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Panel } from '~/ui/layout/Section'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import type { LogisticsQuestion } from './openers'
import { ReviewScoreRow } from './ReviewScoreRow'

export default observer(function LogisticsRatingSheet({
  score: first = 5,
  express_type,
  shipping_time,
  close,
}: LayerProps<LogisticsQuestion, number>) {
  const [score, setScore] = useState(first)
  return (
    <>
      <SheetTitleBar title="物流评分" onClose={close} />
      <div className="px-15 pb-15">
        <ReviewScoreRow score={score} onChange={setScore} />
        <Panel className="mt-15 px-12 py-6">
          <Fact label="发货国际物流" value={express_type} />
          <Fact label="发货出仓到签到耗时" value={shipping_time} />
        </Panel>
      </div>
      <FilterSheetButtonBar leftText="取消" rightText="确定" onAnswer={(isSure) => close(isSure ? score : undefined)} />
    </>
  )
})
