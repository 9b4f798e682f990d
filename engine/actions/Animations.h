// Animations by name, shared by the whole game. They outlive every purge of pictures.
#pragma once

#include <string>

namespace engine {

class Animation;

class Animations {
public:
    static void add(Animation* animation, const std::string& name);  // replaces
    static Animation* get(const std::string& name);                  // or null
};

}  // namespace engine
