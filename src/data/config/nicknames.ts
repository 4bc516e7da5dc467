import { tableOnDemand } from './table';

/** Five lists of words with the same row numbers; a nickname combines one word from each of three or four lists. */
interface Words {
  scene_Name?: string;
  behavior_Name?: string;
  men_Name?: string;
  women_Name?: string;
  common_Name?: string;
}

/** Combines each first word with each second one, up to `count`. */
function pairs(first: string, second: string, count: number): string[] {
  const seconds = second.split(' ');
  return first
    .split(' ')
    .flatMap((start) => seconds.map((end) => start + end))
    .slice(0, count);
}

const TRAITS = '害羞 勇敢 慵懒 神秘 快乐 迷路 早起 晚睡 贪吃 温柔 倔强 好奇 安静 健忘 浪漫 认真 爱笑 怕冷 发光 隐身';

const columns = (): Readonly<Record<keyof Words, readonly string[]>> => ({
  scene_Name: pairs(
    '清晨 午后 傍晚 深夜 雨天 雪天 周末 春天 夏天 秋天 冬天 梦里',
    '海边 山顶 屋顶 街角 车站 码头 花园 草原 森林 湖畔 书店 面馆 茶馆 剧院 球场 操场 教室 厨房 阳台 窗边 树下 桥上 岛上',
    276,
  ),
  behavior_Name: pairs(
    '看 画 拍 找 等 追 想 写 数 送 捡 藏 抱 听 夸 偷吃',
    '云朵 月亮 星星 日出 落叶 小猫 贝壳 彩虹 流星 雪人 气球 大海 花朵 风筝 松果 蘑菇',
    251,
  ),
  men_Name: pairs(TRAITS, '少年 船长 侦探 骑士 厨师 大熊 狮子 企鹅 柴犬 鼓手 园丁 诗人 店长 队长 王子', 295),
  women_Name: pairs(TRAITS, '少女 仙女 画家 公主 店长 小鹿 白兔 松鼠 天鹅 歌手 裁缝 医生 队长 猫咪 魔女', 282),
  common_Name: pairs(TRAITS, '同学 旅人 朋友 邻居 路人 玩家 水手 星球 云朵 土豆 西瓜', 202),
});

export const NICKNAMES = tableOnDemand(() => {
  const rows: Record<number, Words> = {};
  for (const [column, words] of Object.entries(columns())) {
    for (const [index, word] of words.entries()) rows[index + 1] = { ...rows[index + 1], [column]: word };
  }
  return rows;
}, {});
