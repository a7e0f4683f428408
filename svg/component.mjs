import { parseDrawing } from './drawing.mjs';

const pascal = (name) => name.replace(/(?:^|-)(\w)/g, (_, letter) => letter.toUpperCase());
const camel = (name) => name.replace(/-(\w)/g, (_, letter) => letter.toUpperCase());

function write({ tag, attributes: { id, ...attributes }, children }, tags) {
  const inner = children.map((child) => write(child, tags)).join('');
  const pairs = Object.entries(attributes).map(([name, value]) => ` ${camel(name)}="${value}"`);
  if (tag === 'g' && !pairs.length) return inner;
  tags.add(pascal(tag));
  const head = `${pascal(tag)}${pairs.join('')}`;
  return inner ? `<${head}>${inner}</${pascal(tag)}>` : `<${head} />`;
}

export function toComponent(file) {
  const { attributes, children } = parseDrawing(file);
  const name = pascal(file.replace('.svg', ''));
  const tags = new Set();
  const body = children.map((child) => write(child, tags)).join('\n');
  const height = attributes.viewBox.split(' ')[3];
  const source = `import Svg, { ${[...tags].sort().join(', ')} } from 'react-native-svg';
import type { DrawingProps } from './types';

export const ${name} = ({ height = ${height}, width = height, style }: DrawingProps) => (
<Svg width={width} height={height} viewBox="${attributes.viewBox}" style={style} aria-hidden>
${body}
</Svg>
);
`;
  return { name, source };
}
