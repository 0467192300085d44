import { observer } from 'mobx-react-lite'
import type { GoodsRating } from '~/api/goods/description'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { decimalText } from '~/ui/text/format'
import { Stars } from '~/ui/text/tags/Stars'

export default observer(function BuyerRatingSheet({ mark, close }: LayerProps<{ mark: GoodsRating }>) {
  const { average_star: score = 0 } = mark
  return (
    <>
      <SheetTitleBar title="买家评分" onClose={close} />
      <div className="px-15 pb-15">
        <p className="flex items-center gap-9 text-14">
          <Stars score={score} size={18} />
          {decimalText(score)}星，共{mark.max_star || 5}星
        </p>
        <p className="mt-8 text-13 text-slate">{mark.total_user_mark_count}个全球评分</p>
        <dl className="mt-20 flex flex-col gap-12 text-14 tabular-nums">
          {mark.detail_score.map(({ level, percent }) => (
            <div key={level} className="flex h-20 items-center">
              <dt className="w-33">{level}星</dt>
              <i className="h-18 flex-1 overflow-hidden rounded-3 bg-mist">
                <i className="block h-full bg-grape" data-reached style={{ width: `${Number.parseFloat(percent) || 0}%` }} />
              </i>
              <dd className="w-48 text-right">{percent}</dd>
            </div>
          ))}
        </dl>
      </div>
      <BottomBar>
        <Button size="large" className="flex-1" onClick={() => close()}>
          确认
        </Button>
      </BottomBar>
    </>
  )
})
