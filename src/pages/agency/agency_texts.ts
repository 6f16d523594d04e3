import type { Agency } from "#/model/agency/agency";
import { merchantTypeArray } from "#/resource/array_res";

export const typeName = (type: number | null) => merchantTypeArray.find(({ obj }) => obj === type)?.title ?? "";

export const districtOf = ({
  provinceName,
  cityName,
  areaName,
}: Pick<Agency, "provinceName" | "cityName" | "areaName">) => [provinceName, cityName, areaName].join("");
