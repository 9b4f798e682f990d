// Sparks, fire and swirls. They live in the space of the system's parent: they trail behind a moving system and travel
// with a moving panel. Starts at once and never removes itself; its size stays 0.
//
// The file is a property list: count, duration (-1 = endless), life, speed, angle, gravity "{x,y}", startSize, endSize,
// startColor, endColor "r,g,b,a", each of these from life on with a variance beside it (lifeVar); additive, texture.
#pragma once

#include "engine/nodes/Node.h"

#include <memory>
#include <string>

namespace engine {

class Texture;
struct ParticleSettings;

class ParticleSystem : public Node {
public:
    static ParticleSystem* fromFile(const std::string& name);  // null when missing or damaged
    static ParticleSystem* galaxy();                           // an endless swirl in the middle of the window
    ~ParticleSystem() override;

    void setCount(int count);     // the most at one time
    void setLife(float seconds);  // life and variance 0 end the trail
    void setLifeVariance(float seconds);
    void setTexture(Texture* texture);

    void onEnter() override;
    void visit() override;
    void draw() override;

private:
    struct Particle;
    struct State;
    explicit ParticleSystem(const ParticleSettings& settings);
    void tick(float dt);
    void emit(float dt);

    std::unique_ptr<State> state_;
};

}  // namespace engine
