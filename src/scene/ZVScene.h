// The base of all scenes: what each does when it comes and goes, where its pictures come from, the way to its parts.
// Map, figures, head-up display and music are still to come: their operations do nothing yet.
#pragma once

#include "scene/ZVSceneBase.h"

namespace engine {
class ColorLayer;
class ParallaxNode;
class SpriteFrame;
}  // namespace engine

namespace Zelvan {

class UILayer_Main;
class ZVCollisionDetect;
class ZVRoleLayer;
class ZVRoleSprite;
class ZVUIBase;

// Whom or what the player is led to.
enum FINDER_TYPE { findQuestGiver = 1, findQuestReceiver = 2, findQuestMission = 3, findMission = 4 };

class ZVScene : public ZVSceneBase {
public:
    ZVScene();

    // A picture by its name, out of whatever sheet is loaded; else the named sheet is loaded first. Null when it isn't
    // there either.
    static SpriteFrame* loadResource(const std::string& sheet, const std::string& frame);
    static void doRemoveResource(const std::string& plist);
    // No scene owns sheets: a change of scenes empties the caches.
    bool removeResourceWithPlist(const std::string& sheet) { return false; }
    bool cacheResourceFile(const std::string& sheet) const { return false; }

    // Set once the fade is over and the scene is built.
    bool getIsEnterTransitionDidFinish() const { return isBuilt_; }
    const std::string& getPlistSuffix() const { return plistSuffix_; }

    // Null while the scene is not running or has none.
    virtual ParallaxNode* getParallax() const { return nullptr; }
    virtual ZVRoleLayer* getRoleLayer() const { return nullptr; }
    virtual ZVRoleSprite* getMainRole() const { return nullptr; }
    virtual UILayer_Main* getSystemUI() const { return nullptr; }
    virtual ZVCollisionDetect* getCollisionDetect() const { return nullptr; }
    virtual ZVUIBase* getGuideBase() const { return nullptr; }
    virtual ZVUIBase* getLogo() const { return nullptr; }

    // The map.
    const Rect& getBackgroundRect() const { return backgroundRect_; }
    void setBackgroundRect(const Rect& rect) { backgroundRect_ = rect; }
    const Rect& getMainLayerRect() const { return mainLayerRect_; }
    void setMainLayerRect(const Rect& rect) { mainLayerRect_ = rect; }
    float getScaleDefault() const { return scaleDefault_; }
    void setScaleDefault(float scale) { scaleDefault_ = scale; }
    virtual Point MoveCondition(const Point& target) { return target; }  // where a walk there may end
    void displaySceneLogo(const std::string& name, float seconds) {}
    void displayWorldMap(bool show, int townId) {}
    void finderByType(FINDER_TYPE type, int id) {}

    // Figures, by player id or -10 x NPC id.
    ZVRoleSprite* setRole(int tag, const std::string& name, const std::string& plist, const Point& at) {
        return nullptr;
    }
    virtual ZVRoleSprite* setRole(const char* tag, int roleId, const Point& at) { return nullptr; }
    ZVRoleSprite* updateRole(int playerId, int roleId, const Point& at) { return nullptr; }
    virtual void removeRole(int tag) {}
    virtual void updateNPC() {}
    virtual void setPlayerMainRole(const Point& at) {}
    int getMainRoleExp() const { return mainRoleExp_; }  // gained, not shown yet
    void setMainRoleExp(int experience) { mainRoleExp_ = experience; }
    virtual void mainRoleExpEffect() {}
    virtual void mainRoleUpEffect(int tag) {}
    virtual int getMaxPlayersNum() const { return maxPlayers_; }  // 0: no limit
    bool getSendMovePosition() const { return sendMovePosition_; }
    virtual void exitFightScene() {}

    void playMusic(const char* file) {}  // null: the scene's own
    void stopMusic() {}

    // For stories.
    void show_black_mask_layer(bool show, float seconds);
    void show_black_bar(bool show, bool useVirtualSize) {}
    void change_black_bar_parent(Node* parent, int zOrder) {}

    void onEnterTransitionDidFinish() override;
    void onExit() override;

protected:
    virtual void loadingScene();  // builds the scene

    std::string plistSuffix_;  // of the scene's file
    int maxPlayers_ = 0;
    bool sendMovePosition_ = false;  // the server hears of the main role's steps

private:
    void hideBlackMask();

    ColorLayer* const blackMask_;
    Rect backgroundRect_, mainLayerRect_;
    float scaleDefault_ = 1;
    int mainRoleExp_ = 0;
    bool isBuilt_ = false;
};

}  // namespace Zelvan
