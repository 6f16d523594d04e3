import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const calendar = async () => (await import("./calendar_page")).CalendarPage;

export default [
  route(Routes.account, async () => (await import("./account_record_page")).AccountRecordPage),
  route(Routes.accountDetail, async () => (await import("./account_record_detail_page")).AccountRecordDetailPage),
  route(Routes.calendar, calendar),
  route(Routes.calendarPage, calendar),
  route(Routes.sectionGridView, async () => (await import("./section_grid_view_page")).SectionGridViewPage),
];
