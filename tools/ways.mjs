import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { parseSync } from "vite";
import { filesOf } from "./setup.mjs";

// Which screen leads to which, read from the source: a page opens the paths that are named in its code and in all that its code uses.

/** @typedef {Record<string, any> & { type: string }} Node of a syntax tree */
/** @typedef {{ file: string, name: string }} Code what a file declares under a name, or all of it under "*" */
/** @typedef {{ uses: Code[], opens: Map<string, string | undefined> }} Found the paths with the texts that one taps, where they are known */

const ROUTES = "src/router/routes";
const HOME = "/homeMain";

/** @param {string} file @returns {Node[]} */
const statementsOf = (file) => parseSync(file, readFileSync(file, "utf8")).program.body;

/** @param {unknown} value @returns {Node[]} */
const nodesIn = (value) =>
  Array.isArray(value)
    ? value.flatMap(nodesIn)
    : value && typeof value === "object" && "type" in value
      ? [/** @type {Node} */ (value)]
      : [];
/** @param {Node} node */
const childrenOf = (node) => nodesIn(Object.values(node));

/** The paths by the names that the code has for them, as in `Routes.member`. @type {Map<string, string>} */
const paths = new Map();
/** @param {Node} node */
function readPaths(node) {
  if (node.type === "Property" && node.value.type === "NewExpression") {
    paths.set(node.key.name, node.value.arguments[0].value);
  } else childrenOf(node).forEach(readPaths);
}
filesOf(ROUTES).flatMap(statementsOf).forEach(readPaths);

/** @param {string} from @param {string} target as an import has it */
function fileOf(from, target) {
  const path = target.startsWith("#/") ? join("src", target.slice(2)) : join(dirname(from), target);
  return /^[#.]/.test(target) ? [`${path}.ts`, `${path}.tsx`].find(existsSync) : undefined;
}

/** The text on a button, a tile or a row. @param {Node} node @returns {string | undefined} */
function labelOf({ type, properties, openingElement, children, elements, arguments: given }) {
  /** @param {Node[]} all */
  const named = (all) => all.filter(({ key, name }) => (key ?? name)?.name === "label");
  const texts =
    type === "ObjectExpression"
      ? named(properties)
      : type === "JSXElement"
        ? [...named(openingElement.attributes), ...children]
        : (elements ?? given);
  return nodesIn(texts)
    .map(({ value }) => value?.value ?? value)
    .find((text) => typeof text === "string" && /\p{Script=Han}/u.test(text))
    ?.trim();
}

/** What each declaration of a file uses and opens. @param {string} file @returns {Map<string, Found>} */
function read(file) {
  /** @type {Map<string, Code>} */
  const known = new Map();
  /** @type {Map<string, Node>} */
  const declared = new Map();
  /** @type {Code[]} */
  const passedOn = [];
  for (const statement of statementsOf(file)) {
    const target = statement.source && fileOf(file, statement.source.value);
    if (target && statement.type === "ExportAllDeclaration") passedOn.push({ file: target, name: "*" });
    for (const { type, local, imported, exported } of (target && statement.specifiers) || []) {
      const name = type === "ImportNamespaceSpecifier" ? "*" : (imported ?? local).name;
      known.set((exported ?? local).name, { file: target, name });
    }
    const declaration = statement.declaration ?? statement;
    for (const one of declaration.declarations ?? [declaration]) {
      if (one.id?.type === "Identifier") declared.set(one.id.name, one);
    }
  }
  for (const name of declared.keys()) known.set(name, { file, name });

  /** @param {Node} node @param {Found} found @param {string} [label] */
  const search = (node, found, label) => {
    const { type, object, property } = node;
    if (/^TS(Type|Interface)/.test(type)) return;
    if (/^(JSX)?Identifier$/.test(type)) {
      const code = known.get(node.name);
      if (code) found.uses.push(code);
    } else if (type === "MemberExpression" && !node.computed) {
      const code = known.get(object.name);
      const path = code?.file.startsWith(ROUTES) && paths.get(property.name);
      if (path) found.opens.set(path, found.opens.get(path) ?? label);
      else if (code?.name === "*") found.uses.push({ ...code, name: property.name });
      else search(object, found, label);
    } else if (type === "Property" && !node.computed) search(node.value, found, label);
    else for (const one of childrenOf(node)) search(one, found, labelOf(node) ?? label);
  };
  const all = new Map(
    [...known].map(([name, code]) => [name, /** @type {Found} */ ({ uses: [code], opens: new Map() })]),
  );
  for (const [name, node] of declared) {
    const found = { uses: [], opens: new Map() };
    search(node, found);
    all.set(name, found);
  }
  return all.set("*", {
    uses: [...passedOn, ...[...declared.keys()].map((name) => ({ file, name }))],
    opens: new Map(),
  });
}

/** @type {Map<string, Map<string, Found>>} */
const files = new Map();

/** The paths that a page opens. @param {Code} page */
function opensOf(page) {
  /** @type {Found["opens"]} */
  const opens = new Map();
  const seen = new Set();
  const queue = [page];
  for (const { file, name } of queue) {
    if (seen.has(`${file} ${name}`) || file.startsWith(ROUTES)) continue;
    seen.add(`${file} ${name}`);
    const all = files.get(file) ?? read(file);
    files.set(file, all);
    const found = all.get(name) ?? all.get("*");
    queue.push(...(found?.uses ?? []));
    for (const [path, label] of found?.opens ?? []) opens.set(path, opens.get(path) ?? label);
  }
  return opens;
}

/**
 * The shortest way from the home to each screen, by its path. A step has the text that one taps, or else the title of its screen.
 * @param {{ path: string, title: string, name: string, file: string }[]} screens
 * @returns {Map<string, string>}
 */
export function waysTo(screens) {
  const ways = new Map([[HOME, "首页"]]);
  for (const [from, way] of ways) {
    const page = screens.find(({ path }) => path === from);
    for (const [path, label] of page ? opensOf(page) : []) {
      const step = label ?? screens.find((screen) => screen.path === path)?.title;
      if (step && !ways.has(path)) ways.set(path, from === HOME ? step : `${way} › ${step}`);
    }
  }
  return ways;
}
