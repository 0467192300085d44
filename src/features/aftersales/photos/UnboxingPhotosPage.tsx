import { observer } from 'mobx-react-lite'
import type { UnboxingRecord } from '~/api/aftersales/photos'
import { openOrderAction } from '~/features/orders/openers'
import { ServiceButton } from '~/features/otherApps/ServiceButton'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { AnswerBar } from '../complaint/AnswerBar'
import { Messages } from '../complaint/Messages'
import type { PhotosArgs } from '../openers'
import { GroupOfPhotos, sampleRecord, WarehousePhoto } from './PhotoGroup'
import { UnboxingPhotos } from './UnboxingPhotos'

export default observer(function UnboxingPhotosPage({ args, close }: LayerProps<PhotosArgs>) {
  const photos = usePageState(() => new UnboxingPhotos(args, close))
  return (
    <Page background="bg-ground">
      <TitleBar
        title="开箱照片"
        actions={
          <ServiceButton page="商品拍照" about={[{ label: '订单商品id', key: 'order_goods_id', value: args.order_goods_id }]} />
        }
      />
      <QueryView query={photos.record} fallbackAction={openOrderAction(args.order_sn)} sample={sampleRecord}>
        {(record) => (
          <>
            <Scroller onRefresh={photos.record.refresh}>
              <PhotoRecord record={record} />
            </Scroller>
            <AnswerBar record={record} photos={photos} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const PhotoRecord = ({ record }: { record: UnboxingRecord }) => {
  const { order_goods_info, process_logs, pic_list } = record
  if (!order_goods_info && !process_logs.length && !pic_list.length) return <EmptyStateView text="还没有开箱照片" />
  return (
    <>
      <Goods record={record} />
      {pic_list.map((group, index) => (
        <Section key={index}>
          <GroupOfPhotos group={group}>
            {({ id, text, img, update_at }) => (
              <li key={id} className="flex flex-col justify-end">
                <p className="text-14 leading-20">{text}</p>
                {img && <time className="text-12 text-slate leading-16">{update_at}</time>}
                <div className="mt-8">
                  <WarehousePhoto img={img} name={text} />
                </div>
              </li>
            )}
          </GroupOfPhotos>
        </Section>
      ))}
    </>
  )
}

const Goods = ({ record }: { record: UnboxingRecord }) => {
  const { order_goods_info: goods, process_logs, need_user_confirm_info, remind_confirm_info } = record
  const isAsking = [need_user_confirm_info, remind_confirm_info].some((request) => request?.need_confirm)
  return (
    <Section className="pt-15 empty:hidden">
      {goods && (
        <OrderGoodsLineCard goods={goods} price={goods.price_jp} count={goods.buy_count} onClick={null} className="px-15 pb-15" />
      )}
      {process_logs.length > 0 && <Messages logs={process_logs} isAsking={isAsking} />}
    </Section>
  )
}
