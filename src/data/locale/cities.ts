/*
 * Lists the provinces and cities that users can choose from, and translates their names for
 * display. The Chinese names are the stored values; the English ones form a second table that is
 * matched to the first purely by position. A city added, removed or moved in one table therefore
 * needs the same change in the other, or the English names after it shift to the wrong cities.
 * `placeName` joins both tables into one lookup on first use and leaves the choice of language to
 * `worded`.
 */
import { worded } from '../lang/wording';

/** Provinces and their cities, in the order of the wheels. */
const CITIES = {
  北京: '东城、西城、朝阳、丰台、石景山、海淀、门头沟、房山、通州、顺义、昌平、大兴、怀柔、平谷、密云、延庆',
  天津: '和平、河东、河西、南开、河北、红桥、东丽、西青、津南、北辰、武清、宝坻、滨海新区、宁河、静海、蓟州',
  河北: '石家庄、唐山、秦皇岛、邯郸、邢台、保定、张家口、承德、沧州、廊坊、衡水',
  山西: '太原、大同、阳泉、长治、晋城、朔州、晋中、运城、忻州、临汾、吕梁',
  内蒙古: '呼和浩特、包头、乌海、赤峰、通辽、鄂尔多斯、呼伦贝尔、巴彦淖尔、乌兰察布、兴安、锡林郭勒、阿拉善',
  辽宁: '沈阳、大连、鞍山、抚顺、本溪、丹东、锦州、营口、阜新、辽阳、盘锦、铁岭、朝阳、葫芦岛',
  吉林: '长春、吉林、四平、辽源、通化、白山、松原、白城、延边',
  黑龙江: '哈尔滨、齐齐哈尔、鸡西、鹤岗、双鸭山、大庆、伊春、佳木斯、七台河、牡丹江、黑河、绥化、大兴安岭',
  上海: '黄浦、徐汇、长宁、静安、普陀、虹口、杨浦、闵行、宝山、嘉定、浦东新区、金山、松江、青浦、奉贤、崇明',
  江苏: '南京、无锡、徐州、常州、苏州、南通、连云港、淮安、盐城、扬州、镇江、泰州、宿迁',
  浙江: '杭州、宁波、温州、嘉兴、湖州、绍兴、金华、衢州、舟山、台州、丽水',
  安徽: '合肥、芜湖、蚌埠、淮南、马鞍山、淮北、铜陵、安庆、黄山、滁州、阜阳、宿州、六安、亳州、池州、宣城',
  福建: '福州、厦门、莆田、三明、泉州、漳州、南平、龙岩、宁德',
  江西: '南昌、景德镇、萍乡、九江、新余、鹰潭、赣州、吉安、宜春、抚州、上饶',
  山东: '济南、青岛、淄博、枣庄、东营、烟台、潍坊、济宁、泰安、威海、日照、临沂、德州、聊城、滨州、菏泽',
  河南: '郑州、开封、洛阳、平顶山、安阳、鹤壁、新乡、焦作、濮阳、许昌、漯河、三门峡、南阳、商丘、信阳、周口、驻马店、济源',
  湖北: '武汉、黄石、十堰、宜昌、襄阳、鄂州、荆门、孝感、荆州、黄冈、咸宁、随州、恩施、仙桃、潜江、天门、神农架',
  湖南: '长沙、株洲、湘潭、衡阳、邵阳、岳阳、常德、张家界、益阳、郴州、永州、怀化、娄底 、湘西',
  广东: '广州、韶关、深圳、珠海、汕头、佛山、江门、湛江、茂名、肇庆、惠州、梅州、汕尾、河源、阳江、清远、东莞、中山、潮州、揭阳、云浮',
  广西: '南宁、柳州、桂林、梧州、北海、防城港、钦州、贵港、玉林、百色、贺州、河池、来宾、崇左',
  海南: '海口、三亚、三沙、儋州、五指山、琼海、文昌、万宁、东方、定安、屯昌、澄迈、临高、白沙、昌江、乐东、陵水、保亭、琼中',
  重庆: '万州、涪陵、渝中、大渡口、江北、沙坪坝、九龙坡、南岸、北碚、綦江、大足、渝北、巴南、黔江、长寿、江津、合川、永川、南川、璧山、铜梁、潼南、荣昌、开州、梁平、武隆、城口、丰都、垫江、忠县、云阳、奉节、巫山、巫溪、石柱、秀山、酉阳、彭水、两江新区',
  四川: '成都、自贡、攀枝花、泸州、德阳、绵阳、广元、遂宁、内江、乐山、南充、眉山、宜宾、广安、达州、雅安、巴中、资阳、阿坝、甘孜、凉山',
  贵州: '贵阳、六盘水、遵义、安顺、毕节、铜仁、黔西南、黔东南、黔南',
  云南: '昆明、曲靖、玉溪、保山、昭通、丽江、普洱、临沧、楚雄、红河、文山、西双版纳、大理、德宏、怒江、迪庆',
  西藏: '拉萨、日喀则、昌都、林芝、山南、那曲、阿里',
  陕西: '西安、铜川、宝鸡、咸阳、渭南、延安、汉中、榆林、安康、商洛',
  甘肃: '兰州、嘉峪关、金昌、白银、天水、武威、张掖、平凉、酒泉、庆阳、定西、陇南、临夏、甘南',
  青海: '西宁、海东、海北、黄南、海南、果洛、玉树、海西',
  宁夏: '银川、石嘴山、吴忠、固原、中卫',
  新疆: '乌鲁木齐、克拉玛依、吐鲁番、哈密、昌吉、博尔塔拉、巴音郭楞、阿克苏、克孜勒苏、喀什、和田、伊犁、塔城、阿勒泰、石河子、阿拉尔、图木舒克、五家渠、北屯、铁门关、双河、可克达拉、昆玉、胡杨河、新星',
  香港: '北区、大浦区、东区、观塘区、黄大仙区、九龙城区、葵青区、离岛区、南区、荃湾区、沙田区、深水埗、屯门区、湾仔区、西贡区、油尖旺区、元朗区、中西区',
  澳门: '大堂区、氹仔、风顺堂区、花地玛堂区、路环岛、圣安多尼堂区、望德堂区',
  台湾: '高雄市、花莲县、基隆市、嘉义市、嘉义县、金门县、连江县、苗栗县、南投县、澎湖县、屏东县、台北市、台东县、台南市、台中市、桃园市、新北市、新竹市、新竹县、宜兰县、云林县、彰化县',
} as const;

/** The English names in the same order. */
const IN_ENGLISH: Readonly<Record<keyof typeof CITIES, readonly [province: string, cities: string]>> = {
  北京: [
    'Beijing',
    'Dongcheng, Xicheng, Chaoyang, Fengtai, Shijingshan, Haidian, Mentougou, Fangshan, Tongzhou, Shunyi, Changping, Daxing, Huairou, Pinggu, Miyun, Yanqing',
  ],
  天津: [
    'Tianjin',
    'Heping, Hedong, Hexi, Nankai, Hebei, Hongqiao, Dongli, Xiqing, Jinnan, Beichen, Wuqing, Baodi, Binhai, Ninghe, Jinghai, Jizhou',
  ],
  河北: [
    'Hebei',
    'Shijiazhuang, Tangshan, Qinhuangdao, Handan, Xingtai, Baoding, Zhangjiakou, Chengde, Cangzhou, Langfang, Hengshui',
  ],
  山西: [
    'Shanxi',
    'Taiyuan, Datong, Yangquan, Changzhi, Jincheng, Shuozhou, Jinzhong, Yuncheng, Xinzhou, Linfen, Lüliang',
  ],
  内蒙古: [
    'Inner Mongolia',
    'Hohhot, Baotou, Wuhai, Chifeng, Tongliao, Ordos, Hulunbuir, Bayannur, Ulanqab, Hinggan, Xilingol, Alxa',
  ],
  辽宁: [
    'Liaoning',
    'Shenyang, Dalian, Anshan, Fushun, Benxi, Dandong, Jinzhou, Yingkou, Fuxin, Liaoyang, Panjin, Tieling, Chaoyang, Huludao',
  ],
  吉林: ['Jilin', 'Changchun, Jilin, Siping, Liaoyuan, Tonghua, Baishan, Songyuan, Baicheng, Yanbian'],
  黑龙江: [
    'Heilongjiang',
    "Harbin, Qiqihar, Jixi, Hegang, Shuangyashan, Daqing, Yichun, Jiamusi, Qitaihe, Mudanjiang, Heihe, Suihua, Daxing'anling",
  ],
  上海: [
    'Shanghai',
    "Huangpu, Xuhui, Changning, Jing'an, Putuo, Hongkou, Yangpu, Minhang, Baoshan, Jiading, Pudong, Jinshan, Songjiang, Qingpu, Fengxian, Chongming",
  ],
  江苏: [
    'Jiangsu',
    "Nanjing, Wuxi, Xuzhou, Changzhou, Suzhou, Nantong, Lianyungang, Huai'an, Yancheng, Yangzhou, Zhenjiang, Taizhou, Suqian",
  ],
  浙江: ['Zhejiang', 'Hangzhou, Ningbo, Wenzhou, Jiaxing, Huzhou, Shaoxing, Jinhua, Quzhou, Zhoushan, Taizhou, Lishui'],
  安徽: [
    'Anhui',
    "Hefei, Wuhu, Bengbu, Huainan, Ma'anshan, Huaibei, Tongling, Anqing, Huangshan, Chuzhou, Fuyang, Suzhou, Lu'an, Bozhou, Chizhou, Xuancheng",
  ],
  福建: ['Fujian', 'Fuzhou, Xiamen, Putian, Sanming, Quanzhou, Zhangzhou, Nanping, Longyan, Ningde'],
  江西: [
    'Jiangxi',
    "Nanchang, Jingdezhen, Pingxiang, Jiujiang, Xinyu, Yingtan, Ganzhou, Ji'an, Yichun, Fuzhou, Shangrao",
  ],
  山东: [
    'Shandong',
    "Jinan, Qingdao, Zibo, Zaozhuang, Dongying, Yantai, Weifang, Jining, Tai'an, Weihai, Rizhao, Linyi, Dezhou, Liaocheng, Binzhou, Heze",
  ],
  河南: [
    'Henan',
    'Zhengzhou, Kaifeng, Luoyang, Pingdingshan, Anyang, Hebi, Xinxiang, Jiaozuo, Puyang, Xuchang, Luohe, Sanmenxia, Nanyang, Shangqiu, Xinyang, Zhoukou, Zhumadian, Jiyuan',
  ],
  湖北: [
    'Hubei',
    'Wuhan, Huangshi, Shiyan, Yichang, Xiangyang, Ezhou, Jingmen, Xiaogan, Jingzhou, Huanggang, Xianning, Suizhou, Enshi, Xiantao, Qianjiang, Tianmen, Shennongjia',
  ],
  湖南: [
    'Hunan',
    'Changsha, Zhuzhou, Xiangtan, Hengyang, Shaoyang, Yueyang, Changde, Zhangjiajie, Yiyang, Chenzhou, Yongzhou, Huaihua, Loudi, Xiangxi',
  ],
  广东: [
    'Guangdong',
    'Guangzhou, Shaoguan, Shenzhen, Zhuhai, Shantou, Foshan, Jiangmen, Zhanjiang, Maoming, Zhaoqing, Huizhou, Meizhou, Shanwei, Heyuan, Yangjiang, Qingyuan, Dongguan, Zhongshan, Chaozhou, Jieyang, Yunfu',
  ],
  广西: [
    'Guangxi',
    'Nanning, Liuzhou, Guilin, Wuzhou, Beihai, Fangchenggang, Qinzhou, Guigang, Yulin, Baise, Hezhou, Hechi, Laibin, Chongzuo',
  ],
  海南: [
    'Hainan',
    "Haikou, Sanya, Sansha, Danzhou, Wuzhishan, Qionghai, Wenchang, Wanning, Dongfang, Ding'an, Tunchang, Chengmai, Lingao, Baisha, Changjiang, Ledong, Lingshui, Baoting, Qiongzhong",
  ],
  重庆: [
    'Chongqing',
    "Wanzhou, Fuling, Yuzhong, Dadukou, Jiangbei, Shapingba, Jiulongpo, Nan'an, Beibei, Qijiang, Dazu, Yubei, Banan, Qianjiang, Changshou, Jiangjin, Hechuan, Yongchuan, Nanchuan, Bishan, Tongliang, Tongnan, Rongchang, Kaizhou, Liangping, Wulong, Chengkou, Fengdu, Dianjiang, Zhongxian, Yunyang, Fengjie, Wushan, Wuxi, Shizhu, Xiushan, Youyang, Pengshui, Liangjiang",
  ],
  四川: [
    'Sichuan',
    "Chengdu, Zigong, Panzhihua, Luzhou, Deyang, Mianyang, Guangyuan, Suining, Neijiang, Leshan, Nanchong, Meishan, Yibin, Guang'an, Dazhou, Ya'an, Bazhong, Ziyang, Aba, Garzê, Liangshan",
  ],
  贵州: ['Guizhou', 'Guiyang, Liupanshui, Zunyi, Anshun, Bijie, Tongren, Qianxinan, Qiandongnan, Qiannan'],
  云南: [
    'Yunnan',
    "Kunming, Qujing, Yuxi, Baoshan, Zhaotong, Lijiang, Pu'er, Lincang, Chuxiong, Honghe, Wenshan, Xishuangbanna, Dali, Dehong, Nujiang, Diqing",
  ],
  西藏: ['Tibet', 'Lhasa, Shigatse, Chamdo, Nyingchi, Shannan, Nagqu, Ngari'],
  陕西: ['Shaanxi', "Xi'an, Tongchuan, Baoji, Xianyang, Weinan, Yan'an, Hanzhong, Yulin, Ankang, Shangluo"],
  甘肃: [
    'Gansu',
    'Lanzhou, Jiayuguan, Jinchang, Baiyin, Tianshui, Wuwei, Zhangye, Pingliang, Jiuquan, Qingyang, Dingxi, Longnan, Linxia, Gannan',
  ],
  青海: ['Qinghai', 'Xining, Haidong, Haibei, Huangnan, Hainan, Golog, Yushu, Haixi'],
  宁夏: ['Ningxia', 'Yinchuan, Shizuishan, Wuzhong, Guyuan, Zhongwei'],
  新疆: [
    'Xinjiang',
    'Ürümqi, Karamay, Turpan, Hami, Changji, Bortala, Bayingolin, Aksu, Kizilsu, Kashgar, Hotan, Ili, Tacheng, Altay, Shihezi, Aral, Tumxuk, Wujiaqu, Beitun, Tiemenguan, Shuanghe, Kokdala, Kunyu, Huyanghe, Xinxing',
  ],
  香港: [
    'Hong Kong',
    'North, Tai Po, Eastern, Kwun Tong, Wong Tai Sin, Kowloon City, Kwai Tsing, Islands, Southern, Tsuen Wan, Sha Tin, Sham Shui Po, Tuen Mun, Wan Chai, Sai Kung, Yau Tsim Mong, Yuen Long, Central and Western',
  ],
  澳门: ['Macao', 'Sé, Taipa, São Lourenço, Nossa Senhora de Fátima, Coloane, Santo António, São Lázaro'],
  台湾: [
    'Taiwan',
    'Kaohsiung, Hualien, Keelung, Chiayi City, Chiayi County, Kinmen, Lienchiang, Miaoli, Nantou, Penghu, Pingtung, Taipei, Taitung, Tainan, Taichung, Taoyuan, New Taipei, Hsinchu City, Hsinchu County, Yilan, Yunlin, Changhua',
  ],
};

/** Profiles store exactly these names, including the trailing space of one. */
export const citiesOfProvince: Readonly<Record<string, readonly string[]>> = Object.fromEntries(
  Object.entries(CITIES).map(([province, cities]) => [province, cities.split('、')]),
);

/**
 * Filled by the first call of `englishNames` and kept from then on. It doesn't depend on the
 * user's language, so it stays valid when `setTextLanguage` switches to another one.
 */
let known: ReadonlyMap<string, string> | undefined;
/**
 * Provinces and cities share one map from Chinese to English, in which a later entry replaces an
 * earlier one with the same name. That does no harm as long as repeated names read the same in
 * English: 朝阳 is Chaoyang under both 北京 and 辽宁, and 吉林 is Jilin both as province and as city. A
 * new place whose Chinese name already occurs with another English spelling would change the
 * display of both.
 */
const englishNames = () =>
  (known ??= new Map(
    Object.entries(IN_ENGLISH).flatMap(([province, [name, cities]]) => {
      // The English lists are separated by a comma and a space, unlike the Chinese ones with their
      // 、. Names of several words, such as Tai Po, stay whole.
      const inEnglish = cities.split(', ');
      // Pairs the names by index: for 西藏, 拉萨 at 0 gets Lhasa and 日喀则 at 1 gets Shigatse. If the
      // English list is too short, the remaining cities keep their Chinese names. The Chinese side
      // isn't trimmed, so the city stored with a trailing space is found under exactly that
      // spelling.
      const pairs = citiesOfProvince[province]?.map((city, at) => [city, inEnglish[at] ?? city] as const) ?? [];
      // `flatMap` removes one level only, so each pair remains a key with its value, as the Map
      // constructor expects. 西藏 with its 7 cities contributes 8 entries.
      return [[province, name] as const, ...pairs];
    }),
  ));

/** The displayed name of a place in China; profiles and the server use the Chinese one. */
export function placeName(place: string): string {
  // The English name is worked out whatever the language, since it is an argument of `worded`; so
  // even the first call in Chinese builds the map.
  const names = englishNames();
  // The exact name is tried first because some entries include their suffix: 高雄市 is listed as such
  // and gives Kaohsiung, whereas 高雄 has no entry. Only then is a final 市 or 省 dropped, so that 广东省
  // is found as 广东 and gives Guangdong. An unknown place is returned as it came. `worded` receives
  // the untouched name, so a language that keeps originals shows 广东省 in full unless its own word
  // list has an entry for it.
  return worded(place, names.get(place) ?? names.get(place.replace(/[市省]$/, '')) ?? place);
}
