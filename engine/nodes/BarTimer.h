// Shows a sprite's picture from the left up to a percentage.
#pragma once

#include "engine/nodes/Sprite.h"

namespace engine {

class BarTimer : public Node, public ColorNode {
public:
    explicit BarTimer(Sprite* sprite);
    ~BarTimer() override;
    static BarTimer* create(Sprite* sprite);

    void setPercentage(float percentage);  // 0 to 100
    float getPercentage() const { return percentage_; }
    void draw() override;
    void setOpacity(unsigned char opacity) override;
    void setColor(const Color3& color) override;

private:
    Ref<Sprite> sprite_;
    float percentage_ = 0;
};

}  // namespace engine
