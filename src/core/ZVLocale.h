// Texts as the player sees them, by their source texts. One that the table lacks is shown as it is. Main thread.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

#include <string>

namespace Zelvan {

class _ZVFMResultSet;

class ZVLocale {
public:
    static ZVLocale* _instance();

    void reloadLanguageDatabase();
    std::string stringFromDefault(const std::string& text, const std::string& module = "") const;
    // A text column of the present row, as stored.
    static std::string stringOfDBResult(_ZVFMResultSet* row, int column);

private:
    ZVLocale();

    Ref<Dictionary> texts_;
};

}  // namespace Zelvan
