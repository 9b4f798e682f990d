/*
 * Checks that a boxed value can be read as a number, a text, a point or a dictionary whatever was
 * put into it, and that records built of such boxes can be searched by path and walked in order.
 * Values go in through the boxing helpers and come out through the readers, which answer with a
 * zero, an empty text or null where nothing fits. The last test counts references instead.
 */
#include "core/Boxes.h"
#include "engine/geometry/Point.h"
#include "engine/objects/Array.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(Values, ReadAsWhatIsAskedForWhateverTheBoxHolds) {
    // This is 2^64 - 1, too large for a long long: the table expects -1, the same 64 bits read as
    // signed. The double 1e300 is expected to stop at the largest long long instead of wrapping.
    const auto huge = box(18446744073709551615ULL);
    const struct {
        Object* value;
        long long number;
        double real;
        const char* text;
    } cases[] = {
        {nullptr, 0, 0, ""},
        {box(true), 1, 1, "1"},
        {box<char>(-3), -3, -3, "-3"},
        {box<unsigned char>(200), 200, 200, "200"},
        {huge, -1, 18446744073709551615.0, "18446744073709551615"},
        {box(2.75), 2, 2.75, "2.75"},
        {box(3.0), 3, 3, "3"},
        {box(1e300), 9223372036854775807LL, 1e300, "1e+300"},
        {box(" 12仙"), 12, 12, " 12仙"},
        {String::create("0.5"), 0, 0.5, "0.5"},
        {record({{"a", box(1)}}), 0, 0, ""},
    };
    for (const auto& one : cases) {
        EXPECT_EQ(numOf<long long>(one.value), one.number);
        EXPECT_EQ(numOf<double>(one.value), one.real);
        EXPECT_EQ(textOf(one.value), one.text);
    }
    EXPECT_EQ(intValueOf(box("7")), 7);
    EXPECT_EQ(valueOf<Point>(box(Point(1, 2))), Point(1, 2));
    EXPECT_EQ(valueOf<Point>(box(5)), Point());
}

TEST(Values, AreFoundInNestedRecords) {
    // The null value makes no entry, hence a count of 1. The inner record is boxed once more, and
    // the path has to lead through that box too.
    Dictionary* reply = record({{"result", box(record({{"0", record({{"x", box(9)}})}}))}, {"left out", nullptr}});
    EXPECT_EQ(reply->count(), 1);
    EXPECT_EQ(numOf(valueAt(reply, "result/0/x")), 9);
    EXPECT_EQ(valueAt(reply, "result/1/x"), nullptr);
    EXPECT_EQ(dictOf(Array::create()), nullptr);

    // As text "10" would come before "2"; the keys are expected in the order of their numbers.
    Dictionary* list = record({{"10", box(1)}, {"9", box(3)}, {"2", box(2)}});
    std::vector<int> keys, sorted;
    for (const Entry& entry : entriesOf(list)) keys.push_back(entry.key);
    EXPECT_EQ(keys, (std::vector{2, 9, 10}));
    for (const Entry& entry : sortedEntries(list, [](Object*a, Object*b) { return numOf(a) < numOf(b); }))
        sorted.push_back(numOf(entry.value));
    EXPECT_EQ(sorted, (std::vector{1, 2, 3}));
    // A comparison that is true both ways is no valid ordering for a standard sort, yet all three
    // entries have to come back.
    EXPECT_EQ(sortedEntries(list, [](Object*, Object*) { return true; }).size(), 3u);
}

TEST(Values, ADictionaryBoxHoldsItsDictionaryOnce) {
    const auto dictionary = make<Dictionary>();
    ZVDataX<Dictionary*>* holder = newDictionaryDataX(dictionary.get(), false);
    EXPECT_EQ(dictionary->references(), 2);
    // The holder took one reference of its own, so its end brings the count from 2 back to 1 and
    // the dictionary outlives it.
    holder->release();
    EXPECT_EQ(dictionary->references(), 1);
    newDictionaryDataX(nullptr, false)->release();
}
