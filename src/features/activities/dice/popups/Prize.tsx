import { observer } from 'mobx-react-lite'
import type { DiceReward } from '~/api/activities/diceBoard'
import type { LayerProps } from '~/navigation/opener'
import { Celebration } from '~/ui/feedback/popups/Celebration'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export default observer(function Prize({ reward, close }: LayerProps<{ reward: DiceReward | undefined }>) {
  const { pop_image, pop_title, pop_subtitle, pop_desc_title, pop_desc } = reward ?? {}
  return (
    <Celebration
      title="恭喜获得"
      confirmText="收下"
      onConfirm={() => close()}
      prize={pop_image && <RetryNetworkImage imageUrl={pop_image} className="size-130 bg-transparent! object-contain" />}
    >
      <h3 className="mt-10 text-balance font-semibold text-20 leading-28">{pop_title}</h3>
      <p className="mt-4 text-13 text-slate leading-20">{pop_subtitle}</p>
      {(pop_desc || pop_desc_title) && (
        <div className="mt-15 rounded-12 bg-mist p-12 text-left">
          <h4 className="font-medium text-14">{pop_desc_title}</h4>
          {pop_desc && <p className="mt-4 text-13 text-slate leading-20">{pop_desc}</p>}
        </div>
      )}
    </Celebration>
  )
})
