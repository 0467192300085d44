import { observer } from 'mobx-react-lite'
import { personalCenter } from '~/stores/user/personalCenter'
import { Avatar } from '~/ui/picture/Avatar'

export const MyAvatar = observer(function MyAvatar({ className = '' }: { className?: string }) {
  const person = personalCenter.value
  if (!person) return <i className={`block rounded-full bg-mist ${className}`} />
  return <Avatar imageUrl={person.user_info.avatar} className={`bg-white ${className}`} label="头像" />
})
