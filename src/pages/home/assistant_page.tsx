import { ref } from "vue";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { Spinner } from "#/overlay/spinner";
import { page } from "#/router/page";
import css from "./assistant_page.module.css";

const TASKS = [
  { text: "个托管退款单待审核", link: "立即审核" },
  { text: "个托管补缴单待支付", link: "立即查看" },
  { text: "个客服新增商品", link: "立即查看" },
  { text: "个待核查出入记录", link: "立即查看" },
];

/** A mock-up of the check of a store's pending work. Its counts are fixed, and it links to nothing. */
export const AssistantPage = page("AssistantPage", () => {
  const checking = ref(true);
  const toggle = () => {
    checking.value = !checking.value;
  };
  return () => (
    <PageFrame title="智能助手">
      <div class={css.band}>
        <div class={[css.spinner, !checking.value && css.still]}>
          <Spinner size={150} />
          <p class={css.count}>
            <strong>16</strong>
            <span>
              项<br />
              待处理
            </span>
          </p>
        </div>
        <Button look="second" small onClick={toggle}>
          {checking.value ? "正在检测" : "重新检测"}
        </Button>
      </div>
      <section class={css.card}>
        <h2 class={css.heading}>待完成任务</h2>
        <Button plain icon="ic_privacy_tip" class={css.group}>
          托管任务
        </Button>
        <ul>
          {TASKS.map(({ text, link }) => (
            <li key={text} class={css.task}>
              <span>
                有<em>0</em>
                {text}
              </span>
              <span class={css.link}>
                {link}
                <Picture name="ic_mini_arrow_right" size={16} />
              </span>
            </li>
          ))}
        </ul>
      </section>
    </PageFrame>
  );
});
