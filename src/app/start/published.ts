/** Names by which code outside this repository reads this folder from `G`. */

export { TestButton as CTestBtn, TestMgr, testMgr } from '../development/testButtons';
