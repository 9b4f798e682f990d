// A video of a story, which the Java side plays.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

#include <string>

namespace Zelvan {

class ZVDramaVideo : public Object {
public:
    virtual bool getIsPlay() const { return isPlay_; }  // it has been started
    virtual void setIsPlay(bool started) { isPlay_ = started; }
    virtual const std::string& getVideoPlist() const { return videoPlist_; }  // its name in the cache folder
    virtual void setVideoPlist(const std::string& name) { videoPlist_ = name; }

private:
    bool isPlay_ = false;
    std::string videoPlist_;
};

}  // namespace Zelvan
