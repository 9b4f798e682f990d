#include "login/creation/ZVNameGenerator.h"

#include "core/Clock.h"
#include "core/Text.h"
#include "engine/platform/Random.h"

#include <ctime>
#include <vector>

namespace Zelvan {

namespace {
// What stands twice is drawn twice as often.
constexpr char surnames[] =
    "赵 钱 孙 李 周 吴 郑 王 陈 蒋 沈 韩 杨 朱 秦 尤 许 何 吕 施 张 孔 曹 严 华 金 魏 陶 姜 戚 "
    "谢 邹 喻 柏 水 窦 章 云 苏 潘 葛 奚 范 彭 郎 鲁 韦 吕 马 苗 凤 花 方 俞 任 袁 柳 鲍 史 唐 "
    "费 鲍 史 唐 费 殷 罗 毕 郝 邬 安 常 乐 于 傅 皮 齐 康 伍 余 顾 孟 黄 和 穆 萧 尹 姚 邵 湛 "
    "汪 祁 毛 禹 狄 米 贝 宋 庞 熊 纪 舒 屈 项 祝 董 梁 杜 阮 蓝 江 童 颜 郭 梅 林 徐 邱 骆 高 "
    "夏 蔡 田 樊 胡 凌 虞 霍 万 壳 卢 莫 丁 宣 洪 程 陆 乌 刘 叶 白 牛 庄 蔡 甄 卓 庾 欧 龙 敖 "
    "万俟 司马 上官 欧阳 夏侯 诸葛 闻人 东方";
constexpr char maleCharacters[] =
    "斌 林 志 庆 贤 吉 兴 华 强 超 霸 刀 平 建 炜 非 飞 欣 阳 名 达 杠 气 炼 狱 钦 青 来 伟 达 "
    "炎 燕 森 税 翠 靖 绪 愈 硕 巧 朋 羽 贵 禾 保 苟 佼 玄 乘 裔 延 植 环 燃 叔 圣 抵 夫 仆 镇 "
    "藩 寒 少 字 桥 板 斐 独 千 势 嘉 塔 锋 闪 始 星 南 天 接 暴 地 速 禚 腾 潮 镜 似 澄 潭 謇 "
    "纵 渠 奈 风 春 濯 沐 茂 英 兰 檀 藤 枝 检 生 折 登 驹 骑 格 庆 喜 及 普 建 营 巨 望 玛 道 "
    "载 声 漫 犁 力 贸 勤 修 信 闽 北 守 坚 勇 汉 五 令 将 旗 军 行 奉 敬 恭 仪 特 堂 丘 义 礼 "
    "瑞 孝 理 伦 卿 问 永 辉 位 让 神 雉 犹 介 承 市 所 苑 杞 剧 第 谌 忻 迟 鄞 战 候 丸 励 萨 "
    "邝 覃 初 楼 城 区 泉 麦 健 枫 迪 燎 悟 瑟 仙 海 杰 俊 龙 怨 元 心 乾 坤";
constexpr char femaleCharacters[] =
    "玲 雪 婉 凤 淑 惠 矫 诗 琦 波 碧 盈 希 母 慈 尧 依 宛 娟 霜 莉 丽 媛 静 玉 佳 儿 萦 美 妖 "
    "芸 茹 娇 乔 姫 英 蝉 香 尚 倩 茜 卉 紫 秋 苗 柔 善 纯 衣 蝶 施 珍 妹 真 寒 偲 双 琴 瑶 春 "
    "兰 岚 芷 若 彤 娜 馨 蕾 姗 丝 雅 梦 悠 薇 萱 桃 青 嫚 念 音 涵 柏 虹 云 晨 慧 含 雨 晴 烟 "
    "芯 婷 艳 妮 徽 妱 忆 夏 惜 语 蓉 蕊 映 晓 媚 娆 佟 荷 菊 初 恋 听 芹 书 怜 璇 凝 花 萍 莲 "
    "夜 乐 雁 丹 妙 笑 枫 妍 筱 曦 夕 羽 月 浅 沫 柳 玫 妃 姬 星 霓 舞 琳 裳 茵 芝 琪 菲 芳 颖 "
    "嫣 薰 姿 洁 嫦 怡 雯";

std::string anyOf(const char* table) {
    const std::vector<std::string> words = splitText(table, " ");
    return words[std::size_t(engine::Random::next()) % words.size()];
}

// The processor's time tells two rolls of one second apart.
long freshSeed() {
    return long(serverNow() + std::clock());
}
}  // namespace

std::string ZVNameGenerator::getMaleName() {
    return nameFromSeed(freshSeed(), true);
}

std::string ZVNameGenerator::getFemaleName() {
    return nameFromSeed(freshSeed(), false);
}

std::string ZVNameGenerator::nameFromSeed(long seed, bool isMale) {
    engine::Random::seed(seed);
    std::string name = anyOf(surnames);
    for (int i = 0; i < 2; ++i) name += anyOf(isMale ? maleCharacters : femaleCharacters);
    return name;
}

}  // namespace Zelvan
