import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { personalCenter } from '~/stores/user/personalCenter'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { InvitationFrame, InviterRows, Outcome } from './InvitationFrame'

export default observer(function InviteCodeBoundDialog({ close }: LayerProps) {
  return (
    <InvitationFrame title="已绑定邀请码" onClose={close}>
      <InviterRows inviter={personalCenter.value?.user_info.invite_info.user} />
      <Outcome>您已绑定邀请码，无法再次绑定！</Outcome>
      <DialogButtons cancelText={null} confirmText="我知道啦" onAnswer={() => close()} />
    </InvitationFrame>
  )
})
