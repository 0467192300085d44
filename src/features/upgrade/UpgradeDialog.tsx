import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

export default observer(function UpgradeDialog({ isForced, close, layer }: LayerProps<{ isForced: boolean }, boolean>) {
  useEffect(() => {
    layer.beforeClose = () => !isForced
    layer.owner = undefined
  }, [layer, isForced])
  const features = remoteConfig.config?.app_upgrade?.feature_list ?? []
  return (
    <section className="flex max-h-[80vh] w-300 flex-col">
      <h2 className="sr-only">发现新版本</h2>
      <Art name="top_bcg" className="h-auto w-full shrink-0" />
      <div className="-mt-px flex min-h-0 flex-col rounded-b-12 bg-white px-21 pb-20">
        <HtmlContentView
          html={features.join('<br/>')}
          className="mb-12 min-h-0 overflow-y-auto pt-6 pb-8 font-medium text-14 leading-22"
        />
        <Button className="w-full text-16!" onClick={() => close(true)}>
          立即更新
        </Button>
        {!isForced && (
          <Button variant="text" className="-mb-10 text-14!" onClick={() => close()}>
            稍后再说
          </Button>
        )}
      </div>
    </section>
  )
})
