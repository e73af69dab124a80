export interface SearchBarProps {
  searchValue: string
  onSearchInputChange: (text: string) => void
  onClear: () => void
  onSubmit: () => void
}

export function SearchBar(_props: SearchBarProps) {
  return null
}
