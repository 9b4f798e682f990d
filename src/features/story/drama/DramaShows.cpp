// What a story shows: animations on its map, and videos over the whole screen.
#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/platform/Audio.h"
#include "engine/platform/Log.h"
#include "features/story/drama/ZVDramaAnimate.h"
#include "features/story/drama/ZVDramaLayer.h"
#include "features/story/drama/ZVDramaVideo.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr char silentVideo[] = "ShouYaoHu";  // the game's music goes on with it
constexpr float timeAfterLostVideo = 500;

Ref<ZVDramaVideo> videoOf(const std::string& sign) {
    if (!isPlainName(sign)) return nullptr;
    const std::string file = sign + ".mp4";
    log("video file : %s", file.c_str());
    ZVFileHelper::_instance()->getRemoteFile(file.c_str());
    auto video = make<ZVDramaVideo>();
    video->setVideoPlist(ZVFileHelper::_instance()->getActualFileName(file.c_str()));
    return video;
}
}  // namespace

void ZVDramaLayer::loadSWFObj() {
    for (const Event& event : events_) {
        if (event.channel != shows) continue;
        const std::string sign = textOf(event.data, "sign");
        if (isVideo(event.data))
            videos_[sign] = videoOf(sign);
        else
            animations_[sign] = ZVDramaAnimate::object()->initWithPlist(sign);
    }
}

void ZVDramaLayer::swf(Dictionary* event) {
    if (isVideo(event)) return playVideo(event);
    const StoryView& view = map_->view();
    swfNode_->setAnchorPoint(topLeft);
    swfNode_->setPosition(view.convertDramaPosition({numOf<float>(event, "x"), numOf<float>(event, "y")}));
    swfNode_->setScale(view.scale());
    swfNode_->stopAllActions();
    currentSwf_ = animationOf(event);
    if (!currentSwf_->playAction(swfNode_)) return hideSwf();
    currentSwf_->setSwfData(event);
}

ZVDramaAnimate* ZVDramaLayer::animationOf(Dictionary* event) const {
    return isVideo(event) ? nullptr : animations_.at(textOf(event, "sign")).get();
}

// With a "t3" the story waits there for a touch, once, and "t2" ends the animation.
void ZVDramaLayer::checkAnimation(Dictionary* event) {
    ZVDramaAnimate* animation = memberOf(event, "t3") ? animationOf(event) : nullptr;
    if (!animation) return;
    if (storyTime_ > numOf(event, "t2")) {
        if (currentSwf_ == animation) hideSwf();
    } else if (storyTime_ > numOf(event, "t3") && !animation->getPause()) {
        animation->setPause(true);
        waitSwf_ = true;
    }
}

void ZVDramaLayer::hideSwf() {
    swfNode_->stopAllActions();
    swfNode_->setVisible(false);
    currentSwf_ = nullptr;
}

void ZVDramaLayer::playVideo(Dictionary* event) {
    const std::string sign = textOf(event, "sign");
    endVideo();
    keepMusic_ = sign == silentVideo;
    if (!keepMusic_) Audio::pauseMusic();
    waitSwf_ = videoRuns_ = true;

    ZVDramaVideo* video = videos_.at(sign).get();
    storyTime_ = video ? numOf<float>(event, "t2") : endTime_ - timeAfterLostVideo;
    if (!video) return;
    video->setIsPlay(true);
    ZVVideoPlayer::_instance()->setDelegate(this);
    ZVVideoPlayer::_instance()->playMovieWithFile(video->getVideoPlist());
}

void ZVDramaLayer::moviePlaybackFinished() {
    waitSwf_ = false;
    endVideo();
}

// Also by a touch, and when the story or its scene ends first.
void ZVDramaLayer::endVideo() {
    if (!std::exchange(videoRuns_, false)) return;
    ZVVideoPlayer::_instance()->setDelegate(nullptr);
    if (!keepMusic_) Audio::resumeMusic();
}

}  // namespace Zelvan
