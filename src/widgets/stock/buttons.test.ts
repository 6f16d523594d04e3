/*
 * Checks when a stock action sends its request and when it warns about a lost response, with both
 * dialogs mocked. The page's runner and the list row's adapter get the same button, since each
 * makes its checks and asks its question on a path of its own. The second test keeps one runner
 * for all its presses, because the unknown outcome is stored there.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { RequestFailed } from "#/utils/request_failed";
import { ActionRunner, type DocumentButton, onRow } from "./buttons";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
beforeEach(() => void vi.resetAllMocks());

const onPage = () => {
  const runner = new ActionRunner(async () => {});
  return (button: DocumentButton) => runner.press(button);
};

test.each([
  ["page", onPage()],
  ["row", (button: DocumentButton) => onRow(button).run()],
])("a button of a %s sends nothing before its checks pass and the user agrees", async (_, press) => {
  const run = vi.fn(async () => true as const);
  const button: DocumentButton = { label: "审核", ask: ["审核确认", "是否审核"], run };
  // The first press uses up the refusal. The second would be agreed to, so only its failing check
  // keeps `run` from being called.
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValue(true);
  await press(button);
  await press({ ...button, checks: () => ["单据已修改，请先提交"] });
  expect(run).not.toHaveBeenCalled();
  await press(button);
  expect(run).toHaveBeenCalledOnce();
});

test("a refusal settles nothing: the action without a response before it is still warned about", async () => {
  const press = onPage();
  const run = vi.fn<DocumentButton["run"]>(async () => true);
  run.mockRejectedValueOnce(new RequestFailed("offline")).mockResolvedValueOnce(null);
  vi.mocked(showAgreeDialog).mockResolvedValue(false); // 仍要入库
  // The first press gets no response and had nothing to warn about: 0. The second warns, then is
  // refused: 1. The refusal leaves `unknown` set, so the third warns again: 2.
  for (const warnings of [0, 1, 2]) {
    await press({ label: "入库", run });
    expect(showAgreeDialog).toHaveBeenCalledTimes(warnings);
  }
});
