import { CircleAlert, Info } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { expressGetReinforceListV1, type ReinforceOptions, reinforceOptions } from '~/api/shipping/reinforcement'
import { openInboundPhotosPage } from '~/features/orders/openers'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import type { ReinforcementArgs } from '../openers'
import { PackingGroup } from './PackingGroup'
import { Reinforcement } from './Reinforcement'

export default observer(function ReinforcementSheet({
  order_sn,
  express_type,
  package_method,
  chosen,
  close,
}: LayerProps<ReinforcementArgs, string>) {
  const parcel = { order_sn, express_type, package_method }
  const [offer] = useState(() => new Query(() => expressGetReinforceListV1(parcel), 'order'))
  return (
    <>
      <SheetTitleBar title="选择加固换箱服务" onClose={() => close()} />
      <QueryView query={offer} sample={sample}>
        {(options) => <Choice start={() => new Reinforcement(parcel, options, chosen)} order_sn={order_sn} close={close} />}
      </QueryView>
    </>
  )
})

const sample = reinforceOptions({
  tips_text: '一行说明',
  reinforce_list: [
    {
      title: '打包方式',
      reinforce_info: ['普通打包', '气泡膜加固', '加厚纸箱', '木架加固'].map((title, index) => ({
        type: title,
        title,
        icon: blankPicture,
        content: '一行说明',
        desc: '另一行说明',
        price_text: '免费',
        origin_price_text: '300日元',
        isExpand: !index,
      })),
    },
  ],
})

interface ChoiceProps {
  start: () => Reinforcement
  order_sn: string
  close: (types?: string) => void
}

const Choice = observer(function Choice({ start, order_sn, close }: ChoiceProps) {
  const [reinforcement] = useState(start)
  const { offer, chosen, canConfirm } = reinforcement
  return (
    <>
      <div className="px-15 pb-15">
        <Restriction offer={offer} order_sn={order_sn} />
        {offer.reinforce_list.map((group, index) => (
          <PackingGroup key={group.title || index} group={group} reinforcement={reinforcement} />
        ))}
        {offer.tips_text && (
          <p className="mt-15 flex gap-6 text-12 text-slate leading-18">
            <Info size={14} className="mt-2 shrink-0" aria-hidden />
            {offer.tips_text}
          </p>
        )}
      </div>
      <BottomBar>
        <Button variant="secondary" size="large" onClick={() => close()}>
          取消
        </Button>
        <Button
          size="large"
          className="flex-1"
          issue={!canConfirm && ['packing', '请选择打包方式']}
          onClick={() => close(chosen.join())}
        >
          确定方案
        </Button>
      </BottomBar>
    </>
  )
})

const Restriction = ({ offer, order_sn }: { offer: ReinforceOptions; order_sn: string }) =>
  offer.disabled_text && (
    <Notice tone="warning" icon={CircleAlert}>
      {offer.disabled_text}
      {offer.must_change_carton === 'child_has_origin_box' && (
        <TextButton hasArrow className="font-medium text-ink" onClick={() => openInboundPhotosPage({ order_sn })}>
          查看子订单入库快照
        </TextButton>
      )}
    </Notice>
  )
