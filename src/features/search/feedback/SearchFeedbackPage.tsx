import { observer } from 'mobx-react-lite'
import { type FeedbackQuestion, feedbackInfo } from '~/api/search/feedback'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { ChoiceField } from '~/ui/input/fields/ChoiceField'
import { Form } from '~/ui/input/fields/Form'
import { TextField } from '~/ui/input/fields/TextField'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { QueryView } from '~/ui/state/QueryView'
import { type SearchFeedbackArgs, showEngineerCard } from '../openers'
import { answersTo, SearchFeedback } from './SearchFeedback'

export default observer(function SearchFeedbackPage({ args, close }: LayerProps<SearchFeedbackArgs>) {
  const feedback = usePageState(() => new SearchFeedback(args))
  return (
    <Page background="bg-ground">
      <TitleBar title="反馈内容" />
      <SearchSummary {...args} />
      <QueryView query={feedback.info} sample={sample}>
        {({ faq, feedback: others }) => (
          <>
            <Form>
              {[...faq, ...others].map((question) => (
                <Question key={question.name + question.title} question={question} feedback={feedback} />
              ))}
            </Form>
            <BottomBar>
              {args.picture && (
                <Button variant="secondary" size="large" onClick={() => showEngineerCard()}>
                  联系工程师
                </Button>
              )}
              <Submit feedback={feedback} onSent={close} />
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample = feedbackInfo({
  faq: [{ type: 'radio', title: '您遇到了什么问题', options: { 1: '一种回答', 2: '一种回答', 3: '一种回答' } }],
  feedback: [{ type: 'textarea', title: '建议' }],
})

const SearchSummary = ({ keyword, translated, count, picture }: SearchFeedbackArgs) => (
  <Section>
    {picture ? (
      <RetryNetworkImage imageUrl={picture.url} className="mx-auto h-150 w-full object-contain" />
    ) : (
      <>
        <p className="text-13 text-slate">当前展示搜索结果 {count} 个</p>
        <dl className="mt-12 grid grid-cols-2 gap-x-15 gap-y-4">
          <Keyword title="搜索关键词" word={keyword} />
          {translated && <Keyword title="翻译关键词" word={translated} />}
        </dl>
      </>
    )}
  </Section>
)

const Keyword = ({ title, word }: { title: string; word: string }) => (
  <div>
    <dt className="text-13 text-slate">{title}</dt>
    <dd className="wrap-anywhere mt-4 line-clamp-3 min-h-24 font-semibold text-18">{word}</dd>
  </div>
)

interface QuestionProps {
  question: FeedbackQuestion
  feedback: SearchFeedback
}

const Question = observer(function Question(props: QuestionProps) {
  const { question } = props
  const Answer = answerViews[question.type]
  if (!Answer) return null
  return (
    <Section className="pt-15 pb-9">
      {question.title && <SectionHeader title={<span data-section={question.title}>{question.title}</span>} className="px-15" />}
      <Answer {...props} />
    </Section>
  )
})

/** A second tap on the answer takes it back. */
const SingleChoice = observer(({ question, feedback }: QuestionProps) => (
  <Rows>
    {answersTo(question).map(({ value, label }) => (
      <Row
        key={value}
        label={label}
        control={
          <CheckBox
            checked={feedback.answerTo(question) === value}
            onChange={(isChosen) => feedback.answer(question, isChosen ? value : '')}
          />
        }
      />
    ))}
  </Rows>
))

const FromSheet = observer(function FromSheet({ question, feedback }: QuestionProps) {
  const options = answersTo(question)
  const index = options.findIndex(({ value }) => value === feedback.answerTo(question))
  const choose = async () => {
    const chosen = await showChoiceSheet({ title: question.title, labels: options.map(({ label }) => label), index })
    const answer = chosen !== undefined && options[chosen]
    if (answer) feedback.answer(question, answer.value)
  }
  return (
    <ChoiceField className="mt-9 px-15 pb-6" value={options[index]?.label} placeholder="请选择反馈问题种类" onClick={choose} />
  )
})

const invitation =
  '您可写下对澄岫市集的建议和吐槽，我们会认真处理，并不断努力改善哒，感谢您的支持~ 另外，如您有其他网站想要的商品，也可以输入希望代购的商品网址，人工审核后将商品购买链接推送给您'

const OwnWords = observer(({ question, feedback }: QuestionProps) => (
  <TextField
    className="mt-9 px-15 pb-6"
    multiline
    ariaLabel={question.title || '建议'}
    placeholder={invitation}
    maxLength={1000}
    counter
    value={feedback.answerTo(question)}
    onChange={(text) => feedback.answer(question, text)}
  />
))

const answerViews: Partial<Record<string, typeof SingleChoice>> = {
  radio: SingleChoice,
  select: FromSheet,
  textarea: OwnWords,
}

const Submit = observer(function Submit({ feedback, onSent }: { feedback: SearchFeedback; onSent: () => void }) {
  const send = async () => {
    if (!(await tryWithLoading(feedback.send))) return
    showToastMessage('已提交审核')
    onSent()
  }
  return (
    <Button size="large" className="flex-1" issue={feedback.issue} onClick={send}>
      提交审核
    </Button>
  )
})
