// People for the towns: an action file for each figure of the table of roles, and the frames it names.
#pragma once

#include <string>

void makeFigures(const std::string& rolesTable, const std::string& folder, const std::string& program);
