/*
 * Patterns are run over texts that mix Chinese characters, digits and tags. A pattern that can't
 * be compiled gives no matches, or the text unchanged.
 */
#include "engine/text/Regex.h"

#include <gtest/gtest.h>

using engine::Regex;
using Texts = std::vector<std::string>;

TEST(Regex, ListsEveryMatchWithItsGroups) {
    struct Case {
        const char *pattern, *text;
        Texts found;
    };
    // The list is flat: each match, then its groups except the last, with "" for those that took
    // no part. Hence the empty group closing some patterns.
    const Case cases[] = {
        {"[^<]+|<([^:]+):(\\d+|\\w)>([^<]+)()</[^>]+>",
         "得<c:Y>9元宝</c>",
         {"得", "", "", "", "<c:Y>9元宝</c>", "c", "Y", "9元宝"}},
        {"(.)[()\\]]()", "中)", {"中)", "中"}},  // brackets in a class are no groups
        {"a.b", "a仙b a\nb", {"a仙b"}},
        {"\\d+|\\w+", "１２仙3 ab", {"3", "ab"}},
        {"(?<!>)[\\u4e00-\\u9fa5]+", ">仙侠", {"侠"}},
        {"^b", "a\nb", {}},
        {"(", "(", {}},
    };
    for (const Case& c : cases) EXPECT_EQ(Regex::matches(c.pattern, c.text), c.found) << c.pattern;
}

TEST(Regex, ReplacesEveryMatch) {
    // With one group, "$12" is group 1 and then a 2. A reference to a group that doesn't exist
    // leaves the text as it was.
    const char* cases[][4] = {
        {"(?<![>0-9])(\\d+元宝)()", "得100元宝，<c:G>5元宝</c>", "<c:Y>$1</c>", "得<c:Y>100元宝</c>，<c:G>5元宝</c>"},
        {"[^\\d]", "第1仙2", "", "12"},
        {"(仙)", "仙侠", "$12\\$", "仙2$侠"},
        {"仙", "仙侠", "$1", "仙侠"},
        {"仙", "仙侠", "$", "仙侠"},
        {"[仙", "仙侠", "x", "仙侠"},
    };
    for (const auto& c : cases) EXPECT_EQ(Regex::replace(c[0], c[1], c[2]), c[3]) << c[0] << ' ' << c[2];
}
