import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { onEnter } from '~/ui/input/onEnter'
import { InvitationFrame, InviterRows, PinkButton } from './InvitationFrame'
import { InviteCode } from './InviteCode'

export default observer(function InviteCodeBindDialog({ close }: Opened) {
  const state = usePageState(() => new InviteCode())
  const { failure, inviter } = state
  if (failure)
    return (
      <InvitationFrame title="绑定失败" onClose={close}>
        <p className="mb-20">{failure}</p>
        <PinkButton onClick={close}>我知道啦</PinkButton>
      </InvitationFrame>
    )
  if (inviter)
    return (
      <InvitationFrame title="绑定成功" onClose={close}>
        <InviterRows inviter={inviter} />
        <p className="mb-20 whitespace-pre-line">{'绑定成功，被邀请的注册奖励积\n分已补发到您的账户！'}</p>
        <PinkButton onClick={close}>我知道啦</PinkButton>
      </InvitationFrame>
    )
  return (
    <InvitationFrame title="填写邀请码" onClose={close}>
      <input
        className="h-47 w-full rounded-6 border border-current bg-[#ffe4ec] text-center font-bold text-18 outline-none placeholder:font-normal placeholder:text-[#fd5e8f]/60"
        placeholder="请输入邀请码"
        value={state.code}
        onChange={(event) => state.type(event.target.value)}
        onKeyDown={onEnter(state.save)}
        enterKeyHint="done"
        autoComplete="off"
      />
      <p className="my-15">注册后24小时内可填写</p>
      <div className="flex gap-15">
        <PinkButton className="w-120" onClick={state.save}>
          保存
        </PinkButton>
        <PinkButton className="w-120" onClick={close}>
          取消
        </PinkButton>
      </div>
    </InvitationFrame>
  )
})
