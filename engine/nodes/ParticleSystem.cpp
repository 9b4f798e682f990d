/*
 * Emits short-lived particles, moves them and draws each as a textured quad. Settings come from a
 * property list, checked by readSettings, or from galaxy, and live in State beside the particles.
 * Each tick ages, moves and removes the old particles first and then lets emit add new ones, so a
 * new one stays at its birth place until the next tick. visit notes the parent's transform before
 * draw needs it.
 */
#include "engine/nodes/ParticleSystem.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/drawing/Textures.h"
#include "engine/files/Files.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Sprite.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Log.h"
#include "engine/text/Numbers.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <random>
#include <vector>

namespace engine {

namespace {
constexpr int mostParticles = 2000;
constexpr float longest = 1e6f;  // seconds, points; beyond it a file is damaged
constexpr int spotSide = 32;

// Of its own, so that sparks don't disturb the game's seeded numbers.
float randomShare() {
    // Seeded by default, so the sequence is the same in each run of the program.
    static std::minstd_rand generator;
    return std::uniform_real_distribution<float>(-1, 1)(generator);
}

template <int N>
struct Range {
    std::array<float, N> middle{}, variance{};

    // Draws a new random number for each component, so the channels of a colour vary apart from
    // each other. A middle of 3.5 with variance 1 gives 2.5 to 4.5.
    std::array<float, N> pick() const {
        std::array<float, N> result;
        for (int i = 0; i < N; ++i) result[i] = middle[i] + variance[i] * randomShare();
        return result;
    }
};

// A soft white dot for systems without a picture of their own.
Texture* spot() {
    // Under this key all systems share one texture; it is painted only when Textures doesn't have
    // it.
    constexpr const char* key = "particle spot";
    if (Texture* known = Textures::get(key)) return known;
    std::vector<unsigned char> rgba(spotSide * spotSide * 4, 255);
    for (int y = 0; y < spotSide; ++y)
        for (int x = 0; x < spotSide; ++x) {
            const float away = std::hypot(x + 0.5f - spotSide / 2, y + 0.5f - spotSide / 2) / (spotSide / 2);
            // Light falls to 0 at the rim and stays 0 in the corners, where away exceeds 1.
            // Squared, it fades softly: halfway out the alpha is 255 * 0.25, cut to 63.
            const float light = std::max(0.0f, 1 - away);
            rgba[std::size_t(y * spotSide + x) * 4 + 3] = static_cast<unsigned char>(255 * light * light);
        }
    return Textures::add(make<Image>(spotSide, spotSide, std::move(rgba)).get(), key);
}
}  // namespace

struct ParticleSettings {
    int count = 0;
    float duration = -1;
    Range<1> life, speed, angle, startSize, endSize;
    Range<2> gravity;
    Range<4> startColor, endColor;
    float inwards = 0, sideways = 0;  // pull to the centre and round it
    bool additive = false;
};

struct ParticleSystem::Particle {
    Point birth;            // of the system, in the parent's space
    Point place, velocity;  // from there, in the system's own scale and turn
    Point gravity;
    float age = 0, life = 0;
    float startSize = 0, endSize = 0;
    std::array<float, 4> startColor, endColor;
};

struct ParticleSystem::State {
    ParticleSettings settings;
    std::vector<Particle> particles;
    Ref<Texture> texture;
    Transform parentToWindow;
    Point lastPosition;
    // due is the number of births owed, with the fraction that carries over to the next frame;
    // gone is the seconds counted by emit, compared with the duration.
    float due = 0, gone = 0;
    bool started = false;
};

namespace {
class SettingsReader {
public:
    explicit SettingsReader(const Dictionary* file) : file_(file) {}

    // Reads the middle from key and the variance from key + "Var", as "life" and "lifeVar".
    // Without needed, an absent middle passes and the default in range stands. A value beyond the
    // limit fails in either case, and so does NaN, as it compares false.
    template <int N>
    bool read(const std::string& key, Range<N>& range, bool needed = false) {
        readNumbers(text(key + "Var"), range.variance.data(), N);
        const bool found = readNumbers(text(key), range.middle.data(), N) == N;
        const auto isSound = [](float value) { return std::abs(value) <= longest; };
        return (found || !needed) && std::all_of(range.middle.begin(), range.middle.end(), isSound) &&
               std::all_of(range.variance.begin(), range.variance.end(), isSound);
    }

    float number(const std::string& key, float missing) {
        // The default is also the target, so it is what comes back when no number is written over
        // it.
        readNumbers(text(key), &missing, 1);
        return missing;
    }

    std::string text(const std::string& key) {
        const Object* value = file_->get(key);
        return value ? value->textValue() : std::string();
    }

private:
    const Dictionary* file_;
};

// Defaults go in before the reads, which replace only what the file names. The chain of reads
// stops at the first bad value, so after false the settings may be half filled and must not be
// used.
bool readSettings(const Dictionary* file, ParticleSettings& s) {
    SettingsReader reader(file);
    s.count = int(std::clamp(reader.number("count", 0), 0.0f, float(mostParticles)));
    s.duration = reader.number("duration", -1);
    s.additive = reader.text("additive") == "1";
    s.startColor.middle = {255, 255, 255, 255};
    s.endColor.middle = {255, 255, 255, 0};
    s.startSize.middle = {float(spotSide)};
    const bool sound = reader.read("life", s.life, true) && reader.read("speed", s.speed) &&
                       reader.read("angle", s.angle) && reader.read("gravity", s.gravity) &&
                       reader.read("startSize", s.startSize) && reader.read("startColor", s.startColor) &&
                       reader.read("endColor", s.endColor);
    // Set between the reads, because it needs the final start size: a file without endSize then
    // aims at the middle start size and not at 0.
    s.endSize.middle = s.startSize.middle;
    return sound && reader.read("endSize", s.endSize) && s.count > 0;
}

// Multiplies the alpha into the colour, as the blending in draw expects. {110, 130, 255, 160}
// becomes {69, 81, 160, 160}. Clamping comes first, since a variance can push a channel out of 0
// to 255.
Color4 premultiplied(const std::array<float, 4>& color) {
    const float alpha = std::clamp(color[3], 0.0f, 255.0f);
    const auto share = [&](float part) { return int(std::clamp(part, 0.0f, 255.0f) * alpha / 255); };
    return {share(color[0]), share(color[1]), share(color[2]), int(alpha)};
}
}  // namespace

ParticleSystem::ParticleSystem(const ParticleSettings& settings) : state_(new State) {
    state_->settings = settings;
    state_->texture = spot();
}

// Defined here because the unique_ptr can only delete State where that type is complete.
ParticleSystem::~ParticleSystem() = default;

ParticleSystem* ParticleSystem::fromFile(const std::string& name) {
    const auto file = Ref<Dictionary>::adopt(Files::newPlist(name));
    if (!file) return nullptr;
    ParticleSettings settings;
    if (!readSettings(file.get(), settings)) {
        log("%s is no particle file, or damaged.", name.c_str());
        return nullptr;
    }
    auto* system = autoreleased(new ParticleSystem(settings));
    const std::string picture = SettingsReader(file.get()).text("texture");
    // Without a picture in the file, or when none comes back for its name, the spot from the
    // constructor stays.
    if (!picture.empty()) system->setTexture(Textures::add(picture));
    return system;
}

ParticleSystem* ParticleSystem::galaxy() {
    ParticleSettings settings;
    settings.count = 180;
    settings.life = {{3.5f}, {1}};
    settings.speed = {{95}, {20}};
    // 0 give or take 180 degrees covers every direction; the pulls inwards and sideways then bend
    // the straight paths into a swirl.
    settings.angle = {{0}, {180}};
    settings.inwards = 45;
    settings.sideways = 70;
    settings.startSize = {{26}, {8}};
    settings.endSize = {{12}, {6}};
    settings.startColor.middle = {110, 130, 255, 160};
    settings.endColor.middle = {140, 40, 160, 0};
    settings.additive = true;
    auto* system = autoreleased(new ParticleSystem(settings));
    const Size window = Director::getWindowSize();
    system->setPosition(window.width / 2, window.height / 2);
    return system;
}

// Removes no living particle: when the count falls below their number, emit adds none until enough
// have died.
void ParticleSystem::setCount(int count) {
    state_->settings.count = std::clamp(count, 0, mostParticles);
}

// Reaches only particles born from now on, as each keeps the life it was given at birth.
void ParticleSystem::setLife(float seconds) {
    state_->settings.life.middle = {seconds};
}

void ParticleSystem::setLifeVariance(float seconds) {
    state_->settings.life.variance = {seconds};
}

// Null keeps the old picture.
void ParticleSystem::setTexture(Texture* texture) {
    if (texture) state_->texture = texture;
}

void ParticleSystem::onEnter() {
    Node::onEnter();
    schedule(&ParticleSystem::tick);
}

void ParticleSystem::tick(float dt) {
    const ParticleSettings& settings = state_->settings;
    for (Particle& p : state_->particles) {
        p.age += dt;
        const float away = p.place.length();
        // Right at the birth place there is no direction, so the pull is 0 there and nothing is
        // divided by 0.
        const Point outwards = away > 0 ? p.place * (1 / away) : Point();
        // The first part points back to the birth place, the second is outwards turned a quarter
        // counterclockwise. For a particle at (10, 0) with inwards 45 and sideways 70 the pull is
        // (-45, 70).
        const Point pull = outwards * -settings.inwards + Point(-outwards.y, outwards.x) * settings.sideways;
        p.velocity = p.velocity + (p.gravity + pull) * dt;
        p.place = p.place + p.velocity * dt;
    }
    // Must come before emit, which fills the places that the dead leave, and before draw, which
    // counts on age staying below life.
    std::erase_if(state_->particles, [](const Particle& p) { return p.age >= p.life; });
    emit(dt);
}

// New ones are spread over the way that the system went since the last frame.
void ParticleSystem::emit(float dt) {
    State& s = *state_;
    const ParticleSettings& settings = s.settings;
    // In the first frame there is no last position yet, so the way has length 0 and all are born
    // where the system stands.
    const Point from = std::exchange(s.started, true) ? s.lastPosition : getPosition();
    // Updated before the early return, so that a system which pauses its births and resumes does
    // not scatter particles along the whole way it went meanwhile.
    s.lastPosition = getPosition();
    s.gone += dt;
    // The larger of the two, so that a middle of 0 with some variance still emits. When both are 0
    // the return below also keeps the division from a zero.
    const float life = std::max(settings.life.middle[0], settings.life.variance[0]);
    // Only births end here; tick goes on moving the living particles until their time is up.
    if (life <= 0 || (settings.duration >= 0 && s.gone > settings.duration)) return;
    // Spreads count births over one life. With count 180, life 3.5 and 60 frames a second, 0.857
    // fall due per frame: none in the first, one in the second, and 0.714 is carried on. The cap
    // keeps a very long frame from owing more than one full set.
    s.due = std::min(s.due + dt * float(settings.count) / life, float(settings.count));
    // Negative when more are alive than the count allows; the loop then doesn't run.
    const int born = std::min(int(s.due), settings.count - int(s.particles.size()));
    // Keeps only the fraction: whole births that found no free place are dropped and not made up
    // for later.
    s.due -= std::floor(s.due);
    for (int i = 1; i <= born; ++i) {
        Particle p;
        // For three births on a way from 0 to 30 the places are 10, 20 and 30, so a fast system
        // leaves no gaps between frames.
        p.birth = from + (getPosition() - from) * (float(i) / float(born));
        p.life = settings.life.pick()[0];
        const float angle = settings.angle.pick()[0] * float(M_PI) / 180;
        p.velocity = Point(std::cos(angle), std::sin(angle)) * settings.speed.pick()[0];
        const auto gravity = settings.gravity.pick();
        p.gravity = {gravity[0], gravity[1]};
        p.startSize = settings.startSize.pick()[0];
        p.endSize = settings.endSize.pick()[0];
        p.startColor = settings.startColor.pick();
        p.endColor = settings.endColor.pick();
        // A variance larger than the middle can pick a life of 0 or less. Such a particle is left
        // out, as draw divides by life.
        if (p.life > 0) s.particles.push_back(p);
    }
}

void ParticleSystem::visit() {
    // Has to be read before Node::visit, while the transform is still the parent's; draw finds the
    // node's own one in place.
    state_->parentToWindow = Draw::transform();
    Node::visit();
}

void ParticleSystem::draw() {
    const Transform own = Draw::transform(), toParent = nodeToParent();
    // The source factor is GL_ONE both times, because the tint already contains its alpha.
    // Additive particles brighten what lies behind, the others cover it.
    const BlendFunc blend{GL_ONE, unsigned(state_->settings.additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA)};
    Draw::setTransform(state_->parentToWindow);
    for (const Particle& p : state_->particles) {
        const float share = p.age / p.life;
        // Size runs evenly from start to end: from 26 to 12 it is 19 at half the life, so half is
        // 9.5. A variance may make it negative, which counts as 0.
        const float half = std::max(0.0f, p.startSize + (p.endSize - p.startSize) * share) / 2;
        std::array<float, 4> color;
        for (int i = 0; i < 4; ++i) color[i] = p.startColor[i] + (p.endColor[i] - p.startColor[i]) * share;
        const Color4 tint = premultiplied(color);
        // Subtracting the transformed origin cancels the system's position and leaves its scale
        // and turn. Born at (100, 50), a particle at place (3, 0) in a system of scale 2 stands at
        // (106, 50), wherever the system is now.
        const Point middle = p.birth + toParent.apply(p.place) - toParent.apply(Point());
        // Takes the system's scale but not its turn, so the quads stay upright in the parent's
        // space; a negative scale doesn't turn them inside out.
        const float x = half * std::abs(getScaleX()), y = half * std::abs(getScaleY());
        Draw::quad({{middle.x - x, middle.y - y, 0, tint, 0, 1},
                    {middle.x + x, middle.y - y, 0, tint, 1, 1},
                    {middle.x - x, middle.y + y, 0, tint, 0, 0},
                    {middle.x + x, middle.y + y, 0, tint, 1, 0}},
                   state_->texture.get(), blend);
    }
    // Puts the node's own transform back for whatever is drawn after this within the visit.
    Draw::setTransform(own);
}

}  // namespace engine
