/** Who works in each store. Two share a name: what is theirs is told apart by the id. */
const EMPLOYEES: Record<string, [id: number, name: string, mobile: string][]> = {
  H001: [[1, "苏望", "13800000002"]],
  S001: [
    [7, "林小海", "13800000001"],
    [8, "郑晓雯", "13800000004"],
    [9, "陈伟", "13850010003"],
    [10, "陈伟", "13850010004"],
  ],
  S002: [
    [11, "陈佳宁", "13850020001"],
    [12, "洪志强", "13850020002"],
  ],
  S003: [
    [13, "吴承泽", "13850030001"],
    [14, "叶思敏", "13850030002"],
  ],
  S101: [
    [21, "周敏", "13800000003"],
    [22, "苏立", "13851010002"],
  ],
};

export const employeesOf = (merchantCode: string) =>
  (EMPLOYEES[merchantCode] ?? []).map(([employee_id, employee_name, mobile]) => ({
    employee_id,
    employee_name,
    login_name: mobile,
    merchant_code: merchantCode,
    mobile,
    sex: 0,
    status: 1,
  }));
