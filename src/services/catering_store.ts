export { actsForStore, cateringStoreOrAll as merchantCodeFor, storeOrOwn as storeCodeOf } from "./store_scope";
