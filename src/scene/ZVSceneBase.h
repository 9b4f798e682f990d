// What every scene of the game is: an engine scene that knows its kind.
#pragma once

#include "core/Names.h"
#include "core/ZVSceneType.h"
#include "engine/Scene.h"

namespace Zelvan {

class ZVSceneBase : public Scene {
public:
    virtual ZVSceneType getSceneType() const { return type_; }
    virtual void setSceneType(ZVSceneType type) { type_ = type; }

private:
    ZVSceneType type_ = sceneEmpty;
};

}  // namespace Zelvan
