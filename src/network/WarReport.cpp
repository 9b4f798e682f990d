#include "network/WarReport.h"

#include "core/Settings.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "network/FrameCutter.h"
#include "network/PostForm.h"
#include "network/ZVNetwork.h"

#include <algorithm>
#include <cctype>

namespace Zelvan {

namespace {
constexpr std::size_t idBytes = 2;  // module and action, before the body

bool isHost(const std::string& text) {
    return std::ranges::all_of(text,
                               [](unsigned char c) { return std::isalnum(c) || c == '.' || c == '-' || c == '_'; });
}
}  // namespace

Fetched fetchWarReport(Object* owner, const std::string& url, int module, int action) {
    if (url.empty()) return Fetched::Empty;
    const Ref<Object> held(owner);
    const Page report = isWebAddress(url) ? getPage(url) : Page();
    if (report.status == 0) return Fetched::Failed;
    if (report.body.size() < idBytes) return Fetched::Empty;

    std::string plain;
    const std::string_view message = unpackedMessage(report.body, plain);
    if (!message.starts_with(std::string{static_cast<char>(module), static_cast<char>(action)})) return Fetched::Failed;
    const std::string_view body = message.substr(idBytes);
    ZVNetwork::_instance()->processData(body.data(), static_cast<unsigned>(body.size()), static_cast<unsigned>(module),
                                        static_cast<unsigned>(action));
    return Fetched::Handed;
}

std::string warReportUrl(const std::string& word, int id) {
    if (!isHost(worldText(key::game_host))) return "";
    return formatText("http://%s:%d/%s/route.php?m=%s&a=g&id=%d", worldText(key::game_host).c_str(),
                      settings().reportPort, escapeQuery(worldText(key::game_server_id)).c_str(),
                      escapeQuery(word).c_str(), id);
}

}  // namespace Zelvan
