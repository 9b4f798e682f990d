// The recent lines of the world and of the faction, kept whether or not the chat is open. News join the world's.
#pragma once

#include "engine/objects/Array.h"
#include "engine/objects/Ref.h"
#include "game/chat/ChatCache.h"

#include <string>

namespace Zelvan {

class ZV_UIMainNotifyCache final : public ChatCache {
public:
    static ZV_UIMainNotifyCache* _instance();

    // Lines as in window/ChatText.h, the oldest first.
    Array* getCacheMessageWorld() const { return world_.get(); }
    Array* getCacheMessageFaction() const { return faction_.get(); }
    void clear();  // the notices come anew then

    void async_handle_bro_to_players(Dictionary* push) override;
    void handle_player_get_affiche_list(Dictionary* reply) override;
    void handle_notify_complete_reel_production(Dictionary* push) override;
    void handle_notify_notify_get_good_fate(Dictionary* push) override;
    void handle_notify_roll_cake(Dictionary* push) override;

private:
    static Dictionary* build_system_notify_message(const std::string& markup, const std::string& url);
    void handle_single_message_list(Object* line);
    void addNews(const std::string& markup, const std::string& url = "");
    void show_record_if_possible(bool light);

    const Ref<Array> world_ = make<Array>(), faction_ = make<Array>();
    int reader_ = 0;  // the player whose notices are among them
};

}  // namespace Zelvan
