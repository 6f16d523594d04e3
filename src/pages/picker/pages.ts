import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.calendarPicker, async () => (await import("./calendar_picker")).CalendarPicker),
  route(Routes.timePicker, async () => (await import("./time_picker")).TimePicker),
];
