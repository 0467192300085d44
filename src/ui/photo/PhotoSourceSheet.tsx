import { Camera, Image, type LucideProps } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { ActionList } from '~/ui/input/pickers/ActionSheet'
import { choosePictures } from './choose'
import type { PhotoSourceOptions, SeveralPhotos } from './openers'

const iconProps = { size: 22, strokeWidth: 1.5, className: 'shrink-0' } satisfies LucideProps

/**
 * Lets the user take a photo, or choose one from the album. It closes once `mayTake` accepts the photos, or the user cancels. A
 * user who may add several photos can still use the album after leaving the camera without one.
 */
export default observer(function PhotoSourceSheet({
  extraItems = [],
  multiple,
  mayTake = () => true,
  close,
}: LayerProps<PhotoSourceOptions & SeveralPhotos, File[]>) {
  const choose = (choice: Parameters<typeof choosePictures>[0]) => async () => {
    const photos = await choosePictures(choice)
    if (photos.length && mayTake(photos)) close(photos)
  }
  const extraActions = extraItems.map(({ label, icon: Icon, act }) => ({
    label,
    icon: <Icon {...iconProps} />,
    act: () => {
      close()
      act()
    },
  }))
  return (
    <ActionList
      hiddenTitle="添加图片"
      actions={[
        { label: '拍照', icon: <Camera {...iconProps} />, act: choose({ camera: true, onCancel: multiple ? undefined : close }) },
        { label: '从手机相册选择', icon: <Image {...iconProps} />, act: choose({ multiple, onCancel: close }) },
        ...extraActions,
      ]}
      onCancel={close}
    />
  )
})
