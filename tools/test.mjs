import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { bin, buildApp, buildDemo, installBrowser, installPackages, run } from "./setup.mjs";

await Promise.all([installPackages(), installBrowser()]);
mkdirSync("build", { recursive: true });

/** @type {{ passed: number, failed: number }} */
const total = { passed: 0, failed: 0 };
/**
 * Counts one step: as one test, or as the tests that its report lists.
 * @param {string} name @param {Promise<unknown>} work @param {{ file: string, count: (report: any) => [number, number] }} [report]
 */
async function step(name, work, report) {
  const error = await work.then(
    () => null,
    (reason) => reason,
  );
  let [passed, failed] = error ? [0, 1] : [1, 0];
  try {
    if (report) [passed, failed] = report.count(JSON.parse(readFileSync(report.file, "utf8")));
    if (error) failed ||= 1;
  } catch {
    failed = 1; // it ended before it could report
  }
  total.passed += passed;
  total.failed += failed;
  console.log(`${failed ? "✗" : "✓"} ${name}${report ? `: ${passed} passed, ${failed} failed` : ""}`);
  if (failed && error) console.log(error.message);
  return failed === 0;
}

const unit = "build/unit.json";
const journeys = "build/journeys.json";
for (const file of [unit, journeys]) rmSync(file, { force: true });

const ready = await Promise.all([
  step("format, lint, layers, types", run("node", ["tools/check.mjs"])),
  step("unit tests", bin("vitest", ["run", "--reporter=default", "--reporter=json", `--outputFile=${unit}`]), {
    file: unit,
    count: ({ numPassedTests, numFailedTests }) => [numPassedTests, numFailedTests],
  }),
  step("release build", Promise.all([buildApp(), buildApp("test"), buildDemo()])),
]);
if (ready[2]) {
  // One browser context for each worker, emptied between journeys, saves most of the time.
  const env = { ...process.env, PW_TEST_REUSE_CONTEXT: "1" };
  await step("journeys", bin("playwright", ["test", ...process.argv.slice(2)], { env, loud: !process.env.CI }), {
    file: journeys,
    count: ({ stats }) => [stats.expected + stats.flaky, stats.unexpected],
  });
}
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
