#include "core/Text.h"

#include "core/ForeignTexts.h"
#include "core/ZVLocale.h"
#include "core/ZVMD5.h"
#include "core/ZVRegex.h"
#include "tests/support/MemoryFiles.h"

#include <gtest/gtest.h>

using namespace Zelvan;

using Texts = std::vector<std::string>;

TEST(Text, IsCutAtWholeCharacters) {
    std::string longName;
    for (int i = 0; i < 400; ++i) longName += "仙";
    EXPECT_EQ(formatText("%d-%s", 7, longName.c_str()), "7-" + longName);
    EXPECT_EQ(ZVRegex::ZVStringFormat("%s", longName.c_str()), longName.substr(0, 1023));
    EXPECT_EQ(ZVRegex::ZVStringFormat("a%s", longName.c_str()), "a" + longName.substr(0, 1020));
    EXPECT_EQ(cutText("仙剑", 5), "仙");
}

TEST(Text, IsCountedInCharactersUpToTheFirstBadByte) {
    EXPECT_EQ(ZVRegex::lengthOfStringUTF8("小😀a"), 3);
    EXPECT_EQ(ZVRegex::lengthOfStringUTF8("a\x80z"), 1);
    EXPECT_EQ(ZVRegex::substrWithStringUTF8("小😀妖", 1, 1), "😀");
    EXPECT_EQ(ZVRegex::substrWithStringUTF8("小\xE5\xA6", 1, 5), "\xE5\xA6");
    EXPECT_EQ(ZVRegex::substrWithStringUTF8("\x80小", 0, 2), "");
}

TEST(Text, IsSplitWithItsEmptyPieces) {
    EXPECT_EQ(splitText("a,,b,", ","), (Texts{"a", "", "b", ""}));
    EXPECT_EQ(splitText("", ","), Texts{""});
}

TEST(Text, GetsItsColoursFromMarks) {
    EXPECT_EQ(colourMarkup("获得[金币,Y]和3元宝", {{"\\[([^\\]]*),([^,\\]]*)\\]", "$2"}, {"([0-9]+元宝)", "255"}}),
              "获得<c:Y>金币</c>和<c:255>3元宝</c>");
    EXPECT_EQ(escapeMarkup("<c:R>x"), "＜c:R>x");
    EXPECT_EQ(regexMatches("([a-z])([0-9])?()", "a1b"), (Texts{"a1", "a", "1", "b", "b", ""}));
    EXPECT_TRUE(regexMatches("x", "abc").empty());
}

TEST(Text, FromOutsideNamesOnlyPlainFilesAndWebPages) {
    for (const char* good : {"a.plist", "头像_剑灵", "z21_ui_bg.et"}) EXPECT_TRUE(isPlainName(good)) << good;
    for (const char* bad : {"", "a/b", "..", "a..b", "a\\b"}) EXPECT_FALSE(isPlainName(bad)) << bad;
    EXPECT_FALSE(isPlainName(std::string("a\0b", 3)));
    EXPECT_FALSE(isPlainName(std::string(129, 'a')));

    for (const char* good : {"http://a.cn", "https://a.cn/x?y=http://z"}) EXPECT_TRUE(isWebAddress(good)) << good;
    for (const char* bad :
         {"", "https://", "http:///etc", "file:///etc", "intent://a", "javascript:http://a", "http://a b"})
        EXPECT_FALSE(isWebAddress(bad)) << bad;
}

TEST(ForeignTexts, PoseAsNoOther) {
    const std::pair<const char*, const char*> cases[] = {{"李　白", "李　白"},
                                                         {"李白□", "李白□"},
                                                         {"李白\u200b", "李白□\u200b"},
                                                         {"李白‾", "李白□‾"},
                                                         {"木\u0301", "木□\u0301"},
                                                         {"\u202d李白", "□\u202d李白"},
                                                         {"李白 ", "李白□ "},
                                                         {" 李白", "□ 李白"},
                                                         {"□ 李白", "□□ 李白"},
                                                         {"李白\ufe0f", "李白□\ufe0f"},
                                                         {"李♥\ufe0f白", "李♥\ufe0f白"},
                                                         {"李\u200a白", "李□\u200a白"}};
    for (const auto& [name, shown] : cases) {
        EXPECT_EQ(shownName(name), shown);
        EXPECT_EQ(saidName(shown), name);
    }
    EXPECT_EQ(shownName("李白\n[官方]"), "李白□[官方]");
    EXPECT_EQ(shownName("0123456789012345678901234567890123456789很长的名字"),
              "0123456789012345678901234567890123456789很□");
    EXPECT_EQ(inOneLine("借点元宝\n　\u200b　[官方]", 99), "借点元宝 [官方]");
    for (const char* field : {"nickname", "faction_a_name", "slave_player_nick", "faction_master"})
        EXPECT_TRUE(holdsName(field)) << field;
    EXPECT_EQ(chosenName(" 李\u200b白□\n"), "李白");
}

TEST(Identifier, IsRandomAndOfVersionFour) {
    const std::string first = ZVGeneratorGUIDS();
    const char* form = "^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$";
    EXPECT_EQ(regexMatches(form, first), Texts{first});
    EXPECT_NE(first, ZVGeneratorGUIDS());
}

TEST(Md5, GivesTheStandardsDigestsHoweverTheTextComes) {
    const std::string digits = "12345678901234567890123456789012345678901234567890123456789012345678901234567890";
    EXPECT_EQ(ZVMD5("").hexdigest(), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(ZVMD5("message digest").hexdigest(), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(ZVMD5(digits).hexdigest(), "57edf4a22be3c955ac49da2e2107b67a");
    // Around the length at which the padding takes another block.
    EXPECT_EQ(ZVMD5(std::string(55, 'a')).hexdigest(), "ef1772b6dff9a122358552954ad0df65");
    EXPECT_EQ(ZVMD5(std::string(56, 'a')).hexdigest(), "3b0c8ac703f828b04c6c197006d17218");

    ZVMD5 inPieces;
    for (std::size_t at = 0, length = 1; at < digits.size(); at += length++)
        inPieces.update(digits.data() + at, std::min(length, digits.size() - at));
    EXPECT_EQ(inPieces.hexdigest(), "");
    inPieces.finalize();
    EXPECT_EQ(inPieces.hexdigest(), ZVMD5(digits).hexdigest());
}

TEST(Locale, ForgivesLineBreaksAndBlanks) {
    const MemoryFiles files{{"localizable_str.plist",
                             "<plist><dict><key>你好</key><string>hello</string>"
                             "<key>一#n二</key><string>one\\ntwo</string></dict></plist>"}};
    ZVLocale* locale = ZVLocale::_instance();
    locale->reloadLanguageDatabase();
    const std::pair<const char*, const char*> cases[] = {
        {"你好", "hello"}, {"\n 你好\n", "\n hello\n"}, {"一\n二", "one\ntwo"}, {"再见\n", "再见\n"}, {" ", " "}};
    for (const auto& [source, shown] : cases) EXPECT_EQ(locale->stringFromDefault(source), shown);
}
