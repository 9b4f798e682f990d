// A property list as the game reads it: numbers are texts.
#pragma once

#include <nlohmann/json.hpp>

#include <string>

std::string propertyListOf(const nlohmann::ordered_json& value);
