import { Lightbulb } from 'lucide-react'
import type { ServiceItem } from '~/api/checkout/services'
import { Notice } from '~/ui/layout/Notice'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

export const Paragraphs = ({ of }: { of: ServiceItem }) =>
  of.content.map(({ title, desc }) => (
    <div key={title + desc} className="text-12 text-slate leading-18">
      <HtmlContentView html={title} className={desc ? 'text-ink' : ''} />
      {desc && <HtmlContentView html={desc} />}
    </div>
  ))

export const TipBox = ({ html }: { html: string }) =>
  html && (
    <Notice tone="warning" icon={Lightbulb}>
      <HtmlContentView html={html} />
    </Notice>
  )
