import { Camera, Image } from 'lucide-react'
import type { Opened } from '~/navigation/opener'
import { ActionList } from '~/ui/input/pickers/ActionSheet'
import { choosePictures } from './choose'
import type { PhotoSourceOptions } from './openers'

const look = { size: 22, strokeWidth: 1.5, className: 'shrink-0' }

/** Stays open until there is a picture, so that who comes back from the camera without one can turn to the album. */
export default function PhotoSourceSheet({
  extraItems = [],
  multiple,
  close,
}: Opened<PhotoSourceOptions & { multiple?: boolean }, File[]>) {
  const choose = (choice: Parameters<typeof choosePictures>[0]) => async () => {
    const photos = await choosePictures(choice)
    if (photos.length) close(photos)
  }
  const further = extraItems.map(({ label, icon: Icon, act }) => ({
    label,
    icon: <Icon {...look} />,
    act: () => {
      close()
      act()
    },
  }))
  return (
    <ActionList
      actions={[
        { label: '拍照', icon: <Camera {...look} />, act: choose({ camera: true }) },
        { label: '从手机相册选择', icon: <Image {...look} />, act: choose({ multiple }) },
        ...further,
      ]}
      onCancel={close}
    />
  )
}
