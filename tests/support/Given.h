// Values as a test writes them: {{"result", 0}, {"name", "青龙剑"}, {"seeds", {{{"id", 7}}, {{"id", 8}}}}}, a list
// being rows of fields.
#pragma once

#include "core/Values.h"

#include <initializer_list>
#include <string>
#include <type_traits>

struct GivenField;
using GivenFields = std::initializer_list<GivenField>;

class Given {
public:
    template <class Number, class = std::enable_if_t<std::is_arithmetic_v<Number> || std::is_enum_v<Number>>>
    Given(Number number) : object_(Zelvan::box(number)) {}
    Given(const char* text) : object_(Zelvan::box(text)) {}
    Given(const std::string& text) : object_(Zelvan::box(text)) {}
    Given(engine::Object* object) : object_(object) {}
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

inline Given::Given(GivenFields structure) : object_(recordOf(structure)) {}

inline Given::Given(std::initializer_list<GivenFields> rows) {
    auto list = engine::make<engine::Dictionary>();
    for (const GivenFields& row : rows) list->set(recordOf(row).get(), list->count());
    object_ = list;
}
