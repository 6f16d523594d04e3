import { Button } from "#/common/widgets/button";
import { DialogFrame, showDialog } from "#/common/widgets/dialog";
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import type { AgentInfo } from "#/model/service_market/service_goods";
import { dial } from "#/services/phone";
import css from "./service_market.module.css";

/** The service provider who sells what cannot be bought in the app. */
export const showContactUsDialog = ({ agentName, mobile }: AgentInfo) =>
  showDialog(() => () => (
    <DialogFrame wide title="联系我们">
      <p class={css.emblem}>
        <Picture name="ic_market_contact_us" size={64} />
      </p>
      <div class={css.line}>
        <div class={css.grows}>
          <p class={css.name}>{agentName}</p>
          <p>{mobile}</p>
        </div>
        <Button small disabled={!mobile} onClick={() => mobile && dial(mobile)}>
          拨打电话
        </Button>
      </div>
      <p class={[textCss.quiet, css.advice]}>联系您的服务商以获得最优价格</p>
      <div class={css.line}>
        <Picture name="ic_launcher" size={36} class={css.logo} />
        <div class={css.grows}>
          <p class={textCss.quiet}>技术支持</p>
          <p>鸥屿数科</p>
        </div>
        <Button plain>
          官方网站
          <Picture name="ic_mini_arrow_right" size={16} />
        </Button>
      </div>
    </DialogFrame>
  ));
