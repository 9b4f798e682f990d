// Values as a test writes them: {{"result", 0}, {"name", "青龙剑"}, {"seeds", {{{"id", 7}}, {{"id", 8}}}}}, a list
// being rows of fields. A long one is built in a loop:
//
//     GivenList seeds;
//     for (int id = 1; id <= 20; ++id) seeds.add({{"id", id}});
//     town.reply("farm.herbs_seed", {{"seeds", seeds}});
#pragma once

#include "core/Values.h"

#include <initializer_list>
#include <string>
#include <type_traits>

struct GivenField;
using GivenFields = std::initializer_list<GivenField>;

class GivenList {
public:
    explicit GivenList() = default;
    void add(GivenFields row);
    engine::Dictionary* get() const { return rows_.get(); }

private:
    engine::Ref<engine::Dictionary> rows_ = engine::make<engine::Dictionary>();
};

class Given {
public:
    template <class Number, class = std::enable_if_t<std::is_arithmetic_v<Number> || std::is_enum_v<Number>>>
    Given(Number number) : object_(Zelvan::box(number)) {}
    Given(const char* text) : object_(Zelvan::box(text)) {}
    Given(const std::string& text) : object_(Zelvan::box(text)) {}
    Given(engine::Object* object) : object_(object) {}
    Given(const GivenList& list) : object_(list.get()) {}
    Given(GivenFields structure);
    Given(std::initializer_list<GivenFields> rows);

    engine::Object* get() const { return object_.get(); }

private:
    engine::Ref<engine::Object> object_;
};

struct GivenField {
    const char* name;
    Given value;
};

inline engine::Ref<engine::Dictionary> recordOf(GivenFields fields) {
    auto record = engine::make<engine::Dictionary>();
    for (const GivenField& field : fields) record->set(field.value.get(), field.name);
    return record;
}

inline void GivenList::add(GivenFields row) {
    rows_->set(recordOf(row).get(), rows_->count());
}

inline Given::Given(GivenFields structure) : object_(recordOf(structure)) {}

inline Given::Given(std::initializer_list<GivenFields> rows) {
    GivenList list;
    for (const GivenFields& row : rows) list.add(row);
    object_ = list.get();
}
