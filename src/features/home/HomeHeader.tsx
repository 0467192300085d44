import { MessagesButton } from '~/features/messages/MessagesButton'
import { AllSitesSearch } from '~/features/search/AllSitesSearch'
import { Art } from '~/ui/art/Art'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'

export const HomeHeader = () => (
  <header className="shrink-0 pt-[env(safe-area-inset-top)]">
    <div className="flex h-54 items-center gap-10 pr-5 pl-15">
      <Art name="home_logo" label="澄岫市集" className="h-25 shrink-0" />
      <AllSitesSearch>
        <CurrencySwitch />
      </AllSitesSearch>
      <MessagesButton />
    </div>
  </header>
)
