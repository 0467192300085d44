import { CheckBox } from '~/ui/input/CheckBox'
import { TermsLinks } from './TermsLinks'

interface TermsAgreementProps {
  checked: boolean
  onChange: (checked: boolean) => void
}

/** Below the main button of a form whose issue `agreement` leads here. */
export const TermsAgreement = (props: TermsAgreementProps) => (
  <div data-section="agreement" className="-my-6 text-12 text-slate">
    <CheckBox {...props}>
      查看澄岫市集
      <TermsLinks />
    </CheckBox>
  </div>
)
