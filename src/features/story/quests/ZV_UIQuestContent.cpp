#include "features/story/quests/ZV_UIQuestContent.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/lists/PagedList.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "features/story/StoryPanels.h"
#include "features/story/quests/QuestLogRules.h"
#include "features/story/quests/ZV_UIQuestPage.h"
#include "game/QuestStates.h"
#include "protocol/Module_Quest.h"

#include <algorithm>

namespace Zelvan {

ZV_UIQuestContent::ZV_UIQuestContent() {
    ZV_UIQuestContent::config();
    setUIType(panel::questContent);
}

ZV_UIQuestContent::~ZV_UIQuestContent() = default;

void ZV_UIQuestContent::config() {
    setConstants({{"flip_w", 882}, {"flip_h", 508}});
}

void ZV_UIQuestContent::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    addPages(accepted_);
    addPages(acceptable_);
    showTab(acceptedTab);
}

void ZV_UIQuestContent::addPages(List& list) {
    list.plane = placeInMiddle(ZVFlipPlane::object(), this);
    list.plane->loadUIFace();
    list.plane->setFlipV(true);
    list.plane->setFlipMargin(0);
    list.plane->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    const auto fill = [&list](ZVContentPlaneBase* page, int first, int count) {
        static_cast<ZV_UIQuestPage*>(page)->async_handle_custom_quest_list(
            std::span(list.entries).subspan(first, count));
    };
    list.pages = make<PagedList>(list.plane, nullptr, panel::questPage, ZV_UIQuestPage::cellCount, fill);
}

void ZV_UIQuestContent::showTab(int tab) {
    accepted_.plane->setVisible(tab == acceptedTab);
    acceptable_.plane->setVisible(tab != acceptedTab);
}

void ZV_UIQuestContent::refresh_current_page() {
    for (List* list : {&accepted_, &acceptable_}) list->pages->setCount(int(list->entries.size()));
}

void ZV_UIQuestContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::quest::town_quest_show) async_handle_town_quest_show(reply);
    if (tag == tabChosen) showTab(numOf(reply, "type"));
}

// It also comes unasked: with a new level, or a new connection.
void ZV_UIQuestContent::async_handle_town_quest_show(Dictionary* reply) {
    accepted_.entries.clear();
    acceptable_.entries.clear();
    const auto before = [](Object* a, Object* b) { return isListedBefore(dictOf(a), dictOf(b)); };
    for (const Entry& quest : sortedEntries(dictOf(reply, "quest_list"), before))
        if (Dictionary* entry = dictOf(quest.value))
            (isAccepted(entry) ? accepted_ : acceptable_).entries.emplace_back(entry);
    refresh_current_page();
}

void ZV_UIQuestContent::handle_giveup_quest(int questId) {
    const auto found = std::ranges::find(accepted_.entries, questId,
                                         [](const Ref<Dictionary>& entry) { return numOf(entry.get(), "quest_id"); });
    if (found == accepted_.entries.end()) return;
    const auto again = Ref<Dictionary>::adopt((*found)->copy());
    again->set(box(int(quests::acceptable)), "state");
    for (const Entry& entry : entriesOf(dictOf(again.get(), "quest_need")))
        if (Dictionary* need = dictOf(entry.value, "quest_need")) need->set(box(0), "now_count");
    accepted_.entries.erase(found);
    acceptable_.entries.insert(acceptable_.entries.begin(), again);
    refresh_current_page();
}

}  // namespace Zelvan
