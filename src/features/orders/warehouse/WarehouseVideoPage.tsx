import { observer } from 'mobx-react-lite'
import { orderGetWarehouseVideoUrl } from '~/api/orders/operations'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { Button } from '~/ui/input/Button'
import { BackButton } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Query } from '~/ui/state/Query'
import { RetryLine } from '~/ui/state/RetryLine'
import { VideoView } from '~/ui/video/VideoView'
import type { OrderArgs } from '../openers'

const isPicture = (url = '') => /\.(?:jpe?g|png|webp)(?:\?|$)/i.test(url)

export default observer(function WarehouseVideoPage({ order_sn, close }: LayerProps<OrderArgs>) {
  const query = usePageState(() => new Query(() => orderGetWarehouseVideoUrl({ order_sn }), 'order'))
  const { value: url, failure, refresh } = query
  return (
    <div className="relative flex min-h-0 flex-1 flex-col bg-black pt-[env(safe-area-inset-top)] pb-[max(20px,env(safe-area-inset-bottom))] text-white">
      <PageHeading className="sr-only">入库快照</PageHeading>
      {url && !isPicture(url) ? (
        <VideoView url={url} autoPlay onClose={() => close()} onFullScreen={null} />
      ) : (
        <>
          <header className="flex">
            <BackButton />
          </header>
          {url ? (
            <RetryNetworkImage imageUrl={url} className="min-h-0 w-full flex-1 object-contain" alt="入库时拍摄的包裹" />
          ) : (
            <div className="grid flex-1 place-content-center place-items-center gap-15 px-15 pb-44 text-center text-14 [&_i]:bg-white!">
              {failure ? (
                <RetryLine message={failure} onRetry={refresh} className="text-white!" />
              ) : url === undefined ? (
                <ThreeDotIndicator />
              ) : (
                <>
                  还没有入库快照
                  <Button variant="outline" className="text-white!" busy={query.request.isPending} onClick={refresh}>
                    重试
                  </Button>
                </>
              )}
            </div>
          )}
        </>
      )}
    </div>
  )
})
