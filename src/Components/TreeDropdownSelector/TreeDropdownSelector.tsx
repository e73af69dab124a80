/*
 * Lets the user pick one file path from a list shown as a tree of folders. The field keeps whether
 * it is open, `Tree` turns the paths into nodes, and each row keeps its own expansion and draws
 * its children by calling itself one level deeper. A press on a file travels back up through
 * `onCheck` to `choose`, which reports the path and closes the tree. The chosen path itself stays
 * with the caller, in `value`.
 */
import { useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon, MaterialIcon } from '@/Components/Icon/Icon'
import { NamedColors, NamedFonts } from '@/theme'
import { convertToTree, type TemplateTreeNode } from './convertToTree'

interface TreeDropdownSelectorProps {
  label?: string
  /** file paths */
  templates?: string[]
  /**
   * Compared with node ids as a full path, root segment included, so a bare file name would mark
   * no row and open no folder.
   */
  value?: string
  onChange: (path: string) => void
}

/** One template from a tree of folders, which opens below the field. */
export function TreeDropdownSelector({ label = '', templates = [], value = '', onChange }: TreeDropdownSelectorProps) {
  // Closing unmounts the tree and with it the expansion of its rows, so the next opening starts
  // again from `value`.
  const [isOpen, setIsOpen] = useState(false)
  const choose = (path: string) => {
    onChange(path)
    setIsOpen(false)
  }
  return (
    <View>
      <Pressable role="button" aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.box}>
        <View style={styles.fill}>
          <Text style={styles.label}>{label}</Text>
          {!!value && <Text style={styles.value}>{value}</Text>}
        </View>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={NamedColors.Blue_1} />
      </Pressable>
      {isOpen && templates.length > 0 && <Tree templates={templates} value={value} onCheck={choose} />}
    </View>
  )
}

type Choice = { value: string; onCheck: (path: string) => void }

/**
 * `choice` gathers `value` and `onCheck`, which go down unchanged through all levels of rows.
 */
function Tree({ templates, ...choice }: Choice & { templates: string[] }) {
  // Compared by reference: the same array skips the rebuild when `value` changes, while a new
  // array with equal paths builds the tree again.
  const nodes = useMemo(() => convertToTree(templates), [templates])
  return (
    <View style={styles.tree}>
      {nodes.map((node) => (
        <CustomNodeRowComponent key={node.id} node={node} level={0} {...choice} />
      ))}
    </View>
  )
}

/** A node and, while it is expanded, what it holds. The folders that lead to the chosen file start expanded. */
function CustomNodeRowComponent({ node, level, ...choice }: Choice & { node: TemplateTreeNode; level: number }) {
  // Read at mount alone, so later presses are not overruled by `value`. The closing slash keeps
  // siblings apart: for "Root/Labels/Box.btw" the folder "Root/Labels" starts expanded, but
  // "Root/Lab" does not.
  const [isExpanded, setIsExpanded] = useState(choice.value.startsWith(`${node.id}/`))
  // Having children is what makes a folder. A leaf without `filePath`, such as a text file, is
  // drawn with the folder icon yet stays disabled.
  const isFolder = node.children.length > 0
  const isChecked = !isFolder && node.id === choice.value
  return (
    <>
      <Pressable
        role={isFolder ? 'button' : 'radio'}
        {...(isFolder ? { 'aria-expanded': isExpanded } : { 'aria-checked': isChecked })}
        disabled={!isFolder && !node.filePath}
        onPress={() => (isFolder ? setIsExpanded(!isExpanded) : choice.onCheck(node.id))}
        style={[styles.row, { paddingLeft: 12 + 15 * level }, isChecked && styles.checked]}
      >
        <MaterialIcon
          name={node.filePath ? 'file-document' : 'folder'}
          size={20}
          color={node.filePath ? NamedColors.Orange : NamedColors.Nav}
        />
        <Text style={[styles.name, isChecked && styles.checkedName]}>{node.name}</Text>
      </Pressable>
      {isExpanded &&
        node.children.map((child) => (
          <CustomNodeRowComponent key={child.id} node={child} level={level + 1} {...choice} />
        ))}
    </>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 53,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: NamedColors.Blue_1,
    backgroundColor: NamedColors.white,
  },
  label: { fontFamily: NamedFonts.regular, fontSize: 12, color: NamedColors.Grey_3 },
  value: { fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.Blue_1 },
  tree: { marginTop: 4, borderRadius: 4, overflow: 'hidden', backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingRight: 12,
    gap: 8,
    backgroundColor: NamedColors.white,
  },
  checked: { backgroundColor: NamedColors.Blue_1 },
  name: { flex: 1, fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.Nav },
  checkedName: { color: NamedColors.white },
})
