#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "engine/objects/String.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <random>

using namespace engine;

namespace {
std::string written(const Dictionary& dictionary) {
    std::string text, key;
    for (auto cursor = dictionary.begin(); Object* value = cursor.next(&key);)
        text += key + "=" + value->textValue() + " ";
    return text;
}

std::string written(const Array& array) {
    std::string text;
    for (Object* object : array) text += object->textValue();
    return text;
}

void set(Dictionary& dictionary, const char* key, const char* value) {
    dictionary.set(make<String>(value).get(), key);
}

struct OnDeath : Object {
    explicit OnDeath(std::function<void()> call) : call(std::move(call)) {}
    ~OnDeath() override { call(); }
    std::function<void()> call;
};
}  // namespace

TEST(Dictionary, KeepsTheOrderOfItsFirstSettings) {
    Dictionary record;
    set(record, "main_player_role_id", "5");
    set(record, "id", "1");
    set(record, "", "none");
    record.set(make<String>("seven").get(), -7);
    set(record, "main_player_role_id", "6");
    record.remove("id");
    set(record, "id", "2");
    EXPECT_EQ(written(record), "main_player_role_id=6 =none -7=seven id=2 ");
    EXPECT_EQ(record.get("-7"), record.get(-7));

    const auto copy = Ref<Dictionary>::adopt(record.copy());
    record.clear();
    EXPECT_EQ(copy->count(), 4);
    EXPECT_EQ(copy->get("main_player_role_id")->integerValue(), 6);
    EXPECT_EQ(record.get("id"), nullptr);
}

TEST(Dictionary, IgnoresNull) {
    Dictionary record;
    const char* none = nullptr;
    record.set(nullptr, "id");
    set(record, none, "x");
    record.remove(none);
    EXPECT_EQ(record.get(none), nullptr);
    EXPECT_EQ(record.count(), 0);
}

TEST(Dictionary, FindsTheSameAsAPlainListWhateverHappens) {
    std::mt19937 random(7);
    Dictionary dictionary;
    std::vector<std::pair<std::string, std::string>> expected;
    for (int step = 0; step < 20000; ++step) {
        const std::string key = std::string(random() % 40, 'k') + std::to_string(random() % 3);
        const auto known =
            std::find_if(expected.begin(), expected.end(), [&](auto& entry) { return entry.first == key; });
        const std::string value = std::to_string(step);
        if (random() % 2) {
            dictionary.remove(key);
            if (known != expected.end()) expected.erase(known);
            continue;
        }
        if (random() % 2)
            dictionary.adopt(new String(value), key);
        else
            dictionary.adopt(new String(value), Dictionary::Key(key));
        if (known != expected.end())
            known->second = value;
        else
            expected.emplace_back(key, value);
        ASSERT_EQ(dictionary.get(key)->textValue(), value);
    }
    std::string text;
    for (const auto& [key, value] : expected) text += key + "=" + value + " ";
    EXPECT_EQ(written(dictionary), text);
}

TEST(Dictionary, CanBeChangedDuringAWalk) {
    Dictionary dictionary;
    for (int i = 0; i < 100; ++i) dictionary.adopt(new String(std::to_string(i)), std::to_string(i));
    int seen = 0;
    std::string key;
    for (auto cursor = dictionary.begin(); Object* value = cursor.next(&key);) {
        const int number = static_cast<int>(value->integerValue());
        EXPECT_EQ(number, seen * 2);
        ++seen;
        dictionary.remove(key);
        dictionary.remove(number + 1);
        // Makes it grow and close its gaps under the cursor.
        if (number < 98) dictionary.adopt(new String("98"), "98");
        if (seen == 20) dictionary.reserve(1000);
    }
    EXPECT_EQ(seen, 50);
    EXPECT_EQ(dictionary.count(), 0);
}

TEST(Dictionary, MayBeUsedByADyingValue) {
    Dictionary dictionary;
    std::vector<std::string> seen;
    const auto look = [&] { seen.push_back(written(dictionary)); };
    dictionary.adopt(new OnDeath(look), "a");
    set(dictionary, "a", "new");
    dictionary.adopt(new OnDeath(look), "b");
    dictionary.remove("b");
    dictionary.adopt(new OnDeath(look), "c");
    dictionary.clear();
    EXPECT_EQ(seen, (std::vector<std::string>{"a=new ", "a=new ", ""}));
}

TEST(Array, DoesNothingOutsideItsRange) {
    Array array;
    const auto a = make<String>("a"), b = make<String>("b"), c = make<String>("c");
    for (const auto& text : {a, b, a}) array.append(text.get());
    array.insert(c.get(), 4);
    array.insert(nullptr, 0);
    array.replace(-1, c.get());
    array.swap(0, 3);
    array.removeAt(3);
    array.remove(c.get());
    EXPECT_EQ(array.at(3), nullptr);
    EXPECT_EQ(array.at(-1), nullptr);
    EXPECT_EQ(written(array), "aba");

    array.insert(c.get(), 3);
    array.swap(0, 1);
    EXPECT_EQ(written(array), "baac");
    array.remove(a.get());
    EXPECT_EQ(written(array), "bac");
    const auto others = Ref<Array>::adopt(array.copy());
    others->removeAt(0);
    array.removeAllOf(others.get());
    EXPECT_EQ(written(array), "b");
    EXPECT_EQ(a->references(), 2);
}

TEST(Array, SortsStably) {
    Array array;
    for (const char* text : {"b1", "a1", "b2", "a2"}) array.append(make<String>(text).get());
    array.sort([](Object* a, Object* b) { return a->textValue()[0] < b->textValue()[0]; });
    EXPECT_EQ(written(array), "a1a2b1b2");
}

TEST(String, ConvertsBetweenTextsAndNumbers) {
    const struct {
        const char* text;
        long long integer;
        double real;
    } cases[] = {{"  12ab", 12, 12}, {"+3.75", 3, 3.75}, {"-.5", 0, -0.5},
                 {"x1", 0, 0},       {"", 0, 0},         {"inf", 0, 0},
                 {"- 1", 0, 0},      {"1e999", 1, 0},    {"18446744073709551615", -1, 18446744073709551615.0}};
    for (const auto& c : cases) {
        EXPECT_EQ(String(c.text).integerValue(), c.integer) << c.text;
        EXPECT_EQ(String(c.text).realValue(), c.real) << c.text;
    }
    const std::pair<double, const char*> reals[] = {
        {3, "3"}, {0.1, "0.1"}, {-0.0, "0"}, {100000, "100000"}, {1234567890123, "1234567890123"}, {-2.5, "-2.5"}};
    for (const auto& [value, text] : reals) EXPECT_EQ(String::fromReal(value), text);
    EXPECT_EQ(String::fromReal(0.1f), "0.1");
    EXPECT_EQ(String::toInteger(-2.9), -2);
    EXPECT_EQ(String::toInteger(1e300), 9223372036854775807);
}
