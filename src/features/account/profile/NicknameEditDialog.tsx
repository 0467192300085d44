import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { focusIssue } from '~/ui/input/fields/field'
import { TextField } from '~/ui/input/fields/TextField'
import { MyAvatar } from '../MyAvatar'
import { NicknameEdit } from './NicknameEdit'

export default observer(function NicknameEditDialog({ close }: LayerProps) {
  const state = usePageState(() => new NicknameEdit())
  const save = async () => {
    if (await state.save()) close()
    else focusIssue()
  }
  return (
    <>
      <MyAvatar className="mx-auto mt-24 size-50" />
      <TextField
        className="mx-20 my-15"
        label="昵称"
        placeholder="请输入昵称"
        value={state.text}
        error={state.failure}
        enterKeyHint="done"
        autoFocus
        onChange={state.setText}
        onSubmit={save}
      />
      <DialogButtons onAnswer={(confirmed) => (confirmed ? save() : close())} />
    </>
  )
})
