import { defineComponent, ref } from "vue";
import { CameraView } from "#/common/widgets/camera_view";
import type { Context } from "#/common/widgets/context";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import { guarded } from "#/utils/guarded";

interface Props {
  title: string;
  /** Validates a code: returns the error to show, or false if the code is good. */
  faultOf?: (code: string) => string | false;
  /** Handles a valid code. Further codes are ignored until its promise has settled. */
  onCode: (code: string) => unknown;
  /** The placeholder of the field for typing a code by hand. */
  placeholder?: string;
  backText?: string;
}

const REST_AFTER_FAULT = 1000;

/** A whole page that scans codes, one at a time. The default slot is drawn at the bottom of the camera image. */
export const CodeScanner = defineComponent((props: Props, { slots }: Context<"default" | "actions">) => {
  const isBusy = ref(false);
  const pauses = ref(0);

  const take = guarded(async (code: string) => {
    const fault = props.faultOf?.(code);
    if (fault) {
      toast(fault, { centered: true });
      pauses.value++;
      setTimeout(() => pauses.value--, REST_AFTER_FAULT);
      return;
    }
    isBusy.value = true;
    try {
      await props.onCode(code);
    } finally {
      isBusy.value = false;
    }
  });

  const camera = () => (
    <CameraView onCode={take} placeholder={props.placeholder} resting={isBusy.value || pauses.value > 0}>
      {slots.default?.()}
    </CameraView>
  );
  return () => (
    <PageFrame
      title={props.title}
      backText={props.backText}
      background="var(--dark)"
      onColor
      v-slots={{ actions: slots.actions, default: camera }}
    />
  );
});
