import { ref } from "vue";
import { bind } from "#/common/form";
import { Photos } from "#/widgets/photos/photos";
import type { Exhibit } from "./showcase";

export default [
  {
    name: "Photos",
    show: () => {
      const images = ref(["/assets/none.png"]);
      return () => <Photos galleryTitle="上传图片" {...bind(images, "value")} />;
    },
  },
] satisfies Exhibit[];
