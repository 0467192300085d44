import hands from '@lobehub/fluent-emoji-3d/assets/1f64f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { createRef, type Ref } from 'react'
import { writeUserLog } from '~/device/userLog'
import { withLoading } from '~/ui/feedback/feedback'

interface ShareCardProps {
  message: string
  /** In yuan. */
  amount: string
}

/** Shows what the friend will get while `work` runs, for a second at least. Answers what came of the work, and a picture of the card. */
export function withShareCard<T>(card: ShareCardProps, work: () => Promise<T>) {
  const drawn = createRef<HTMLDivElement>()
  return withLoading(
    async () => {
      const [answer] = await Promise.all([work(), new Promise((resolve) => setTimeout(resolve, 1000))])
      return { answer, cover: await pictureOf(drawn.current) }
    },
    <div className="rounded-12 bg-white p-15">
      <ShareCard {...card} ref={drawn} />
    </div>,
  )
}

/** The friend can pay without it. */
async function pictureOf(card: HTMLElement | null) {
  if (!card) return undefined
  try {
    const { domToBlob } = await import('modern-screenshot')
    return await domToBlob(card, { scale: devicePixelRatio })
  } catch (error) {
    writeUserLog('the picture of a friend payment', error)
    return undefined
  }
}

/** Always of one shape, whatever the message. */
const ShareCard = ({ message, amount, ref }: ShareCardProps & { ref: Ref<HTMLDivElement> }) => (
  <div ref={ref} className="relative flex aspect-5/4 w-270 items-center overflow-hidden bg-yellow p-15">
    <img src={gift} alt="" className="absolute top-9 left-12 size-44" />
    <div className="mt-30 w-full rounded-16 rounded-tl-3 bg-grape px-18 py-15 text-white">
      <p className="line-clamp-3 text-14 leading-20">{message}</p>
      <p className="mt-6 text-12">
        代付金额 <b className="font-digit font-semibold text-24">{amount}</b> 元
      </p>
    </div>
    <img src={hands} alt="" className="absolute right-18 bottom-3 size-40" />
  </div>
)
