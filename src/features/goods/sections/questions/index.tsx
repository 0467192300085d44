import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { openGoodsQuestionsPage, showLeaveMessageSheet } from '../../openers'
import { RemarkCard, RemarkSkeleton } from '../../reviews/RemarkCard'
import type { SectionProps } from '../SectionProps'

export default function Questions({ goods: { pid, ask_third, can_send_ask }, page }: SectionProps) {
  const newest = ask_third?.list.slice(0, 2) ?? []
  const total = ask_third?.total ?? 0
  const isAwaited = !ask_third && page.parts.isAwaiting('questions')
  const canAsk = can_send_ask
  if (!canAsk && !newest.length && !isAwaited) return null
  return (
    <Section>
      <SectionHeader title="商品咨询" />
      {isAwaited ? (
        <RemarkSkeleton />
      ) : (
        <>
          {newest.map((question, index) => (
            <div key={question.id || index} className="border-line not-first-of-type:border-t">
              <RemarkCard remark={question} isQuestion isShort />
            </div>
          ))}
          {!newest.length && (
            <p className="flex flex-col items-center gap-6 pt-6 pb-15 text-13 text-slate">
              <Art name="nothing" className="h-60 w-90" />
              暂无咨询
            </p>
          )}
          <div className="flex justify-center gap-12">
            {canAsk && (
              <Button variant="outline" size="small" onClick={() => showLeaveMessageSheet({ pid })}>
                我要留言
              </Button>
            )}
            {total > 0 && (
              <Button variant="outline" size="small" onClick={() => openGoodsQuestionsPage({ pid })}>
                查看全部({total})
              </Button>
            )}
          </div>
        </>
      )}
    </Section>
  )
}
