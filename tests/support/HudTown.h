// A test town that has nothing but the head-up display; so have its dungeons and boss scenes.
#pragma once

#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/hud/ZV_UITipGuide.h"
#include "tests/support/TestTown.h"

class HudTown : public TestTown {
public:
    explicit HudTown(GivenFields worldValues = {}) : TestTown(worldValues) {
        Zelvan::ZV_UITipGuide::_instance()->clean();
        enter(Zelvan::sceneCity);
    }

    void enter(Zelvan::ZVSceneType kind) {
        Zelvan::ZVWorld::registerScene(kind,
                                       kind == Zelvan::sceneCity ? make<Zelvan::ZVScene_City> : make<Zelvan::ZVScene>);
        world()->changeScene(kind);
        wait(3);
        Zelvan::currentScene()->entryGranted();
        sent();
    }

    // The server's list of open functions, and the time that the menu takes to slide.
    void tellFunctions(const std::vector<int>& seen, const std::vector<int>& fresh = {}) {
        auto list = engine::make<engine::Dictionary>();
        for (const std::vector<int>* ids : {&seen, &fresh})
            for (const int id : *ids)
                list->set(recordOf({{"game_function_id", id}, {"is_played", int(ids == &seen)}}).get(), list->count());
        reply("player.get_player_function", {{"function_list", list.get()}});
        wait(0.5f);
    }

    static Zelvan::UILayer_Main* hud() { return Zelvan::currentHud(); }

private:
    template <class Scene>
    struct Bare : Scene {
        void loadingScene() override { this->addChild(hud = Zelvan::UILayer_Main::object()); }
        Zelvan::UILayer_Main* getSystemUI() const override { return hud; }
        Zelvan::UILayer_Main* hud = nullptr;
    };
    template <class Scene>
    static Zelvan::ZVSceneBase* make() {
        return new Bare<Scene>;
    }
};
