import { ref } from "vue";
import { FlatButton } from "../common/widgets/buttons";
import { showListPicker } from "../common/widgets/list_picker";
import * as ArrayRes from "../resource/array_res";
import type { Exhibit } from "./showcase";

/** Buttons that open something, and what the last one answered. */
const answering = (asks: Record<string, () => Promise<unknown>>) => () => {
  const answer = ref("");
  return () => (
    <div style={{ padding: "0 16px" }}>
      {Object.entries(asks).map(([name, ask]) => (
        <FlatButton
          key={name}
          onClick={async () => {
            answer.value = JSON.stringify(await ask()) ?? "undefined";
          }}
        >
          {name}
        </FlatButton>
      ))}
      <output style={{ display: "block" }}>{answer.value}</output>
    </div>
  );
};

const MANY = Array.from({ length: 500 }, (_, i) => ({ title: `第${i + 1}家门店`, obj: i }));

export default [
  {
    name: "showListPicker",
    show: answering({
      税率: () => showListPicker(ArrayRes.taxRateArray, 6),
      未选: () => showListPicker(ArrayRes.transferTypeArray),
      五百行: () => showListPicker(MANY, 250),
    }),
  },
] satisfies Exhibit[];
