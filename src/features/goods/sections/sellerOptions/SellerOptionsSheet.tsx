import { Lightbulb } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { jsonToStringList } from '~/api/client/read'
import { translateGetGoodsOptionsZh } from '~/api/goods'
import type { GoodsOptionField } from '~/api/goods/description'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { ChoiceField } from '~/ui/input/fields/ChoiceField'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { Query } from '~/ui/state/Query'
import { Skeleton } from '~/ui/state/skeletons'
import { chooseSellerOption } from '../../openers'
import type { SellerOptions } from '../../state/SellerOptions'

/** The questions may stay in Japanese. */
const loadWords = (pid: string, { reading }: SellerOptions) =>
  new Query(async () => {
    const words = await translateGetGoodsOptionsZh({ pid }).catch(() => new Map<string, string>())
    await reading
    return words
  })

export default observer(function SellerOptionsSheet({
  sellerOptions,
  pid,
  close,
}: LayerProps<{ sellerOptions: SellerOptions; pid: string }>) {
  const words = usePageState(() => loadWords(pid, sellerOptions)).value
  const inChinese = (text: string) => words?.get(text) || text
  const options = sellerOptions.options.filter(({ label, input_type }) => label && input_type)
  const save = () =>
    withLoading(async () => {
      await sellerOptions.save()
      close()
    })
  return (
    <>
      <SheetTitleBar title="卖家可选备注" onClose={close} />
      <div className="px-15 pb-15">
        <Notice tone="warning" icon={Lightbulb}>
          以下选项为卖家要求在下单时填写备注，如与代购无关内容，或您不知道如何选择可不填写，买手会根据实际情况选择填写。如有和商品本身相关的选项未填写时，可能会造成买手无法接单，请谨慎下单。
        </Notice>
        {words ? (
          options.map((option) => (
            <Question key={option.label} option={option} sellerOptions={sellerOptions} inChinese={inChinese} />
          ))
        ) : (
          <Skeleton count={options.length}>
            <h3 className="mt-18 mb-8">卖家的一个问题</h3>
            <TextField value="" onChange={() => {}} />
          </Skeleton>
        )}
      </div>
      <BottomBar>
        <Button className="flex-1" size="large" onClick={save}>
          保存备注
        </Button>
      </BottomBar>
    </>
  )
})

interface QuestionProps {
  option: GoodsOptionField
  sellerOptions: SellerOptions
  inChinese: (text: string) => string
}

const Question = observer(function Question({ option, sellerOptions, inChinese }: QuestionProps) {
  const { label, input_type, raw } = option
  const name = inChinese(label)
  const answer = sellerOptions.answerTo(label)
  const choose = async () => {
    const choices = Array.isArray(raw.options) ? jsonToStringList(raw.options) : []
    const chosen = await chooseSellerOption({
      title: name,
      choices,
      chosen: answer.filter((text) => choices.includes(text)),
      isMultiple: input_type === 'multi_select',
      inChinese,
    })
    if (chosen) sellerOptions.setAnswer(option, chosen)
  }
  return (
    <section>
      <h3 className="mt-18 mb-8 font-medium text-14">{name}</h3>
      {input_type === 'text' ? (
        <TextField
          ariaLabel={name}
          placeholder="请填写 20文字以内"
          value={answer[0] ?? ''}
          onChange={(text) => sellerOptions.setAnswer(option, [text])}
        />
      ) : (
        <ChoiceField value={answersText(answer.map(inChinese))} onClick={choose} />
      )}
    </section>
  )
})

const answersText = (answers: string[]) => (answers.length > 1 ? answers.map((answer) => `【${answer}】`).join() : answers[0])
