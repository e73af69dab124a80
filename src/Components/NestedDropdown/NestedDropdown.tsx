import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { ElementDropdown } from '@/Components/ElementDropdown/ElementDropdown'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import {
  type Choice,
  chooseEntry,
  countLevels,
  findOriginalValue,
  getCurrentLevelOptions,
  splitLevels,
  takeOverValue,
} from './levels'

export interface NestedDropdownProps {
  /** Each option's levels are joined by "|". */
  options: string[]
  value?: string
  /** Called with a whole option, as it stands in `options`, once its last level is chosen. */
  onChange: (option: string) => void
  label: string
  error?: string
  mandatory?: boolean
}

const NOTHING: Choice = { path: [], depth: 0 }

/** One dropdown for each level of an option, the next one opening below what is chosen. */
export function NestedDropdown({ options, value, onChange, label, error, mandatory }: NestedDropdownProps) {
  const split = useMemo(() => options.map(splitLevels), [options])
  const [choice, setChoice] = useState(NOTHING)
  const [takenOver, setTakenOver] = useState<{ options?: string[]; value?: string }>({})
  if (takenOver.options !== options || takenOver.value !== value) {
    setTakenOver({ options, value })
    if (value) setChoice(takeOverValue(split, value))
    else if (takenOver.options !== options) setChoice(NOTHING)
  }

  const choose = (level: number, entry: string) => {
    const next = chooseEntry(split, choice, level, entry)
    const option = next.isLeaf ? findOriginalValue(options, next.choice.path) : undefined
    setChoice(next.choice)
    if (option !== undefined) onChange(option)
  }

  const count = countLevels(split)
  const levels = Array.from({ length: count }, (_, level) => getCurrentLevelOptions(split, level, choice.path))
  return (
    <View style={{ marginBottom: 21 }}>
      {levels.map((entries, level) => {
        if (level > choice.depth || !entries.length) return null
        const isLast = level === choice.depth || !levels[level + 1]?.length
        return (
          <ElementDropdown
            key={level}
            label={mandatory ? `${label} *` : label}
            showLabel={level === 0}
            options={entries.map((entry) => ({ label: entry, value: entry }))}
            value={choice.path[level]}
            onChange={(entry) => choose(level, entry)}
            returnValueType="label"
            isNested
            error={level === count - 1 ? error : undefined}
            containerStyle={{ marginLeft: 8 * level, marginBottom: isLast ? 10 : 0 }}
          />
        )
      })}
      <FieldSeparator />
    </View>
  )
}
