#include "features/chat/ticker/ZV_UIMainNotifyCache.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "features/chat/ticker/NewsLines.h"
#include "features/chat/ticker/ZV_UIMainNotifyArea.h"
#include "features/chat/window/ChatText.h"
#include "protocol/Module_Chat.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int mostLines = 50, linesAfterCut = 49;

void cut(Array& lines) {
    if (lines.count() <= mostLines) return;
    while (lines.count() > linesAfterCut) lines.removeAt(0);
}

bool sort_key_by_value(Object* a, Object* b) {
    return numOf(a, "id") < numOf(b, "id");
}
}  // namespace

ZV_UIMainNotifyCache* ZV_UIMainNotifyCache::_instance() {
    static ZV_UIMainNotifyCache cache;
    return &cache;
}

void ZV_UIMainNotifyCache::clear() {
    world_->clear();
    faction_->clear();
    world()->del(key::noticesSeen(reader_).c_str());
}

void ZV_UIMainNotifyCache::async_handle_bro_to_players(Dictionary* push) {
    const std::vector<Entry> lines = entriesOf(dictOf(push, "message_list"));
    for (const Entry& line : lines) handle_single_message_list(line.value);
    show_record_if_possible(!lines.empty() && !findPanel(panel::chat));
}

// Each scene asks until the first answer has come.
void ZV_UIMainNotifyCache::handle_player_get_affiche_list(Dictionary* reply) {
    reader_ = worldNum(key::main_player_id);
    const std::string seen = key::noticesSeen(reader_);
    if (asked() && worldBool(seen.c_str())) return;
    world()->set(box(true), seen.c_str());
    for (const Entry& entry : sortedEntries(dictOf(reply, "affiche_list"), sort_key_by_value)) {
        const auto [line, url] = announcementOf(textOf(entry.value, "content"));
        addNews(line, url);
    }
}

void ZV_UIMainNotifyCache::handle_notify_complete_reel_production(Dictionary* push) {
    addNews(craftedItemLine(push));
}

void ZV_UIMainNotifyCache::handle_notify_notify_get_good_fate(Dictionary* push) {
    addNews(goodFateLine(push));
}

void ZV_UIMainNotifyCache::handle_notify_roll_cake(Dictionary* push) {
    addNews(rollCakeLine(push));
}

Dictionary* ZV_UIMainNotifyCache::build_system_notify_message(const std::string& markup, const std::string& url) {
    return record({{"message_type", box<unsigned char>(worldMessage)},
                   {"from_player_id", box(0)},
                   {"message", box(markup)},
                   {"url", box(url)}});
}

void ZV_UIMainNotifyCache::handle_single_message_list(Object* line) {
    const int type = numOf(line, "message_type");
    if (type == worldMessage) world_->append(line);
    if (type == factionMessage) faction_->append(line);
}

// An open chat hears them as if somebody had spoken.
void ZV_UIMainNotifyCache::addNews(const std::string& markup, const std::string& url) {
    if (markup.empty()) return;
    Dictionary* line = build_system_notify_message(markup, url);
    handle_single_message_list(line);
    if (ZVContentPlaneBase* chat = findPanel(panel::chat))
        chat->asyncProcessData(record({{"message_list", record({{"0", line}})}}), reply::chat::bro_to_players_world);
    show_record_if_possible(false);
}

void ZV_UIMainNotifyCache::show_record_if_possible(bool light) {
    cut(*world_);
    cut(*faction_);
    ChatTicker* ticker = ZV_UIMainNotifyArea::current();
    if (!ticker) return;
    if (light) ticker->show_particle(true);
    ticker->show_record();
}

}  // namespace Zelvan
