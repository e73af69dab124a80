/*
 * Lets the user choose from a tree that is given as flat strings, with a dropdown for each level
 * opened so far. The helpers in `./levels` work on the split options, while the component keeps
 * the chosen path and the deepest level it may show. A pick cuts the path at its level and appends
 * the entry; `onChange` is called only once nothing lies below that entry.
 */
import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { ElementDropdown } from '@/Components/ElementDropdown/ElementDropdown'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { SPACING } from '@/theme'
import {
  type Choice,
  chooseEntry,
  countLevels,
  findOriginalValue,
  getCurrentLevelOptions,
  splitLevels,
  takeOverValue,
} from './levels'

interface NestedDropdownProps {
  /** Each option's levels are joined by "|". */
  options: string[]
  value?: string
  /** Called with a whole option, as it stands in `options`, once its last level is chosen. */
  onChange: (option: string) => void
  label: string
  error?: string
  mandatory?: boolean
  /** "token" draws it for the token-themed forms */
  look?: 'palette' | 'token'
}

const NOTHING: Choice = { path: [], depth: 0 }

/** One dropdown for each level of an option, the next one opening below what is chosen. */
export function NestedDropdown({
  options,
  value,
  onChange,
  label,
  error,
  mandatory,
  look = 'palette',
}: NestedDropdownProps) {
  const split = useMemo(() => options.map(splitLevels), [options])
  const [choice, setChoice] = useState(NOTHING)
  const [takenOver, setTakenOver] = useState<{ options?: string[]; value?: string }>({})
  // Setting state during render makes React run the component again before anything is drawn, and
  // recording the props first is what ends the repetition. Options are compared by identity, so a
  // parent that passes a fresh array on each render would drop a half-made choice.
  if (takenOver.options !== options || takenOver.value !== value) {
    setTakenOver({ options, value })
    // Losing the value alone keeps the choice on screen; only new options without a value clear
    // it.
    if (value) setChoice(takeOverValue(split, value))
    else if (takenOver.options !== options) setChoice(NOTHING)
  }

  const handleLevelChange = (level: number, entry: string) => {
    const next = chooseEntry(split, choice, level, entry)
    // Paths hold trimmed parts, so the caller's own string is looked up again: the path "A", "B"
    // gives back "A | B" with its blanks.
    const option = next.isLeaf ? findOriginalValue(options, next.choice.path) : undefined
    setChoice(next.choice)
    if (option !== undefined) onChange(option)
  }

  const count = countLevels(split)
  const levels = Array.from({ length: count }, (_, level) => getCurrentLevelOptions(split, level, choice.path))
  const isToken = look === 'token'
  return (
    <View style={isToken ? { gap: SPACING[2] } : { marginBottom: 21 }}>
      {levels.map((entries, level) => {
        // Depth alone is not enough, as options may end early. With "A | B" and "D", choosing "A"
        // and then "D" leaves the depth at 1, but level 1 has no entries and is left out.
        if (level > choice.depth || !entries.length) return null
        const isLast = level === choice.depth || !levels[level + 1]?.length
        const common = {
          label: mandatory ? `${label} *` : label,
          showLabel: level === 0,
          options: entries.map((entry) => ({ label: entry, value: entry })),
          value: choice.path[level],
          onChange: (entry: string) => handleLevelChange(level, entry),
        }
        return isToken ? (
          <AppDropdown
            key={level}
            {...common}
            placeholder={label}
            error={!!error}
            helper={isLast ? error : undefined}
            containerStyle={{ marginLeft: 8 * level }}
          />
        ) : (
          <ElementDropdown
            key={level}
            {...common}
            isNested
            error={level === count - 1 ? error : undefined}
            containerStyle={{ marginLeft: 8 * level, marginBottom: isLast ? 10 : 0 }}
          />
        )
      })}
      {!isToken && <FieldSeparator />}
    </View>
  )
}
