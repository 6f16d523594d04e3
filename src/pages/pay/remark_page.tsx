import { ref } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { RemarkColumn } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";

/** The remark of a collection. */
export const RemarkPage = page<object, string>("RemarkPage", (_, self) => {
  const text = ref("");
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => self.close(text.value)}>确定</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="备注" v-slots={{ bottom }}>
      <RemarkColumn placeholder="请输入备注内容" maxlength={99} rows={8} {...bind(text, "value")} />
    </PageFrame>
  );
});
