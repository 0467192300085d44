import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import type { FreightEstimate } from '~/api/goods/freight'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import type { Query } from '~/ui/state/Query'
import { RetryLine } from '~/ui/state/RetryLine'
import { StaggeredReveal, TypewriterText } from '~/ui/text/reveal'
import { FreightOrderCard } from './FreightOrderCard'
import { freightSummary } from './summary'

const beat = 1000
const promise = '正在为您快速查找全平台已发货历史订单中，和当前查看商品相近的商品。'

type Step = 'asked' | 'promising' | 'searching' | 'telling' | 'showing'

interface FreightAnswerProps {
  question: string
  estimate: Query<FreightEstimate>
  siteId?: string
  scene?: UserActionScene
  onFinished?: () => void
}

export const FreightAnswer = observer(function FreightAnswer({
  question,
  estimate,
  siteId,
  scene,
  onFinished,
}: FreightAnswerProps) {
  const [step, setStep] = useState<Step>('asked')
  const { value, failure } = estimate
  useEffect(() => {
    const next = step === 'asked' ? 'promising' : step === 'searching' && value ? 'telling' : undefined
    if (!next) return
    const timer = setTimeout(() => setStep(next), beat)
    return () => clearTimeout(timer)
  }, [step, value])
  return (
    <>
      <Bubble isOwn>{question}</Bubble>
      {step !== 'asked' && (
        <Bubble>
          <TypewriterText text={promise} onFinished={() => setStep('searching')} />
        </Bubble>
      )}
      {step === 'searching' &&
        (failure ? <RetryLine message={failure} onRetry={estimate.refresh} /> : <WaitingBubble siteId={siteId} />)}
      {value && (step === 'telling' || step === 'showing') && (
        <Bubble>
          <TypewriterText text={freightSummary(value)} onFinished={() => setStep('showing')} />
        </Bubble>
      )}
      {value && step === 'showing' && (
        <StaggeredReveal count={value.items.length} onFinished={onFinished}>
          {(index) => {
            const order = value.items[index]
            return order && <FreightOrderCard order={order} scene={scene} />
          }}
        </StaggeredReveal>
      )}
    </>
  )
})

const Bubble = ({ isOwn, children }: { isOwn?: boolean; children: ReactNode }) => (
  <p
    className={`max-w-[85%] rounded-16 px-12 py-9 text-14 leading-21 ${isOwn ? 'self-end rounded-br-3 bg-grape text-white' : 'self-start rounded-bl-3 bg-white'}`}
  >
    {children}
  </p>
)

const WaitingBubble = ({ siteId }: { siteId?: string }) => (
  <div className="self-start rounded-16 rounded-bl-3 bg-white px-15 py-12">
    <GoodsFetchingLoader siteId={siteId} message="" />
  </div>
)
