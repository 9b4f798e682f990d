// One picture of every kind, emblem, tint and pose, to choose from.
#pragma once

#include <string>

void paintSamples(const std::string& file);
