import { layers } from '~/navigation/layers'
import { EmptyStateView } from '~/ui/state/EmptyStateView'

export const SellerGone = ({ text = '找不到这位卖家，可能已经停止营业' }: { text?: string }) => (
  <EmptyStateView picture="gone" text={text} action={{ text: '返回', act: layers.back }} />
)
