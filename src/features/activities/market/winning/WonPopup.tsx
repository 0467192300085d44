import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Celebration } from '~/ui/feedback/popups/Celebration'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Capsule } from './Capsule'
import { LevelBadge } from './Level'

export interface WonPrize {
  title: string
  images: string[]
  /** Prizes that were bought have none. */
  level?: string
}

const openingDelay = 850

export default observer(function WonPopup({ title, images, level, close }: LayerProps<WonPrize, boolean>) {
  return (
    <Celebration
      title={level ? '恭喜抽中' : '兑换成功'}
      confirmText="选择收货地址"
      onConfirm={() => close(true)}
      onClose={close}
      delay={level ? openingDelay : 0}
      prize={
        <div className="relative size-172">
          {level && (
            <div className="absolute inset-0">
              <Capsule opens />
            </div>
          )}
          <div className={level && 'capsule-content'}>
            <RetryNetworkImage imageUrl={images[0]} className="size-172 rounded-16 border-4 border-white bg-white shadow-float" />
            {level && (
              <span className="absolute -top-10 -right-16 rotate-8">
                <LevelBadge level={level} className="text-20" />
              </span>
            )}
          </div>
        </div>
      }
    >
      <h3 className="mt-15 line-clamp-2 text-balance font-semibold text-18 leading-26">{title}</h3>
      <p className="mt-8 whitespace-pre-line text-13 text-slate leading-20">
        {'奖品已放入您的奖励品列表，\n选择收货地址后7个工作日内发货'}
      </p>
    </Celebration>
  )
})
