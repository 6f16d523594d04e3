import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { DeskInfoDetails, StoreCodes } from "#/model/desk_management/desk_info";
import { toast } from "#/overlay/toast";
import { savePhoto } from "#/platform/photo_album";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { storeOrOwn } from "#/services/store_scope";
import { guarded } from "#/utils/guarded";
import { drawQrCode } from "#/utils/qr_code";
import { AddTablePageState } from "./add_table_page_state";
import css from "./desk_management.module.css";

/** Makes a table, or changes one and the codes on it. */
export const AddTablePage = page<StoreParams & { table?: DeskInfoDetails }>(
  "AddTablePage",
  ({ data, table: given }, self) => {
    const state = new AddTablePageState(storeOrOwn(data), given);
    const { table, isEdit } = state;

    const chooseArea = async () => {
      const { regionId: areaId } = table;
      const area = await Application.pushForResult(Routes.areaManagePage, { data, select: true, areaId });
      if (area) state.selectArea(area);
    };
    const save = guarded(async () => {
      if (await state.save()) self.close();
    });
    // After an unknown outcome the page closes: only the list shows what has become of the table and its codes.
    const remove = guarded(async () => {
      const question = { title: "删除桌台", okButton: "删除", danger: true };
      if (!(await confirm(`确认删除桌台${given?.tableName}?`, question))) return;
      if ((await state.remove()) !== "refused") self.close();
    });
    const bindCode = guarded(async () => {
      const text = await Application.pushForResult(Routes.scanPage, { title: "绑定桌码" });
      if (text && (await state.bind(text)) === "unknown") self.close();
    });
    const unbind = guarded(async (code: StoreCodes) => {
      if ((await state.unbind(code)) === "unknown") self.close();
    });

    const picture = isEdit ? drawQrCode(state.url) : null;
    const download = guarded(async () => {
      try {
        await savePhoto(picture!, given?.tableName ?? "桌码");
        toast("保存成功!");
      } catch {
        toast("保存失败!");
      }
    });

    const codes = () => (
      <>
        <h2 class={css.area}>关联桌码</h2>
        <LinearGroup>
          {state.codes.map((code, i) => (
            <LinearLayout key={code.storeCodeVal ?? i} label={`桌码${i + 1}`}>
              <Button plain small look="main" class={css.code} onClick={() => unbind(code)}>
                已绑定 点击解绑
              </Button>
            </LinearLayout>
          ))}
          <LinearLayout
            label={state.codes.length ? "绑定新桌码" : "绑定桌码"}
            value="点击绑定"
            onClick={bindCode}
            v-slots={{ suffix: () => <Picture name="ic_scan" size={20} class={css.mark} /> }}
          />
        </LinearGroup>
        <img class={css.qrCode} src={picture!.toDataURL()} alt="桌台二维码" />
      </>
    );
    const actions = () =>
      isEdit && (
        <Button plain small look="danger" onClick={remove}>
          刪除桌台
        </Button>
      );
    const bottom = () => (
      <BottomBar>
        {isEdit && (
          <Button look="second" onClick={download}>
            下载桌码
          </Button>
        )}
        <Button onClick={save}>{isEdit ? "修改" : "保存"}</Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title={isEdit ? "桌台详情" : "添加桌台"} backText="工作台" v-slots={{ actions, bottom }}>
        <LinearGroup>
          <LinearLayout label="桌台名称" placeholder="点击输入" {...bind(table, "tableName")} />
          <LinearLayout label="桌台人数">
            <NumberField digits={4} placeholder="点击输入" {...bind(table, "tableNum")} />
          </LinearLayout>
          <LinearLayout
            label="所属区域"
            value={table.regionName ?? ""}
            placeholder="请选择"
            arrow
            onClick={chooseArea}
          />
        </LinearGroup>
        {isEdit && codes()}
      </PageFrame>
    );
  },
);
