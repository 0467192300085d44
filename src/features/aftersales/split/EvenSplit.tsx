import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { SplitDetail } from '~/api/aftersales/split'
import { Button } from '~/ui/input/Button'
import { errorBorder, FieldNotes, inputMarks } from '~/ui/input/fields/field'
import { TextInput } from '~/ui/input/fields/TextInput'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Section } from '~/ui/layout/Section'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'
import type { Packages } from './Packages'

/** The warehouse divides the goods. */
export const EvenSplit = observer(function EvenSplit({ detail, packages }: { detail: SplitDetail; packages: Packages }) {
  const { eligibility, notice_rich } = detail
  const id = useId()
  const error = packages.validation.errorAt('number')
  return (
    <>
      <Section>
        <label className={`block rounded-12 bg-butter p-12 ${errorBorder(error)}`}>
          <b className="font-semibold text-16">希望拆单单数</b>
          <TextInput
            className="mt-6 block h-44 w-full bg-transparent font-digit font-semibold text-30 tabular-nums outline-none placeholder:font-normal placeholder:font-sans placeholder:text-16 placeholder:text-slate"
            inputMode="numeric"
            autoComplete="off"
            maxLength={9}
            placeholder="最少为2"
            {...inputMarks(id, error)}
            value={packages.wantedCount}
            onChange={packages.setWantedCount}
          />
        </label>
        <FieldNotes id={id} error={error} />
        <div className="mt-9">
          <Fact label="拆单费用" value={`每个拆单包裹${yenText(eligibility?.average_fee_per_package_jp ?? 0)}`} />
        </div>
        {notice_rich && (
          <HtmlContentView html={notice_rich} className="mt-9 border-line border-t pt-12 text-13 text-slate leading-20" />
        )}
      </Section>
      <BottomBar>
        <Button size="large" className="flex-1" issue={packages.validation.hasIssue} onClick={packages.splitEvenly}>
          申请平均拆单
        </Button>
      </BottomBar>
    </>
  )
})
