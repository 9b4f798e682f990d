// The older names of box and its readers (core/Values.h), one pair a type: newIntDataX(5, true), intValueOf(object).
#pragma once

#include "core/Values.h"
#include "core/ZVSceneType.h"

namespace Zelvan {

namespace detail {
template <class T>
ZVDataX<T>* newBox(T value, bool autorelease) {
    auto* box = new ZVDataX<T>(std::move(value));
    return autorelease ? autoreleased(box) : box;
}
}  // namespace detail

#define BOXED(Type, type, T, read)                                   \
    inline ZVDataX<T>* new##Type##DataX(T value, bool autorelease) { \
        return detail::newBox<T>(value, autorelease);                \
    }                                                                \
    inline T type##ValueOf(Object* object) {                         \
        return read(object);                                         \
    }

BOXED(Bool, bool, bool, boolOf)
BOXED(Char, char, char, numOf<char>)
BOXED(UnsignedChar, unsignedChar, unsigned char, numOf<unsigned char>)
BOXED(Short, short, short, numOf<short>)
BOXED(UnsignedShort, unsignedShort, unsigned short, numOf<unsigned short>)
BOXED(Int, int, int, numOf<int>)
BOXED(UnsignedInt, unsignedInt, unsigned, numOf<unsigned>)
BOXED(Long, long, long, numOf<long>)
BOXED(LongLong, longLong, long long, numOf<long long>)
BOXED(UnsignedLongLong, unsignedLongLong, unsigned long long, numOf<unsigned long long>)
BOXED(Float, float, float, numOf<float>)
BOXED(Double, double, double, numOf<double>)
BOXED(String, string, std::string, textOf)
BOXED(Dictionary, dictionary, Dictionary*, dictOf)
BOXED(SceneType, sceneType, ZVSceneType, numOf<ZVSceneType>)

#undef BOXED

}  // namespace Zelvan
