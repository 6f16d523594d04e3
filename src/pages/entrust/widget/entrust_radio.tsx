import { ref } from "vue";
import { confirm } from "#/common/widgets/comm_dialog";
import { Tick } from "#/common/widgets/tick";

type Mode = "manual" | "timed";

const MODES = [
  ["manual", "开启手动托管"],
  ["timed", "开启自动托管"],
] as const;

/** Asks how the store is to be handed over; undefined when the user cancels. */
export async function showOpenEntrustDialog(): Promise<Mode | undefined> {
  const chosen = ref<Mode>("manual");
  const content = () =>
    MODES.map(([mode, label]) => (
      <Tick
        key={mode}
        radio
        value={chosen.value === mode}
        onChange={() => {
          chosen.value = mode;
        }}
      >
        {label}
      </Tick>
    ));
  return (await confirm("", { title: "开启托管", content })) ? chosen.value : undefined;
}
