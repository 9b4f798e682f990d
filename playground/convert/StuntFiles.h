// Every stunt has two files of its own, which are too much alike to be written by hand.
#pragma once

#include <nlohmann/json.hpp>

#include <map>
#include <string>

// By file name, from the table of stunts.
std::map<std::string, nlohmann::ordered_json> stuntFilesOf(const nlohmann::ordered_json& table);
