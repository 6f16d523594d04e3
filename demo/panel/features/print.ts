import type { PanelFeature } from "../feature";
import { changePaper } from "../panel";

export default {
  events: {
    小票机缺纸或换纸: () => (changePaper() ? "小票机换好了纸" : "小票机没有纸了"),
  },
} satisfies PanelFeature;
