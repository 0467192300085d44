import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { errorBorder, FieldNotes, inputMarks } from '~/ui/input/fields/field'
import { onEnter } from '~/ui/input/fields/onEnter'
import { TextInput } from '~/ui/input/fields/TextInput'
import { InvitationFrame, InviterRows, Outcome } from './InvitationFrame'
import { InviteCode } from './InviteCode'

export default observer(function InviteCodeBindDialog({ close }: LayerProps) {
  const state = usePageState(() => new InviteCode())
  const id = useId()
  const { failure, inviter, validation } = state
  const error = validation.errorAt('code')
  if (failure)
    return (
      <InvitationFrame isPlain title="绑定失败" onClose={close}>
        <Outcome>{failure}</Outcome>
        <DialogButtons cancelText={null} confirmText="我知道啦" onAnswer={() => close()} />
      </InvitationFrame>
    )
  if (inviter)
    return (
      <InvitationFrame title="绑定成功" onClose={close}>
        <InviterRows inviter={inviter} />
        <Outcome>绑定成功，被邀请的注册奖励积分已补发到您的账户！</Outcome>
        <DialogButtons cancelText={null} confirmText="我知道啦" onAnswer={() => close()} />
      </InvitationFrame>
    )
  return (
    <InvitationFrame title="填写邀请码" onClose={close}>
      <TextInput
        className={`mt-15 h-50 w-[calc(100%-40px)] rounded-12 bg-mist text-center font-semibold text-18 ring-ink placeholder:font-normal placeholder:text-16 placeholder:text-slate focus:ring-1 ${errorBorder(error)}`}
        placeholder="请输入邀请码"
        value={state.code}
        onChange={state.setCode}
        onKeyDown={onEnter(state.save)}
        enterKeyHint="done"
        autoComplete="off"
        {...inputMarks(id, error)}
      />
      <div className="flex justify-center">
        <FieldNotes id={id} variant="inside" error={error} />
      </div>
      <p className="mt-8 mb-20 text-12 text-slate">注册后24小时内可填写</p>
      <DialogButtons
        confirmText="保存"
        issue={validation.hasIssue}
        onAnswer={(confirmed) => (confirmed ? state.save() : close())}
      />
    </InvitationFrame>
  )
})
