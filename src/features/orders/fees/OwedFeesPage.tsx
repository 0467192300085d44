import type { ReactNode } from 'react'
import type { OwedFees } from '~/api/orders/owedFees'
import { ServiceButton } from '~/features/otherApps/ServiceButton'
import { usePageState } from '~/navigation/LayersView'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import type { PendingViewProps } from '~/ui/state/PendingView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'

interface OwedFeesPageProps {
  title: string
  read: () => Promise<OwedFees>
  /** Sent to customer service: the user's page, and the number of the order or parcel. */
  from: { page: string; sn: string }
  fallbackAction?: PendingViewProps['fallbackAction']
  showsStatus?: boolean
  notice?: (count: ReactNode) => ReactNode
}

/** Fees that came up later, such as more freight. Paid together with the international freight. */
export const OwedFeesPage = ({ title, read, from, fallbackAction, showsStatus, notice }: OwedFeesPageProps) => {
  const query = usePageState(() => new Query(read, 'order'))
  const renderItem = ({ list }: OwedFees) => (
    <>
      {notice && list.length > 0 && (
        <Section>{notice(<b className="px-2 font-digit font-semibold text-18">{list.length}</b>)}</Section>
      )}
      {list.map(({ order_sn, order_status_desc, fee_type_desc, fee_jp }, index) => (
        <Section key={index} className="px-15 py-10">
          <Fact label="订单号" value={order_sn} />
          {showsStatus && <Fact label="订单状态" value={order_status_desc} />}
          <Fact label="补缴项目" value={fee_type_desc} />
          <Fact label="补缴金额" value={<PriceText amount={fee_jp} size={18} tone="ink" />} />
        </Section>
      ))}
      {!list.length && <EmptyStateView text="没有需要补缴的费用" action={fallbackAction} />}
    </>
  )
  return (
    <Page background="bg-ground">
      <TitleBar
        title={title}
        actions={<ServiceButton page={from.page} about={[{ label: 'parcel', key: 'parcel_sn', value: from.sn }]} />}
      />
      <QueryView query={query} fallbackAction={fallbackAction} skeleton={<Skeleton>{renderItem(sample)}</Skeleton>}>
        {renderItem}
      </QueryView>
    </Page>
  )
}

const sample: OwedFees = {
  list: [{ order_sn: 'CX00000000', order_status_desc: '已入库', fee_type_desc: '日本国内运费', fee_jp: '350' }],
}
