/*
 * Turns action files into STActions and picture sheets into animations, and caches the files and
 * the animations of actions. loadPlist() reads a file and getActionByCfg() describes one action
 * from it; the frames come at once through prepare(), or later through asyncCreateAnimation(),
 * where a worker fetches the files and doCreateAnimation() builds the animation. arrivals_ rises
 * when a late one is there, and waiting figures watch it to ask again. Lists of players pass
 * through here on their way to PlayerList.
 */
#include "scene/figures/ZVRoleHelper.h"

#include "UI/widgets/SheetFrame.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/platform/Log.h"
#include "protocol/TownPlayers.h"
#include "scene/figures/PlayerList.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Zelvan {

namespace {
constexpr float effectFrameSeconds = 1 / 24.0f;

ZVRoleHelper* instance = nullptr;

// These may come late, because a figure issues them again once their frames arrive. Others are
// loaded within the call.
bool isLooping(const std::string& action) {
    constexpr const char* looping[] = {"stand",    "stand_battle", "walk", "rest",    "ride_cloud", "stand_ride",
                                       "ride_run", "fish",         "fly",  "fly_run", "wolf_stand", "wolf_run"};
    return std::ranges::find(looping, action) != std::end(looping);
}

std::string sheetOf(const std::string& file) {
    return file.substr(0, file.rfind('.'));
}

ZVRoleHelper::FileNames sheetFilesOf(Dictionary* entry) {
    Object* const named = memberOf(entry, "actionplist");
    if (!named) return {};
    // The entry is either one name or a list of them, whose frames are later joined in this order.
    if (!arrayOf(named)) return {textOf(named)};
    ZVRoleHelper::FileNames files;
    for (Object* file : *arrayOf(named)) files.push_back(textOf(file));
    return files;
}

STAction* plainAction() {
    STAction* action = STAction::object();
    action->setDuration(1);
    return action;
}

void describe(STAction* action, Dictionary* entry) {
    // Without a scale above 0 the action keeps its 1, and without a duration the 1 s from
    // plainAction().
    if (const float scale = numOf<float>(entry, "scale"); scale > 0) action->setRoleScale(scale);
    if (Object* duration = memberOf(entry, "duration")) action->setDuration(numOf<float>(duration));
    action->setFace(numOf(entry, "face"));
    action->setParame(dictOf(entry, "attrs"));
    action->setRoleAction(textOf(entry, "role_action"));
}

void emptyCaches() {
    if (!instance) return;
    instance->cleanPreActions();
    instance->cleanPlist();
}
}  // namespace

ZVRoleHelper::ZVRoleHelper() {
    static bool isRegistered = false;
    // Registered once for the whole run, even if the helper is purged and made again;
    // emptyCaches() looks up the instance of the moment.
    if (!std::exchange(isRegistered, true)) ZVWorld::registerCache(emptyCaches);
}

ZVRoleHelper::~ZVRoleHelper() = default;

ZVRoleHelper* ZVRoleHelper::_instance() {
    if (!instance) instance = new ZVRoleHelper;
    return instance;
}

void ZVRoleHelper::_purgeRelease() {
    if (instance) std::exchange(instance, nullptr)->release();
}

ZVRoleSprite* ZVRoleHelper::getRole(const std::string& name, const std::string& file) {
    ZVRoleSprite* role = ZVRoleSprite::object();
    role->initWithRolePlist(name, file);
    return role;
}

// Animations

ZVRoleHelper::Frames ZVRoleHelper::walkPlistFrame(const std::string& sheet, const std::string& name) {
    const std::string& base = name.empty() ? sheet : name;
    const auto numbered = [&](int i) { return sheetFrame(sheet, formatText("png_output_%s_%d.png", base.c_str(), i)); };
    const Dictionary* listed = dictOf(loadPlist(sheet), "frames");
    const int count = listed ? listed->count() : 0;

    Frames frames;
    // Frame 0 decides whether the sheet is numbered, as in "png_output_walk_0.png" for the name
    // "walk". The count of all frames in the sheet is an upper bound, so numbers that aren't there
    // are skipped.
    if (count > 0 && numbered(0)) {
        for (int i = 0; i < count; ++i)
            if (SpriteFrame* frame = numbered(i)) frames.emplace_back(frame);
    } else if (SpriteFrame* only = count > 0 ? sheetFrame(sheet, onlyFrameOf(base)) : nullptr) {
        frames.emplace_back(only);
    } else {
        log("!!!!!警告：［walkPlistFrame］无法获取帧. plist: %s name: %s", sheet.c_str(), base.c_str());
    }
    return frames;
}

Animation* ZVRoleHelper::createAnimationWithPlistArray(const FileNames& files) {
    Frames frames;
    for (const std::string& file : files) std::ranges::move(walkPlistFrame(sheetOf(file)), std::back_inserter(frames));
    // The delay of 0 is a placeholder: STAction::cycle() or the functions below set the real one.
    return frames.empty() ? nullptr : Animation::create(std::move(frames), 0);
}

Animation* ZVRoleHelper::createAnimationWithPlist(const std::string& file, float duration, bool restore) {
    Animation* animation = createAnimationWithPlistArray({file});
    if (!animation) return nullptr;
    // The duration is for the whole run: 2 s over 16 frames give 0.125 s each. The list of frames
    // is never empty here, since that case gave null above.
    animation->setDelay(duration / float(animation->frames().size()));
    animation->setRestoring(restore);
    return animation;
}

Animation* ZVRoleHelper::createAnimationWithPlistNew(const std::string& file, bool restore) {
    Animation* animation = createAnimationWithPlist(file, 0, restore);
    if (animation) animation->setDelay(effectFrameSeconds);
    return animation;
}

// Actions

Dictionary* ZVRoleHelper::loadPlist(const std::string& name) {
    // Only files that were read are kept. A missing one is tried again at the next call, but
    // logged once, until asked_ is emptied.
    if (const auto known = files_.find(name); known != files_.end()) return known->second.get();
    Dictionary* file = isPlainName(name) ? Files::plist(name + ".plist") : nullptr;
    if (file)
        files_.emplace(name, file);
    else if (!name.empty() && asked_.insert(name).second)
        log("missing or damaged: %s.plist", name.c_str());
    return file;
}

STAction* ZVRoleHelper::getActionByCfg(Dictionary* file, const std::string& name, const std::string& cacheKey,
                                       bool sync) {
    Dictionary* const actions = dictOf(file, "action");
    if (!actions) return nullptr;
    // Null means a file without actions. An action that the file doesn't list still gives an
    // object: 1 s long, without frames and not complete.
    STAction* action = plainAction();
    // The mount's standing goes by a name of its own, but its entry in the file is plain "stand".
    Dictionary* const entry = dictOf(actions, name == "transport.stand" ? "stand" : name);
    if (!entry) return action;
    describe(action, entry);
    // An empty key says that the caller has the frames already and needs just the description.
    if (cacheKey.empty() || !memberOf(entry, "actionplist")) return action;

    if (!sync && isLooping(name)) {
        asyncCreateAnimation(sheetFilesOf(entry), cacheKey);
    } else {
        // Complete means that nothing is on its way, not that there are frames: prepare() may have
        // found none, and then the animation is null.
        action->setCompleteAsyncAction(true);
        action->setAnimation(prepare(sheetFilesOf(entry), cacheKey));
    }
    return action;
}

// Effects bypass prepared_: their frames are put together anew for each call. An unknown effect
// gives an object without an animation.
STAction* ZVRoleHelper::getEffectByCfg(Dictionary* file, const std::string& name) {
    Dictionary* const entry = dictOf(dictOf(file, "effect"), name);
    STAction* effect = plainAction();
    effect->setAnimation(createAnimationWithPlistArray(sheetFilesOf(entry)));
    effect->setFace(numOf(entry, "face"));
    return effect;
}

Animation* ZVRoleHelper::prepare(const FileNames& files, const std::string& cacheKey) {
    Animation* animation = createAnimationWithPlistArray(files);
    // Failures aren't stored, so getPreAction() gives null for them as for a key never asked for.
    if (animation) prepared_[cacheKey] = animation;
    return animation;
}

void ZVRoleHelper::asyncCreateAnimation(const FileNames& files, const std::string& cacheKey) {
    // Many figures share a file and ask in the same moment; the first one starts the work. A key
    // that failed isn't fetched again until cleanPreActions().
    if (!asked_.insert(cacheKey).second) return;
    // The names are copied, since the worker may run after the caller's list is gone. It just
    // fetches files; the frames are made in the step after it.
    const auto fetch = [files] {
        for (const std::string& file : files)
            if (isPlainName(file)) Files::fullPath(file);  // downloads what is listed and not here yet
    };
    runOnWorker(this, fetch, [this, files, cacheKey] { doCreateAnimation(files, cacheKey); });
}

void ZVRoleHelper::doCreateAnimation(const FileNames& files, const std::string& cacheKey) {
    // A call that loads at once may have prepared the key in the meantime. That counts as an
    // arrival too, or the figures that wait for it wouldn't ask again.
    if (getPreAction(cacheKey) || prepare(files, cacheKey))
        ++arrivals_;
    else
        log("async animation not found:%s", cacheKey.c_str());
}

Animation* ZVRoleHelper::getPreAction(const std::string& cacheKey) const {
    const auto found = prepared_.find(cacheKey);
    return found == prepared_.end() ? nullptr : found->second.get();
}

void ZVRoleHelper::asyncProcessLoadTexture(CallAction* then) {
    if (then) then->execute();
}

void ZVRoleHelper::cleanPreActions() {
    // Both go together: if a key stayed in asked_ without its animation, asyncCreateAnimation()
    // would turn it away and the frames would never come back.
    prepared_.clear();
    asked_.clear();
}

void ZVRoleHelper::cleanPlist() {
    files_.clear();
}

// Players

void ZVRoleHelper::async_handle_get_players(Dictionary* reply) {
    // With other players hidden the town's list is dropped before any work is done on it.
    if (!hidesOtherPlayers()) PlayerList::bringIn(PlayerList::town, dictOf(reply, "player_infos"));
}

void ZVRoleHelper::async_handle_st_town_get_players(Dictionary* reply) {
    PlayerList::bringIn(PlayerList::realm, dictOf(reply, "town_player_info_list"));
}

}  // namespace Zelvan
