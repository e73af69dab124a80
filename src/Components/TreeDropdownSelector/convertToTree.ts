export interface TemplateTreeNode {
  /** the path up to and including this node */
  id: string
  name: string
  children: TemplateTreeNode[]
  /** only on what can be printed */
  filePath?: string
}

/** Template paths as folders and files. Their first segment, the service's root, is no node. */
export function convertToTree(paths: string[]) {
  const top: TemplateTreeNode[] = []
  for (const path of paths) {
    const [root = '', ...names] = path.split('/')
    let level = top
    let id = root
    for (const name of names) {
      id += `/${name}`
      let node = level.find((other) => other.name === name)
      if (!node) {
        node = { id, name, children: [], ...(id === path && name.endsWith('.btw') && { filePath: path }) }
        level.push(node)
      }
      level = node.children
    }
  }
  return top
}
