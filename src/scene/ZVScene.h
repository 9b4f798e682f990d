// The base of all scenes. A place in which the player walks is built from its scene file: head-up display, three
// layers of background, the ground one can walk on, NPCs and portals.
#pragma once

#include "core/ZVSceneBase.h"

#include <functional>
#include <vector>

namespace engine {
class ColorLayer;
class Dictionary;
class ParallaxNode;
class SpriteFrame;
}  // namespace engine

namespace Zelvan {

class UILayer_Main;
class ZVCollisionDetect;
class ZVRoleLayer;
class ZVRoleSprite;
class ZVButton;
class ZVTouchSelector;
class ZVUIBase;

// Whom or what the player is led to.
enum FINDER_TYPE { findQuestGiver = 1, findQuestReceiver = 2, findQuestMission = 3, findMission = 4 };

// The tags of the backgrounds within a parallax node.
enum BackgroundTag : int { farLayer = int(0xF3238700), mainLayer = int(0xF3238780), nearLayer = int(0xF32387FF) };

// They stand among the figures like NPCs with these ids.
enum Portal { dungeonPortal = 1001, heroPortal = 1002, realmPortal = 1003 };

class ZVScene : public ZVSceneBase {
public:
    ZVScene();
    ~ZVScene() override;

    // A picture by its name, out of whatever sheet is loaded; else the named sheet is loaded first. Null when it isn't
    // there either.
    static SpriteFrame* loadResource(const std::string& sheet, const std::string& frame);

    // Set once the fade is over and the scene is built.
    bool getIsEnterTransitionDidFinish() const { return isBuilt_; }
    const std::string& getPlistSuffix() const { return plistSuffix_; }
    std::string getSceneClassName() const;  // how its file's name begins; "" for a scene that has none

    // Null when the scene has none; the first two also while it is not running.
    virtual ParallaxNode* getParallax() const { return isRunning() ? parallax_ : nullptr; }
    virtual ZVRoleLayer* getRoleLayer() const { return isRunning() ? roleLayer_ : nullptr; }
    virtual ZVRoleSprite* getMainRole() const;
    virtual UILayer_Main* getSystemUI() const { return systemUi_.get(); }
    virtual ZVCollisionDetect* getCollisionDetect() const { return collisionDetect_.get(); }
    virtual ZVUIBase* getGuideBase() const { return guideBase_; }
    virtual ZVUIBase* getLogo() const { return logo_.get(); }
    void setLogo(ZVUIBase* logo);

    // The map. The main layer is as high as the window; its rectangle is that before the scaling.
    const Rect& getBackgroundRect() const { return backgroundRect_; }
    void setBackgroundRect(const Rect& rect) { backgroundRect_ = rect; }
    const Rect& getMainLayerRect() const { return mainLayerRect_; }
    void setMainLayerRect(const Rect& rect) { mainLayerRect_ = rect; }
    float getScaleDefault() const { return scaleDefault_; }
    void setScaleDefault(float scale) { scaleDefault_ = scale; }
    // One entry of "backgrounds". The main layer comes first: it sets the three values above.
    void spliceImgs(ParallaxNode* parallax, Dictionary* background, int tag);
    virtual Point MoveCondition(const Point& target) { return target; }  // where a walk there may end
    void displaySceneLogo(const std::string& name, float seconds);
    void displayWorldMap(bool show, int townId);  // with a town, the way there begins at once
    void finderByType(FINDER_TYPE type, int id);  // a quest's id, for findMission the mission's

    // Figures, by player id or -10 x NPC id. A tag that is taken answers the figure that has it.
    ZVRoleSprite* setRole(int tag, const std::string& name, const std::string& plist, const Point& at);
    virtual ZVRoleSprite* setRole(const char* tag, int roleId, const Point& at);
    ZVRoleSprite* updateRole(int playerId, int roleId, const Point& at);
    virtual void removeRole(int tag);
    virtual void updateNPC();
    virtual void setPlayerMainRole(const Point& at);     // (0, 0): where the server has him
    void entryGranted();                                 // the scene shows
    void entryRefused();                                 // the server would not place him
    int getMainRoleExp() const { return mainRoleExp_; }  // gained, not shown yet
    void setMainRoleExp(int experience) { mainRoleExp_ = experience; }
    virtual void mainRoleExpEffect();
    virtual void mainRoleUpEffect(int tag);
    virtual int getMaxPlayersNum() const { return maxPlayers_; }  // 0: no limit
    bool getSendMovePosition() const { return sendMovePosition_; }
    virtual void exitFightScene() {}
    bool startPractice() override;

    void playMusic(const char* file);  // null: the scene's own
    void stopMusic();

    // For stories.
    void show_black_mask_layer(bool show, float seconds);
    void show_black_bar(bool show, bool useVirtualSize);
    void change_black_bar_parent(Node* parent, int zOrder);

    void visit() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

    // Unused.
    static void doRemoveResource(const std::string& plist);
    // No scene owns sheets: a change of scenes empties the caches.
    bool removeResourceWithPlist(const std::string& sheet) { return false; }
    bool cacheResourceFile(const std::string& sheet) const { return false; }
    void setGuideBase(ZVUIBase* base) { guideBase_ = base; }

protected:
    virtual void loadingScene();          // builds the scene
    virtual Dictionary* readSceneFile();  // autoreleased; null when it is missing or damaged
    Dictionary* sceneInfo() const { return sceneInfo_.get(); }

    // Asks the server to let the player in. When he isn't placed in time, the scene shows without him and asks once
    // more; then he is told.
    void askForEntry(std::function<void()> ask);
    void resumeFinder(float seconds);  // then goes on to a target that was chosen in another town
    void showTownName();
    void showHud(bool shown);
    void hideActivityStrip();
    void forgetFigures();  // their animations; the next scene has others
    ZVButton* addBackButton(ZVTouchSelector* target);

    std::string plistSuffix_;  // of the scene's file
    int maxPlayers_ = 0;
    bool sendMovePosition_ = false;  // the server hears of the main role's steps

private:
    void addHud();
    void addMap();
    void addCollisionMap();
    void addNpcs();
    void addPortals();
    void dressMainRole(Dictionary* entry);
    void entryOverdue(float);
    void hideBlackMask();

    Ref<Dictionary> sceneInfo_;
    Ref<UILayer_Main> systemUi_;  // panels borrow it
    Ref<ZVRoleSprite> mainRole_;
    Ref<ZVCollisionDetect> collisionDetect_;
    Ref<ZVUIBase> logo_, topBar_, bottomBar_;
    std::vector<Ref<ZVRoleSprite>> npcs_;
    ParallaxNode* parallax_ = nullptr;
    ZVRoleLayer* roleLayer_ = nullptr;
    ColorLayer* const blackMask_;
    ZVUIBase* guideBase_;
    std::function<void()> askAgain_;
    Rect backgroundRect_, mainLayerRect_;
    float scaleDefault_ = 1;
    int mainRoleExp_ = 0;
    bool isBuilt_ = false, awaitsEntry_ = false;
};

}  // namespace Zelvan
