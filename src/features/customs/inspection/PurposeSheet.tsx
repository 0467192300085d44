import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Choice } from '~/ui/input/choices/Choice'
import { FormValidation } from '~/ui/input/fields/FormValidation'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { type GoodsUse, maxWordingLength, type Purpose, purposeKinds, purposes } from './Purpose'

export default observer(function PurposeSheet({ purpose, layer, close }: LayerProps<{ purpose: Purpose }, GoodsUse>) {
  const { kind, wording, use, choose, setWording } = purpose
  const [validation] = useState(() => new FormValidation(() => purpose.issue))
  const confirm = () => validation.check() && close(use)
  useEffect(() => {
    layer.tapBesideCloses = 'afterWriting'
  }, [layer])
  return (
    <>
      <SheetTitleBar title="用途" onClose={() => close()} />
      <div className="px-15 pb-15">
        <div className="flex flex-wrap gap-9">
          {purposeKinds.map((each) => (
            <Choice
              key={each}
              chosen={each === kind}
              onClick={() => choose(each)}
              className="flex min-h-44 grow items-center justify-center whitespace-nowrap px-12"
            >
              {purposes[each]}
            </Choice>
          ))}
        </div>
        {kind === 'other' && (
          <TextField
            className="mt-12"
            ariaLabel="用途"
            placeholder={`请输入用途（不超过${maxWordingLength}个字）`}
            maxLength={maxWordingLength}
            counter
            multiline
            autoFocus={!wording}
            value={wording}
            error={validation.errorAt('wording')}
            onChange={setWording}
          />
        )}
      </div>
      <BottomBar>
        <Button size="large" className="flex-1" issue={validation.hasIssue} onClick={confirm}>
          确定
        </Button>
      </BottomBar>
    </>
  )
})
