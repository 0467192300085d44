import { ChevronRight, ShieldCheck } from 'lucide-react'
import { showSunshineCustomsSheet } from '~/features/cart/openers'

export default () => (
  <button
    className="relative mt-8 flex min-h-52 w-full items-center gap-8 rounded-16 bg-white px-15 text-left text-14 shadow-soft active:opacity-60"
    onClick={() => void showSunshineCustomsSheet()}
  >
    <ShieldCheck size={20} className="text-green" aria-hidden />
    <span className="font-medium text-green">阳光通关服务</span>
    <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 ml-auto text-ash" aria-hidden />
  </button>
)
