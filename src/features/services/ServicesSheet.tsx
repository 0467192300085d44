import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { GoodsSheetHeader } from '~/ui/goods/GoodsSheetHeader'
import { Button } from '~/ui/input/Button'
import { Stepper } from '~/ui/input/Stepper'
import { BottomBar } from '~/ui/layout/BottomBar'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { yenText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { AllServices } from './AllServices'
import type { ServiceChoice, ServicesRequest } from './openers'
import { RecommendedServices } from './RecommendedServices'
import { ServicePicker } from './ServicePicker'

export default observer(function ServicesSheet({ args, close }: LayerProps<ServicesRequest, ServiceChoice>) {
  const picker = usePageState(() => new ServicePicker(args))
  const { final_price_jp, final_price_rmb } = args.goods
  return (
    <>
      <GoodsSheetHeader
        hiddenTitle="选择服务"
        goods={args.goods}
        yen={final_price_jp}
        yuan={final_price_rmb}
        rate={picker.offer.value?.exchange_rate}
        onClose={close}
      >
        {args.quantity && (
          <div>
            <p className="mb-4 text-12 text-slate" aria-hidden>
              数量
            </p>
            <Stepper value={picker.pieces} step={args.quantity.step} onChange={picker.setPieces} />
          </div>
        )}
      </GoodsSheetHeader>
      <QueryView query={picker.offer} isPart skeleton={<RowsSkeleton count={6} />}>
        {(offer) => (
          <div className="flex flex-col gap-18 px-15 pb-24" data-section="services">
            {picker.showsAll ? (
              <AllServices picker={picker} offer={offer} />
            ) : (
              <RecommendedServices picker={picker} offer={offer} />
            )}
          </div>
        )}
      </QueryView>
      <SumBar picker={picker} close={close} />
    </>
  )
})

interface SumBarProps {
  picker: ServicePicker
  close: (choice?: ServiceChoice) => void
}

/** The user can confirm even if the services fail to load, since an item needs none. */
const SumBar = observer(function SumBar({ picker, close }: SumBarProps) {
  const { count, total } = picker.sum
  const { value: offer, failure } = picker.offer
  const confirm = async () => {
    const choice = await picker.confirm()
    if (choice) close(choice)
  }
  return (
    <BottomBar>
      <output className="w-full text-13">
        已选择：{count}项
        {offer && (
          <>
            ，合计 <PriceText isSum amount={String(total)} />
            {picker.paid > 0 && total >= picker.paid && `，其中${yenText(picker.paid)}已付`}
          </>
        )}
      </output>
      <Button variant="secondary" className="flex-1" onClick={() => close()}>
        取消
      </Button>
      <Button
        className="flex-2"
        issue={picker.hasNothingNew && ['services', '请选择增值服务']}
        disabled={!offer && !failure}
        onClick={confirm}
      >
        确认选择
      </Button>
    </BottomBar>
  )
})
