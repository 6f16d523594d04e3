import { defineComponent, onUnmounted, ref } from "vue";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";
import { Button } from "./button";

/** A button that presses itself when its seconds have run out. They run only while its page lies on top. */
export const TimerView = defineComponent((props: { label: string; onDone: () => unknown; seconds?: number }) => {
  const self = usePage();
  let ticked = Date.now();
  let end = ticked + (props.seconds ?? 10) * 1000;
  const left = ref(props.seconds ?? 10);
  const stop = () => clearInterval(timer);
  const finish = () => {
    stop();
    props.onDone();
  };
  // Read from the clock: timers are throttled in the background.
  const timer = setInterval(() => {
    const now = Date.now();
    if (stack[stack.length - 1] !== self) end += now - ticked;
    ticked = now;
    left.value = Math.round((end - now) / 1000);
    if (left.value <= 0) finish();
  }, 1000);
  onUnmounted(stop);
  return () => (
    <Button onClick={finish}>
      {props.label}({left.value}s)
    </Button>
  );
});
