import type { ReactNode } from 'react'
import type { Opened } from '~/navigation/opener'
import { choosePictures } from './choose'
import type { PhotoSourceOptions } from './openers'

/** Stays open until there is a picture, so that who comes back from the camera without one can turn to the album. */
export default function PhotoSourceSheet({ extraItems = [], close }: Opened<PhotoSourceOptions, File>) {
  const choose = async (camera: boolean) => {
    const [photo] = await choosePictures({ camera })
    if (photo) close(photo)
  }
  return (
    <div className="divide-y divide-line text-16">
      <Choice onClick={() => choose(true)}>拍照</Choice>
      <Choice onClick={() => choose(false)}>从手机相册选择</Choice>
      {extraItems.map(({ label, act }) => (
        <Choice
          key={label}
          onClick={() => {
            close()
            act()
          }}
        >
          {label}
        </Choice>
      ))}
      <div className="border-fog border-t-8">
        <Choice onClick={() => close()}>取消</Choice>
      </div>
    </div>
  )
}

const Choice = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <button className="h-54 w-full active:bg-mist" onClick={onClick}>
    {children}
  </button>
)
