import { observer } from 'mobx-react-lite'
import { personalCenter } from '~/stores/personalCenter'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

/** The user's face, or somebody's. */
export const Avatar = observer(function Avatar({ className = '' }: { className?: string }) {
  const address = personalCenter.value?.user_info.avatar
  const look = `rounded-full bg-white ${className}`
  return address ? (
    <RetryNetworkImage imageUrl={address} className={look} alt="头像" />
  ) : (
    <Art name="assets/avatar_placeholder.png" className={look} label="头像" />
  )
})
