import { defineComponent, reactive, ref } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import type { MerchantList } from "#/model/merchant_list_resp";
import { open } from "#/overlay/stack";
import { type Choice, cashiersOf, FILTERS, type Filters, NO_FILTERS } from "./filters";
import css from "./order_filter_drawer.module.css";

/** Opens the drawer with all filters. Resolves to the new filters, or to undefined if the user closes it. */
export function showOrderFilterDrawer(store: MerchantList | null): Promise<Filters | undefined> {
  const drawer = open<Filters>({
    look: "drawer",
    name: "筛选",
    draw: () => <OrderFilterDrawer store={store} onDone={(filters) => drawer.close(filters)} />,
  });
  return drawer.result;
}

const OrderFilterDrawer = defineComponent(
  (props: { store: MerchantList | null; onDone: (filters: Filters) => void }) => {
    const chosen = reactive({ ...NO_FILTERS });
    const cashiers = ref<Choice[]>([]);
    void cashiersOf(props.store).then((found) => {
      cashiers.value = found;
    });
    return () => (
      <div class={css.drawer}>
        <div class={css.sections}>
          {FILTERS.map(({ name, title, choices = cashiers.value }) => (
            <section key={name} class={css.section}>
              <h2 class={css.title}>{title}</h2>
              <div class={css.choices}>
                {choices.map(({ title: text, obj }) => (
                  <button
                    key={obj}
                    type="button"
                    class={css.choice}
                    aria-pressed={chosen[name] === obj}
                    onClick={() => {
                      chosen[name] = obj;
                    }}
                  >
                    <span>{text}</span>
                  </button>
                ))}
              </div>
            </section>
          ))}
        </div>
        <BottomBar>
          <Button look="second" onClick={() => props.onDone(NO_FILTERS)}>
            重置
          </Button>
          <Button onClick={() => props.onDone({ ...chosen })}>确定</Button>
        </BottomBar>
      </div>
    );
  },
);
