// Another player in the column beside a log: his head, his name and one line about him.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UITextSprite;

class PlayerCard : public ZVButton {
public:
    int playerId() const { return playerId_; }  // 0 until it is filled
    const std::string& nickname() const { return nickname_; }

    void config() override;

protected:
    explicit PlayerCard(float textY);
    void setPlayer(int id, const std::string& nickname);
    void real_build_icon(int roleId, bool grey = false);
    void setLines(const Color3& nameInk, const std::string& about, const Color3& aboutInk);

    bool hasMenu() const;  // not for the player himself
    Point menuCorner();    // on the screen

    ZVUIBase* background_;  // child

private:
    ZVUIBase* head_ = nullptr;  // on the background
    ZV_UITextSprite* text_;     // child
    const float textY_;
    int playerId_ = 0;
    std::string nickname_;
};

}  // namespace Zelvan
