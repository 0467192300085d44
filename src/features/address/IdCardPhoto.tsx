import { Camera } from 'lucide-react'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { IdCardSide } from './sendIdCardPhoto'

const names = { front: '上传身份证人像面', back: '上传身份证国徽面' }

interface IdCardPhotoProps {
  side: IdCardSide
  url?: string
  onAdd: () => unknown
}

export const IdCardPhoto = ({ side, url, onAdd }: IdCardPhotoProps) => (
  <figure>
    <div className="relative aspect-315/198 overflow-clip rounded-12 bg-mist">
      {url ? (
        <button className="absolute inset-0" aria-label="查看照片" onClick={() => openImageViewer({ images: [url] })}>
          <RetryNetworkImage imageUrl={url} className="size-full object-contain" />
        </button>
      ) : (
        <Blank side={side} />
      )}
      <button
        className={`absolute grid place-items-center active:opacity-70 ${url ? 'right-0 bottom-0 size-48' : 'inset-0'}`}
        aria-label={names[side]}
        onClick={() => onAdd()}
      >
        <span className={`grid place-items-center rounded-full bg-white shadow-float ${url ? 'size-32' : 'size-44'}`}>
          <Camera size={url ? 16 : 20} strokeWidth={1.75} />
        </span>
      </button>
    </div>
    <figcaption className="mt-8 text-center text-12 text-slate *:inline-block">
      <span>上传身份证</span>
      <span>{side === 'front' ? '人像面' : '国徽面'}</span>
    </figcaption>
  </figure>
)

const Blank = ({ side }: { side: IdCardSide }) => (
  <svg viewBox="0 0 158 99" className="absolute inset-0 size-full fill-[#d5dfe9]" aria-hidden>
    <rect x="8.75" y="8.75" width="140.5" height="81.5" rx="7" className="fill-white stroke-[#c9d5e1]" strokeWidth="1.5" />
    {side === 'front' ? (
      <>
        <path d="M19 21h32v6H19zM19 34h24v6H19zM19 47h40v6H19zM19 73h78v6H19z" />
        <circle cx="125" cy="34" r="10" />
        <path d="M107 64c0-12 8-17 18-17s18 5 18 17z" />
      </>
    ) : (
      <>
        <circle cx="29" cy="29" r="11" />
        <path d="M50 19h78v8H50zM62 32h54v7H62zM40 66h60v5H40zM40 76h74v5H40z" />
      </>
    )}
  </svg>
)
