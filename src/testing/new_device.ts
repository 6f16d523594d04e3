import { beforeEach } from "vitest";

// For every unit test: it begins on a device that has stored nothing.
beforeEach(() => globalThis.localStorage?.clear());
