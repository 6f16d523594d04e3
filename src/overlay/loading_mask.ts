import { ref } from "vue";

/** How many requests hold the mask; it covers the app while there is one. */
export const masked = ref(0);

/** Covers the app while the work runs, however it ends. */
export async function withMask<T>(work: () => Promise<T>): Promise<T> {
  masked.value++;
  try {
    return await work();
  } finally {
    masked.value--;
  }
}
