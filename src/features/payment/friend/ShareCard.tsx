import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { createRef, type Ref } from 'react'
import { delay } from '~/device/clock'
import { writeUserLog } from '~/device/userLog'
import { withLoading } from '~/ui/feedback/feedback'

interface ShareCardProps {
  message: string
  /** In yuan. */
  amount: string
}

export function withShareCard<T>(card: ShareCardProps, work: () => Promise<T>) {
  const drawn = createRef<HTMLDivElement>()
  return withLoading(
    async () => {
      const [result] = await Promise.all([work(), delay(1000)])
      return { result, cover: await pictureOf(drawn.current) }
    },
    <div className="rounded-12 bg-white p-15">
      <ShareCard {...card} ref={drawn} />
    </div>,
  )
}

/** If that fails, the friend gets no picture, but they can still pay. */
async function pictureOf(card: HTMLElement | null) {
  if (!card) return undefined
  try {
    const { domToBlob } = await import('modern-screenshot')
    return await domToBlob(card, { scale: devicePixelRatio, type: 'image/png' })
  } catch (error) {
    writeUserLog('the picture of a friend payment', error)
    return undefined
  }
}

/** The card always has the same shape: the gift fills the space above the message. Only very large texts make the card higher. */
const ShareCard = ({ message, amount, ref }: ShareCardProps & { ref: Ref<HTMLDivElement> }) => (
  <div ref={ref} className="relative flex aspect-5/4 w-270 flex-col justify-end bg-butter p-15">
    <img src={gift} alt="" className="mx-auto mb-auto h-0 max-h-72 w-72 grow object-contain" />
    <p className="wrap-anywhere rounded-12 rounded-bl-3 bg-white px-12 py-9 text-14 leading-20 shadow-soft">{message}</p>
    <p className="mt-9 flex items-baseline justify-between text-13 text-slate">
      代付金额
      <span className="text-ink">
        <b className="font-digit font-semibold text-24">{amount}</b> 元
      </span>
    </p>
  </div>
)
