import { isSuccess, ONLY_SUCCESS, refusalOf, successOf } from "#/common/base/base_presenter";
import { Loaded } from "#/common/loaded";
import { PagedList } from "#/common/paged_list";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { ListView } from "#/common/widgets/list_view";
import { NameSheet } from "#/common/widgets/name_sheet";
import { PageFrame } from "#/common/widgets/page_frame";
import { showSheet } from "#/common/widgets/sheet";
import type { BaseResp } from "#/model/base_resp";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path } from "#/router/path";
import { mayBeDone } from "#/services/lost_answer";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { Observed } from "#/utils/observed";
import { NameRow } from "#/widgets/record_list/name_row";
import { SearchBar } from "#/widgets/record_list/search_bar";
import css from "./selected_manager_base_page.module.css";

/** A list of names that goods are given: brands, units. */
export interface NamedThings<T> {
  /** What one of them is called: 品牌. */
  noun: string;
  searchHint: string;
  /** All of them, or null after a refusal. */
  load: () => Promise<T[] | null>;
  nameOf: (one: T) => string;
  /** Renames `one`, or creates a new one when it is null. */
  save: (name: string, one: T | null) => Promise<BaseResp>;
  remove: (one: T) => Promise<BaseResp>;
  /** The page on which they are managed. */
  manager: Path;
}

const ROWS = 50;

/** Loads all entries once, then pages and searches them locally. */
class NamedThingsState<T> extends Observed {
  searched = "";
  private readonly all = new Loaded(() => this.things.load());
  /** Set by a search, so that the next load of page 1 only filters and does not fetch again. */
  private searching = false;
  readonly list = new PagedList<T>(async (page) => {
    const isNew = page === 1 && !this.searching;
    this.searching = false;
    if (isNew || !this.all.value) await this.all.load();
    if (!this.all.value) return null;
    const found = this.all.value.filter((one) => this.things.nameOf(one).includes(this.searched));
    const end = page * ROWS;
    return { rows: found.slice(end - ROWS, end), more: end < found.length };
  });

  constructor(private readonly things: NamedThings<T>) {
    super();
  }

  search(text: string) {
    this.searched = text;
    this.searching = true;
    return this.list.load();
  }
}

/** The list on a page: a tap hands the row to `take` or, without that callback, opens it to be renamed or deleted. */
function selectedManagerBasePage<T>(things: NamedThings<T>, take?: (one: T) => void) {
  const { noun, nameOf } = things;
  const state = new NamedThingsState(things);
  const canChange = isHeadOfficeOperator();

  /** The list is reloaded in any case: the response can be lost though the change was made. */
  const changed = async (request: Promise<BaseResp>, done?: string) => {
    const reply = await request.finally(() => void state.list.reload({ fromTop: true }));
    const isDone = isSuccess(reply, ONLY_SUCCESS);
    toast(isDone ? (done ?? successOf(reply, "保存成功")) : refusalOf(reply), { centered: true });
    return isDone;
  };
  const edit = (one: T | null) => {
    const remove = async () =>
      (await confirm("", { title: `确定删除此${noun}？`, danger: true })) &&
      mayBeDone("删除", () => changed(things.remove(one as T), "删除成功"));
    void showSheet(() => () => (
      <NameSheet
        title={one ? `编辑${noun}` : `新增${noun}`}
        label={`${noun}名称`}
        placeholder={`请输入${noun}名称`}
        name={one ? nameOf(one) : ""}
        onSave={(typed: string) => mayBeDone("保存", () => changed(things.save(typed, one)))}
        onDelete={one ? remove : undefined}
      />
    ));
  };
  const choose = (one: T) => (take ? take(one) : edit(one));
  const manage = async () => {
    await Application.pushForResult(things.manager);
    await state.list.reload({ fromTop: true });
  };

  const row = (one: T, index: number) => (
    <NameRow key={index} name={nameOf(one)} edits={!take} onClick={() => choose(one)} />
  );
  const content = () => (
    <div class={css.content}>
      <SearchBar
        hint={things.searchHint}
        value={state.searched}
        onChange={(text: string) => state.search(text)}
        onSearch={() => state.list.load()}
      />
      <div class={css.list}>
        <ListView list={state.list} row={row} empty={`暂无${noun}`} />
      </div>
    </div>
  );
  const bottom = () =>
    canChange && (
      <BottomBar>
        <Button onClick={() => edit(null)}>{`新增${noun}`}</Button>
      </BottomBar>
    );
  const actions = () =>
    take &&
    canChange && (
      <Button plain onClick={manage}>
        管理
      </Button>
    );
  return () => <PageFrame title={`选择${noun}`} v-slots={{ actions, default: content, bottom }} />;
}

/** A page that closes with the one that was tapped. */
export const selectedPage = <T,>(name: string, things: NamedThings<T>) =>
  page<object, T>(name, (_, self) => selectedManagerBasePage(things, (one) => self.close(one)));
/** A page on which they are made, named and deleted. */
export const managerPage = <T,>(name: string, things: NamedThings<T>) =>
  page(name, () => selectedManagerBasePage(things));
