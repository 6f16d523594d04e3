import { defineComponent, onUnmounted, ref } from "vue";
import { Button } from "./button";

/** A button that presses itself when its seconds have run out. */
export const TimerView = defineComponent((props: { label: string; onDone: () => unknown; seconds?: number }) => {
  const end = Date.now() + (props.seconds ?? 10) * 1000;
  const left = ref(props.seconds ?? 10);
  const stop = () => clearInterval(timer);
  const finish = () => {
    stop();
    props.onDone();
  };
  // Read from the clock: timers are throttled in the background.
  const timer = setInterval(() => {
    left.value = Math.round((end - Date.now()) / 1000);
    if (left.value <= 0) finish();
  }, 1000);
  onUnmounted(stop);
  return () => (
    <Button onClick={finish}>
      {props.label}({left.value}s)
    </Button>
  );
});
