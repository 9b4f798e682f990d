// Sparks, fire and swirls. They live in the space of the system's parent: they trail behind a moving system and travel
// with a moving panel. Starts at once and never removes itself.
#pragma once

#include "engine/Node.h"
#include "engine/Sprite.h"

namespace engine {

struct ParticleSettings;

class ParticleSystem : public Node {
public:
    static ParticleSystem* fromFile(const std::string& name);  // null when missing or damaged
    static ParticleSystem* galaxy();  // an endless swirl in the middle of the window
    ~ParticleSystem() override;

    void setCount(int count);
    void setLife(float seconds);  // life and variance 0 end the trail
    void setLifeVariance(float seconds);
    void setTexture(Texture* texture);

    void onEnter() override;
    void draw() override;

private:
    struct Particle;
    explicit ParticleSystem(const ParticleSettings& settings);
    void tick(float dt);

    ParticleSettings* settings_;
    std::vector<Particle>* particles_;
    Ref<Texture> texture_;
    float due_ = 0, gone_ = 0;
};

}  // namespace engine
