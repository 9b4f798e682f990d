/*
 * Texts are parsed into trees of values, which are then written out again or asked for their kind,
 * items and numbers. A text that can't be parsed gives a value of the kind "failed", so results
 * are checked without catching anything. Trees built by hand are written by the same method.
 */
#include "engine/files/JsonValue.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(JsonValue, WritesWhatItRead) {
    // Keys come out sorted and the later of two equal keys wins, so "a" is 5 and stands before
    // "b". The real -3e2 becomes -300.0, which keeps it a real when read again.
    const std::pair<const char*, const char*> cases[] = {
        {R"( {"b":[1,2.0,-3e2,"剑",null,true],"a":{"x":"\u5251\n"},"a":5} )",
         R"({"a":5,"b":[1,2.0,-300.0,"剑",null,true]})"},
        {"5", "5"},
        {"\"\"", "\"\""},
        {"[]", "[]"},
        {"{}", "{}"},
        {"null", "null"}};
    for (const auto& [text, written] : cases) EXPECT_EQ(JsonValue::parse(text).write(), written);
}

TEST(JsonValue, TellsItsKinds) {
    const std::pair<const char*, JsonValue::Kind> cases[] = {
        {"null", JsonValue::null},       {"false", JsonValue::boolean}, {"-1", JsonValue::integer},
        {"1.0", JsonValue::real},        {"1e2", JsonValue::real},      {"\"1\"", JsonValue::text},
        {"[1]", JsonValue::array},       {"{}", JsonValue::object},     {"", JsonValue::failed},
        {"{\"a\":}", JsonValue::failed}, {"1 2", JsonValue::failed},    {"[1,]", JsonValue::failed},
        {"\"\xe5\"", JsonValue::failed}};
    for (const auto& [text, kind] : cases) EXPECT_EQ(JsonValue::parse(text).kind(), kind) << text;
    // The first number is 2^64 - 1, whose 64 bits read as signed are -1. The second is the largest
    // signed value and stays as it is.
    const JsonValue big = JsonValue::parse("[18446744073709551615,9223372036854775807]");
    EXPECT_EQ(big.items()[0].integerValue(), -1);
    EXPECT_EQ(big.items()[1].integerValue(), 9223372036854775807);
}

TEST(JsonValue, RefusesBinaryAndEndlessText) {
    // The length is given because a plain literal would end at the zero and leave a valid "5".
    EXPECT_TRUE(JsonValue::parse(std::string("5\0\1\2", 4)).isFailed());
    EXPECT_TRUE(JsonValue::parse(std::string(100000, '[')).isFailed());
    // Every bracket is closed here, so only the depth can make it fail.
    EXPECT_TRUE(JsonValue::parse(std::string(50000, '[') + std::string(50000, ']')).isFailed());
    // Wide instead of deep: some 350,000 empty lists pass without a limit but exceed the budget of
    // values.
    std::string lists = "[0";
    while (lists.size() < 1 << 20) lists += ",[]";
    lists += "]";
    EXPECT_FALSE(JsonValue::parse(lists).isFailed());
    EXPECT_TRUE(JsonValue::parse(lists.data(), lists.size(), budget::values).isFailed());
    EXPECT_TRUE(JsonValue::parse(nullptr, 0).isFailed());
}

TEST(JsonValue, IsBuiltByHandAndRepairsCutCharacters) {
    JsonValue record;
    // These are the first two bytes of a three-byte UTF-8 character. They are written as one
    // replacement character, so the output stays valid.
    record.set("name", "\xe5\x89").set("ids", JsonValue().append(3).append(4LL)).set("real", 0.5);
    EXPECT_EQ(record.write(), "{\"ids\":[3,4],\"name\":\"\xef\xbf\xbd\",\"real\":0.5}");
    EXPECT_EQ(record["ids"].items().size(), 2u);
    EXPECT_EQ(record["missing"].kind(), JsonValue::null);
}
