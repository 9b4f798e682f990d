#include "features/shop/service/CustomerService.h"

#include "core/Clock.h"
#include "core/Files.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "engine/objects/String.h"
#include "network/PostForm.h"

namespace Zelvan {

namespace {
constexpr int unreachable = 0, statusOk = 200;

using QueryField = std::pair<const char*, std::string>;

QueryField timeField() {
    return {"time", std::to_string(serverNow())};
}

QueryField playerField() {
    return {"username", textOf(worldDict(key::mod_get_player_info), "nickname")};
}

QueryField serverField() {
    return {"webdomain", worldText(key::game_server)};
}

Page ask(const char* path, std::initializer_list<QueryField> query) {
    std::string url = settings().customerService + path;
    char joint = '?';
    for (const auto& [name, value] : query)
        url += std::exchange(joint, '&') + std::string(name) + "=" + escapeQuery(value);
    return getPage(url);
}
}  // namespace

std::optional<std::vector<ServiceReport>> fetchReports() {
    const Page page = ask("/api/bug.php", {timeField(), playerField(), serverField()});
    if (page.status == unreachable) return {};

    std::vector<ServiceReport> reports;
    const Array* list = page.status == statusOk ? arrayOf(jsonToObject(page.body, budget::values)) : nullptr;
    if (!list) return reports;
    for (Object* report : *list)
        if (dictOf(report) && reports.size() < budget::entries)
            reports.push_back({textOf(report, "content"), textOf(report, "reply_content")});
    return reports;
}

Submitted submitReport(int kind, const std::string& text) {
    const Page page =
        ask("/api/postbug.php",
            {{"contents", text}, {"type", std::to_string(kind)}, serverField(), timeField(), playerField()});
    if (page.status == unreachable) return Submitted::unreachable;
    return page.status == statusOk && String::toInteger(page.body) == 1 ? Submitted::accepted : Submitted::refused;
}

}  // namespace Zelvan
