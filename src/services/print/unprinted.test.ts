// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { holding } from "#/utils/guarded";

const showAgreeDialog = vi.hoisted(() => vi.fn());
vi.mock("#/common/widgets/comm_dialog", () => ({ showAgreeDialog }));
const { tellUnprinted } = await import("./unprinted");

// With times in seconds: A is reported at 0, B at 8 together with a press, and the held action
// runs from 16 to 46.
test("orders without a ticket are named together, never in the middle of a payment or an order, and until somebody has seen it", async () => {
  vi.useFakeTimers();
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
  // The first dialog closes unseen, so both orders are kept and a second one names them again; the
  // true answer then ends it.
  showAgreeDialog.mockResolvedValueOnce(undefined).mockResolvedValue(true);
  void tellUnprinted("A", "A");
  await seconds(8);
  void tellUnprinted("B");
  dispatchEvent(new Event("pointerdown"));
  await seconds(8);
  void holding(() => new Promise((resolve) => setTimeout(resolve, 30_000)));
  // This reaches 54, eight seconds after the action ended, so the ten quiet seconds are not yet
  // over.
  await seconds(38);
  expect(showAgreeDialog).not.toHaveBeenCalled();
  await seconds(60);
  const content = expect.stringMatching(/：A、B$/);
  expect(showAgreeDialog.mock.calls).toEqual([
    [expect.objectContaining({ content })],
    [expect.objectContaining({ content })],
  ]);
});
