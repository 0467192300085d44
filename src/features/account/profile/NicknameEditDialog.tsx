import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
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
    <div className="grid justify-items-center px-15 pt-24 pb-20">
      <MyAvatar className="size-50" />
      <TextField
        className="my-15 w-full"
        label="昵称"
        placeholder="请输入昵称"
        value={state.text}
        error={state.failure}
        enterKeyHint="done"
        autoFocus
        onChange={state.type}
        onSubmit={save}
      />
      <div className="grid w-full grid-cols-2 gap-15">
        <Button look="secondary" onClick={() => close()}>
          取消
        </Button>
        <Button onClick={save}>确定</Button>
      </div>
    </div>
  )
})
