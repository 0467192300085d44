import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type LargeChoice, largeChoices } from '~/api/goods/codes'
import type { LargeGoodsEnsure } from '~/api/goods/model'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { CheckCircleOptionRow } from '~/ui/input/choices/CheckCircleOptionRow'

export interface LargeGoodsArgs {
  question: LargeGoodsEnsure
  /** Returns whether that has worked. Not called for a large item, whose freight the user must accept first. */
  save: (choice: LargeChoice) => Promise<boolean>
}

export default observer(function LargeGoodsDialog({ question, save, close }: LayerProps<LargeGoodsArgs, LargeChoice>) {
  const [choice, setChoice] = useState<LargeChoice>()
  const confirm = async () => {
    if (choice && (choice === largeChoices.large || (await save(choice)))) close(choice)
  }
  return (
    <>
      <h2 className="px-18 pt-24 pb-12 font-medium text-16 leading-23">
        该商品所属分类可能为超大件或超20kg，请判断并选择商品是否符合下列情况：
      </h2>
      <div className="mb-18 flex max-h-339 flex-col gap-9 overflow-y-auto px-18" data-section="choice">
        {question.choice_detail.map(({ type, title, desc }) => (
          <CheckCircleOptionRow
            key={type}
            option={{ title, subtitle: desc }}
            selected={choice === type}
            onClick={() => setChoice(type)}
          />
        ))}
      </div>
      <DialogButtons
        confirmText="继续购买"
        issue={!choice && ['choice', '请先选择商品情况']}
        onAnswer={(goesOn) => (goesOn ? confirm() : close())}
      />
    </>
  )
})
