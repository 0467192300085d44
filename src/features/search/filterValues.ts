/** The chosen filters of a search, each under its key. */
export type SearchFilterValues = Record<string, unknown>

/** Whether anything is filtered. A field that was emptied filters nothing. */
export const searchParamsHaveValue = (values: SearchFilterValues = {}) =>
  Object.values(values).some((value) => value !== undefined && value !== null && value !== '')
