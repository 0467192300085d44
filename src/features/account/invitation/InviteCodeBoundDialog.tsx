import { observer } from 'mobx-react-lite'
import type { Opened } from '~/navigation/opener'
import { personalCenter } from '~/stores/user/personalCenter'
import { InvitationFrame, InviterRows, PinkButton } from './InvitationFrame'

export default observer(function InviteCodeBoundDialog({ close }: Opened) {
  return (
    <InvitationFrame title="已绑定邀请码" onClose={close}>
      <InviterRows inviter={personalCenter.value?.user_info.invite_info.user} />
      <p className="mb-20">您已绑定邀请码，无法再次绑定！</p>
      <PinkButton onClick={close}>我知道啦</PinkButton>
    </InvitationFrame>
  )
})
