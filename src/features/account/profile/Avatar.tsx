import { observer } from 'mobx-react-lite'
import { personalCenter } from '~/stores/user/personalCenter'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

/** The user's face, or that of everybody without one. */
export const Avatar = observer(function Avatar({ className = '' }: { className?: string }) {
  const person = personalCenter.value
  if (!person) return <i className={`block rounded-full bg-fog ${className}`} />
  const look = `rounded-full bg-white ${className}`
  return person.user_info.avatar ? (
    <RetryNetworkImage imageUrl={person.user_info.avatar} className={look} alt="头像" />
  ) : (
    <Art name="assets/avatar_placeholder.png" className={look} label="头像" />
  )
})
