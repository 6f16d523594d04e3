import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.verificationPage, async () => (await import("./verification_page")).VerificationPage),
  route(Routes.verificationRecord, async () => (await import("./verification_record_page")).VerificationRecordPage),
  route(
    Routes.verificationRecordDetailsPage,
    async () => (await import("./verification_record_details_page")).VerificationRecordDetailsPage,
  ),
];
