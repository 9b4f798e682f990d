// Makes animations of sheets and actions of action files, and keeps both: a town full of equal figures reads and builds
// each once. It also brings in the players who stand in a town. Main thread.
//
// An action file has under "action" an entry for "stand", "walk" …: "actionplist" (one sheet or several), "duration",
// "scale", "face", "attrs" (FrameMetrics), for a mount "role_action". Sheet X has the frames png_output_X_0.png,
// png_output_X_1.png … or the single png_output_X.png.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace engine {
class Animation;
class CallAction;
class Dictionary;
class SpriteFrame;
}  // namespace engine

namespace Zelvan {

class STAction;
class ZVRoleSprite;

class ZVRoleHelper : public Object {
public:
    using Frames = std::vector<Ref<SpriteFrame>>;
    using FileNames = std::vector<std::string>;

    static ZVRoleHelper* _instance();
    static void _purgeRelease();
    ~ZVRoleHelper() override;

    // A new figure; it shows with its first action. The file is named without ".plist".
    static ZVRoleSprite* getRole(const std::string& name, const std::string& file);

    // Animations, of sheets named with ".plist". Null without frames.
    Animation* createAnimationWithPlist(const std::string& file, float duration = 0, bool restore = false);
    Animation* createAnimationWithPlistNew(const std::string& file, bool restore = false);  // 24 frames a second
    Animation* createAnimationWithPlistArray(const FileNames& files);                       // one after another
    Frames walkPlistFrame(const std::string& sheet, const std::string& name = "");

    // Actions. With a cache key the frames are built and kept under it: at once, or for an action that loops and
    // without `sync` when the worker has fetched them. Null when the file has no actions.
    Dictionary* loadPlist(const std::string& name);  // without ".plist"
    STAction* getActionByCfg(Dictionary* file, const std::string& name, const std::string& cacheKey, bool sync);
    STAction* getEffectByCfg(Dictionary* file, const std::string& name);  // never null, perhaps without frames
    static std::string cacheKeyOf(const std::string& file, const std::string& action) { return file + "." + action; }
    Animation* getPreAction(const std::string& cacheKey) const;
    int arrivals() const { return arrivals_; }  // grows with every animation that the worker brings

    void cleanPreActions();
    void cleanEffect() {}  // effects are built for each use
    void cleanPlist();

    // The players of a town or of the realm: one is built a frame.
    void async_handle_get_players(Dictionary* reply);
    void async_handle_st_town_get_players(Dictionary* reply);

    // Unused.
    void asyncProcessLoadTexture(CallAction* then);

private:
    ZVRoleHelper();
    Animation* prepare(const FileNames& files, const std::string& cacheKey);
    void asyncCreateAnimation(const FileNames& files, const std::string& cacheKey);
    void doCreateAnimation(const FileNames& files, const std::string& cacheKey);

    std::map<std::string, Ref<Dictionary>> files_;
    std::map<std::string, Ref<Animation>> prepared_;
    std::set<std::string> asked_;  // on their way or known to be missing: the main thread's queue is the network's too
    int arrivals_ = 0;
};

}  // namespace Zelvan
