import { defineComponent } from "vue";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { SearchField } from "#/common/widgets/search_field";
import * as Application from "#/router/application";
import { usePage } from "#/router/page";
import { Routes } from "#/router/routes";
import css from "./record_list.module.css";

interface Props {
  hint: string;
  scans?: boolean;
  numeric?: boolean;
  maxlength?: number;
  value: string;
  onChange: (text: string) => void;
  /** Receives the typed or scanned text. */
  onSearch: (text: string) => unknown;
}

/** The search field above a list, and with `scans` the camera beside it. */
export const SearchBar = defineComponent((props: Props) => {
  if (props.scans) useHardwareScanner(usePage(), (code) => props.onSearch(code));
  const scan = async () => {
    const code = await Application.pushForResult(Routes.scanPage);
    if (code) void props.onSearch(code);
  };
  return () => (
    <div class={css.search}>
      <SearchField
        class={css.field}
        placeholder={props.hint}
        inputmode={props.numeric ? "numeric" : "text"}
        maxlength={props.maxlength}
        value={props.value}
        onChange={props.onChange}
        onSearch={() => props.onSearch(props.value)}
      />
      {props.scans && <Button plain icon="ic_scan" aria-label="扫码" onClick={scan} />}
    </div>
  );
});
