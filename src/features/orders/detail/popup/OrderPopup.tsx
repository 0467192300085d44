import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { ClosePopupButton } from '~/ui/feedback/popups/ClosePopupButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { Pop } from './showOrderPopup'

export default observer(function OrderPopup({ pop: { img, scale }, close }: LayerProps<{ pop: Pop }, boolean>) {
  return (
    <div className="grid w-[min(100vw,480px)] justify-items-center gap-20 px-40">
      <h2 className="sr-only">活动</h2>
      <button className="block w-full" aria-label="查看活动" onClick={() => close(true)}>
        <RetryNetworkImage imageUrl={img} ratio={scale || 1} className="w-full rounded-16" />
      </button>
      <ClosePopupButton onClick={close} />
    </div>
  )
})
