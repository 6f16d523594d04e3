import { withMask } from "#/overlay/loading_mask";
import { loadPart } from "#/router/application";
import { Observed } from "#/utils/observed";
import css from "./area_picker.module.css";
import { showChooser } from "./list_picker";
import { PickerWheels } from "./picker_wheels";

export interface Area {
  provinceName: string;
  cityName: string;
  areaName: string;
}
interface Place {
  value: number;
  text: string;
}

const placesOf = (names: Record<string, string>): Place[] =>
  Object.entries(names).map(([code, text]) => ({ value: Number.parseInt(code, 10), text }));
/** A city's code begins with the two digits of its province, a district's with the four of its city. */
const within = (places: Place[], outer: Place | undefined, size: number) =>
  places.filter(({ value }) => Math.floor(value / size) === Math.floor((outer?.value ?? 0) / size));

/** A province, a city in it and a district of that. `PickerWheels` draws it. */
class AreaSelect extends Observed {
  private chosen: Place[] = [];

  constructor(private readonly places: Place[][]) {
    super();
    this.turn([]);
  }
  get wheels() {
    const [provinces = [], cities = [], districts = []] = this.places;
    const [province, city] = this.chosen;
    return [provinces, within(cities, province, 10_000), within(districts, city, 100)];
  }
  get selected() {
    return this.chosen.map(({ value }) => value);
  }
  /** Changing the province resets to its first city, and changing the city resets to its first district. */
  turn(selected: number[]) {
    this.chosen = [];
    for (let i = 0; i < 3; i++) {
      const wheel = this.wheels[i]!;
      this.chosen.push(wheel.find(({ value }) => value === selected[i]) ?? wheel[0]!);
    }
  }
  /** Selects the province, city and district with these names, as far as they are found. */
  find(names: string[]) {
    for (const [i, name] of names.entries()) {
      const found = this.wheels[i]!.find(({ text }) => text === name);
      if (found) this.turn([...this.selected.slice(0, i), found.value]);
    }
  }
  get area(): Area {
    const [provinceName = "", cityName = "", areaName = ""] = this.chosen.map(({ text }) => text);
    return { provinceName, cityName, areaName };
  }
}

/** Lets the user pick a province, city and district of China, starting at `current`. Resolves to undefined if cancelled. */
export async function showAreaPicker(current?: Partial<Area>): Promise<Area | undefined> {
  const { areaList } = await withMask(() => loadPart(() => import("@vant/area-data")));
  const select = new AreaSelect([areaList.province_list, areaList.city_list, areaList.county_list].map(placesOf));
  if (current) select.find([current.provinceName ?? "", current.cityName ?? "", current.areaName ?? ""]);
  return showChooser(
    "选择地区",
    () => <PickerWheels class={css.wheels} select={select} />,
    () => select.area,
  );
}
