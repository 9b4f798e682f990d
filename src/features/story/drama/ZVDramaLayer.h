// Plays a story over a town or a dungeon. Its script has a "map", an "end", the actors ("role") and five channels of
// events, each of which fires once the story's time has passed its "t1". That time counts about a thousand a second,
// and stands while the player reads. A story can't be skipped.
#pragma once

#include "UI/widgets/ZVTouchSelector.h"
#include "core/java/ZVVideoPlayer.h"
#include "engine/nodes/Layer.h"
#include "features/story/drama/StoryCast.h"
#include "features/story/drama/StoryMap.h"

#include <functional>
#include <optional>

namespace Zelvan {

class SpeechBox;
class StoryMask;
class ZVDramaAnimate;
class ZVDramaVideo;
class ZVUIBase;

class ZVDramaLayer : public Layer, public ZVVideoPlayerDelegate, public ZVTouchSelector {
public:
    static constexpr int kind = 8;

    ZVDramaLayer();
    ~ZVDramaLayer() override;

    // Begins to load. From then on the layer keeps itself alive, and joins the current scene when all is there.
    ZVDramaLayer* initWithDramaFile(const std::string& file);
    // `ended` runs once, with the scene as it was before; at once when the story can't be read.
    void play(std::function<void()> ended);

    // See Story (scene/seams/Stories.h).
    virtual void setNoProgress(bool none) { noProgress_ = none; }
    virtual void setNoRolelayer(bool none) { noRolelayer_ = none; }
    virtual void setNoDramascale(bool none) { noDramascale_ = none; }

    void ZVOnTouch(Object* data, int tag) override;
    void movieStartsPlaying() override {}
    void moviePlaybackFinished() override;
    void cleanup() override;
    void registerTouches() override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

    // Unused.
    virtual bool getToWar() const { return toWar_; }  // the dungeon's monster is fought next
    virtual bool getNoDramafile() const { return noDramafile_; }
    virtual bool getNoProgress() const { return noProgress_; }
    virtual bool getNoRolelayer() const { return noRolelayer_; }
    virtual bool getNoDramascale() const { return noDramascale_; }

private:
    enum Channel { mapChanges, deeds, shows, messages, masks };
    struct Event {
        Channel channel;
        Dictionary* data;  // of the script
        bool fired = false;
    };

    void delay_show_loading();
    void complete_load_resource(ZVScene* scene);
    void readScript();
    void takeScene();
    void stop();
    void tellEnd();

    void play_block(float);
    void updateTimeLine(float seconds);
    void tickEvent();
    void doNextEvent(Event& event);
    void checkEvent(const Event& event);

    // Words: DramaSpeech.cpp.
    void initChatUI();
    void dataEvent(Dictionary* event);
    void say(Dictionary* event);
    void hideSpeech();
    void msg(Dictionary* event);
    void msgAlert();
    void maskLayer(Dictionary* event);
    void removeWords();

    // Animations and videos: DramaShows.cpp.
    void loadSWFObj();
    void swf(Dictionary* event);
    void playVideo(Dictionary* event);
    void endVideo();
    void checkAnimation(Dictionary* event);
    void hideSwf();
    ZVDramaAnimate* animationOf(Dictionary* event) const;

    StoryHero hero_;
    Ref<Dictionary> script_;
    std::vector<Event> events_;  // in the order in which they are looked at
    std::function<void()> ended_;
    ZVScene* scene_ = nullptr;  // once the layer stands in it
    std::optional<StoryMap> map_;
    StoryCast cast_;
    SpeechBox *left_ = nullptr, *right_ = nullptr;  // children of the scene
    Ref<StoryMask> mask_;
    ZVUIBase* const swfNode_;                                // child
    std::map<std::string, Ref<ZVDramaAnimate>> animations_;  // by sign
    std::map<std::string, Ref<ZVDramaVideo>> videos_;
    ZVDramaAnimate* currentSwf_ = nullptr;
    float storyTime_ = 0, endTime_ = 0;
    bool toWar_ = false, noDramafile_ = false, noProgress_ = false, noRolelayer_ = true, noDramascale_ = false;
    bool loadComplete_ = false, timeLineStopped_ = false;
    bool waitSay_ = false, waitMsg_ = false, waitSwf_ = false;
    bool videoRuns_ = false, keepMusic_ = false;
};

}  // namespace Zelvan
