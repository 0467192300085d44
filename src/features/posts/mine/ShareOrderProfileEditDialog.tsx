import { Camera } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { focusIssue } from '~/ui/input/fields/field'
import { TextField } from '~/ui/input/fields/TextField'
import { Avatar } from '~/ui/picture/Avatar'
import { ProfileEdit, type ShareOrderProfile } from './profile'

export default observer(function ShareOrderProfileEditDialog({ nickname, avatar, close }: LayerProps<ShareOrderProfile>) {
  const profile = usePageState(() => new ProfileEdit({ nickname, avatar }))
  const save = async () => {
    if (await profile.save()) close()
    else focusIssue()
  }
  return (
    <>
      <div className="grid justify-items-center px-20 pt-24 pb-20">
        <h2 className="mb-18 text-balance text-center font-semibold text-16 leading-22">晒单会以这个头像和昵称展示</h2>
        <button className="relative active:opacity-70" aria-label="更换头像" onClick={profile.choosePicture}>
          <Avatar imageUrl={profile.avatar} className="size-72" />
          <Camera className="absolute -right-2 bottom-0 rounded-full bg-white p-5 shadow-float" size={28} aria-hidden />
        </button>
        <span className="mt-8 text-14 text-slate">头像</span>
        <TextField
          className="mt-15 w-full"
          label="昵称"
          placeholder="请输入昵称"
          value={profile.nickname}
          error={profile.failure}
          enterKeyHint="done"
          onChange={profile.setNickname}
          onSubmit={save}
        />
      </div>
      <DialogButtons onAnswer={(confirmed) => (confirmed ? save() : close())} />
    </>
  )
})
