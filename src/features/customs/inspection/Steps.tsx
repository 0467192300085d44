export const Steps = () => (
  <ol className="mt-12 flex">
    {['提交信息', '海关查验', '国内配送'].map((step, index) => (
      <li
        key={step}
        aria-current={!index && 'step'}
        className="group relative flex-1 text-center text-12 text-slate leading-16 aria-[current=step]:font-semibold aria-[current=step]:text-ink"
      >
        <i className="absolute top-11 right-1/2 w-full border-black/20 border-t-2 border-dotted group-first:hidden" />
        <span className="relative z-1 mx-auto mb-4 grid size-24 place-items-center rounded-full border-2 border-[#cfc79a] bg-white font-digit font-semibold text-13 leading-none group-aria-[current=step]:border-ink group-aria-[current=step]:bg-ink group-aria-[current=step]:text-white">
          {index + 1}
        </span>
        {step}
      </li>
    ))}
  </ol>
)
