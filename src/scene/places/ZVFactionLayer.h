// What the faction's town has besides: its god, and the feast while one is held. Both move with the map.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;

class ZVFactionLayer : public ZVUIBase {
public:
    static ZVFactionLayer* object();

    void build_ui();  // once it has the map's size
    void show_god();
    void show_eat();  // asks whether there is a feast

    virtual void handle_call_eat_detailed_info(Dictionary* reply);
    virtual void handle_join_eat(Dictionary* reply);

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVButton* addButton(int tag, const Point& anchor, float x, float y);
    void event_god();
    void event_eat();
    void showFeast(bool shown);

    ZVButton* feast_ = nullptr;  // children
    ZVUIBase* bubble_ = nullptr;
};

}  // namespace Zelvan
