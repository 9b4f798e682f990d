// What every scene of the game is: an engine scene that knows its kind.
#pragma once

#include "core/Names.h"
#include "core/ZVSceneType.h"
#include "engine/nodes/Scene.h"

#include <string>

namespace Zelvan {

class ZVSceneBase : public Scene {
public:
    virtual ZVSceneType getSceneType() const { return type_; }
    virtual void setSceneType(ZVSceneType type) { type_ = type; }

    // The loading scene's: begins to prepare what the file lists for a scene of this kind, which the world then waits
    // for. False: there is nothing to wait for.
    virtual bool prepareResource(const std::string& file, ZVSceneType kind) { return false; }
    // Towns and dungeons: the player's figure sits down and the practice panel opens. False: not here, or open already.
    virtual bool startPractice() { return false; }

private:
    ZVSceneType type_ = sceneEmpty;
};

}  // namespace Zelvan
