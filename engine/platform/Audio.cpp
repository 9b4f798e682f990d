/*
 * Plays music and effects through SDL_mixer, with all state in one Sounds object. The first sound
 * opens the device, or a silent one, so that timing stays the same without a speaker. Music is
 * streamed from bytes kept in memory, while effects are decoded whole and cached by path. Going to
 * the background saves the music's position and the unplayed rest of each effect before the device
 * closes; returning starts them again from there.
 */
#include "engine/platform/Audio.h"

#include "engine/files/FileFallback.h"
#include "engine/files/Files.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Journal.h"
#include "engine/platform/View.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <map>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

namespace {
using Time = std::chrono::steady_clock;
// bytesAtOnce is one sample for both sides, 4 bytes.
constexpr int frequency = 44100, stereo = 2, samplesAtOnce = 1024, bytesAtOnce = stereo * sizeof(Sint16);
constexpr int effectsAtOnce = 24;
// About 95 seconds of decoded sound at 176400 bytes a second.
constexpr std::size_t keptEffectBytes = 16 << 20;

struct Free {
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};

using Effect = std::unique_ptr<Mix_Chunk, Free>;

// The music is declared after its bytes and so is destroyed before them, as it still reads from
// them.
struct Sounds {
    bool isOpen = false, isAway = false;

    std::string musicBytes;  // read from while the piece plays
    std::unique_ptr<Mix_Music, Free> music;
    double musicPlace = 0;  // in seconds, while the game is away
    bool musicLoops = false, musicPaused = false;

    std::map<std::string, Effect> effects;  // decoded, by path
    std::array<Time::time_point, effectsAtOnce> effectsBegan;
    std::vector<Effect> interrupted;  // what was left of them when the game left

    double musicVolume = 1, effectsVolume = 1;
};

Sounds& sounds() {
    static Sounds all;
    return all;
}

bool openDevice() {
    // When only the second step fails, the subsystem stays up; openSilence() shuts it before it
    // tries again.
    const bool opened = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                        Mix_OpenAudio(frequency, MIX_DEFAULT_FORMAT, stereo, samplesAtOnce) == 0;
    if (opened) Mix_AllocateChannels(effectsAtOnce);
    return opened;
}

// Without a device, or a window, sounds run their time unheard.
bool openSilence() {
    // SDL chooses its driver when the subsystem starts, so it must be down before the variable
    // changes.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    return openDevice();
}

// Opened by the first sound.
bool isOpen() {
    Sounds& all = sounds();
    const bool isHeard = View::shared()->getMode() == View::window;
    // While the game is away nothing may open the device again.
    if (!all.isOpen && !all.isAway) all.isOpen = (isHeard && openDevice()) || openSilence();
    return all.isOpen;
}

// Rounds to the mixer's steps of 0 to 128: 0.7 gives 90.
int mixVolume(double volume) {
    return int(volume * MIX_MAX_VOLUME + 0.5);
}

bool isHeard(const Mix_Chunk* chunk) {
    for (int channel = 0; channel < effectsAtOnce; channel++)
        if (Mix_Playing(channel) && Mix_GetChunk(channel) == chunk) return true;
    return false;
}

// Drops all the effects that are not being heard, not just the oldest. Freeing a chunk that plays
// would cut it off.
void makeRoom() {
    auto& effects = sounds().effects;
    std::size_t bytes = 0;
    for (const auto& [path, chunk] : effects) bytes += chunk->alen;
    if (bytes > keptEffectBytes) std::erase_if(effects, [](const auto& entry) { return !isHeard(entry.second.get()); });
}

std::string effectPath(const std::string& name) {
    if (name.starts_with('/') || !hooks::files) return name;
    const std::string extracted = hooks::files->extractFile(name.c_str());
    if (!extracted.empty()) return extracted;
    // No frame waits for a sound that is still on the download server.
    return hooks::files->isFileNeedsDownload(name.c_str()) ? "" : name;
}

Mix_Chunk* effect(const std::string& path) {
    auto& effects = sounds().effects;
    const auto known = effects.find(path);
    if (known != effects.end()) return known->second.get();

    // Decoding copies the sound, so these bytes may go on return, unlike those of the music. A
    // failed load is not remembered and is tried again next time.
    std::string bytes;
    if (!Files::read(path, bytes)) return nullptr;
    Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1);
    if (!chunk) return nullptr;
    // Before the new chunk goes in: it isn't playing yet and would be dropped at once.
    makeRoom();
    effects[path].reset(chunk);
    return chunk;
}

// Serves a new piece and the return from the background alike; only musicPlace and musicPaused
// tell them apart.
void startMusic() {
    Sounds& all = sounds();
    if (all.musicBytes.empty() || !isOpen()) return;
    all.music.reset(Mix_LoadMUS_RW(SDL_RWFromConstMem(all.musicBytes.data(), int(all.musicBytes.size())), 1));
    if (!all.music) return;
    Mix_VolumeMusic(mixVolume(all.musicVolume));
    Mix_PlayMusic(all.music.get(), all.musicLoops ? -1 : 1);
    // The position can be set only on music that plays, so this follows the start, and the pause
    // comes last.
    if (all.musicPlace > 0) Mix_SetMusicPosition(all.musicPlace);
    if (all.musicPaused) Mix_PauseMusic();
}

void play(Mix_Chunk* effect) {
    // Set at each start, as the chunk may have been decoded after the last change of volume.
    Mix_VolumeChunk(effect, mixVolume(sounds().effectsVolume));
    // -1 takes a free channel. When all 24 are busy, the new effect is dropped.
    const int channel = Mix_PlayChannel(-1, effect, 0);
    if (channel >= 0) sounds().effectsBegan[std::size_t(channel)] = Time::now();
}

// What the channel has yet to play; null when that is nothing.
Effect restOf(int channel) {
    // An idle channel may still name its last chunk, hence the first question.
    const Mix_Chunk* effect = Mix_Playing(channel) ? Mix_GetChunk(channel) : nullptr;
    if (!effect) return nullptr;
    const std::chrono::duration<double> gone = Time::now() - sounds().effectsBegan[std::size_t(channel)];
    // Reckoned from the clock, in whole samples, so that the cut never swaps the sides: half a
    // second is 22050 samples, 88200 bytes.
    const double played = std::floor(gone.count() * frequency) * bytesAtOnce;
    if (played >= effect->alen) return nullptr;
    const auto length = effect->alen - Uint32(played);
    // From SDL's own allocator, because Mix_FreeChunk() will free it. Mix_QuickLoad_RAW() only
    // borrows the bytes until they are marked as allocated.
    auto* bytes = static_cast<Uint8*>(SDL_malloc(length));
    std::copy_n(effect->abuf + Uint32(played), length, bytes);
    Effect rest(Mix_QuickLoad_RAW(bytes, length));
    rest->allocated = 1;  // the bytes go with it
    return rest;
}
}  // namespace

void Audio::playMusic(const std::string& path, bool loop) {
    Journal::add("sound", "music " + path);
    // Must come before the read, which overwrites the bytes that the old piece plays from.
    stopMusic();
    Sounds& all = sounds();
    if (!Files::read(path, all.musicBytes)) all.musicBytes.clear();
    all.musicLoops = loop;
    // Does nothing while the game is away, but the bytes and the loop flag are kept and
    // toForeground() starts the piece.
    startMusic();
}

void Audio::stopMusic() {
    Sounds& all = sounds();
    all.music.reset();
    all.musicBytes.clear();
    all.musicPlace = 0;
    all.musicPaused = false;
}

void Audio::pauseMusic() {
    // Remembered even without a device, so that music which starts on return starts paused.
    sounds().musicPaused = true;
    if (sounds().music) Mix_PauseMusic();
}

void Audio::resumeMusic() {
    sounds().musicPaused = false;
    if (sounds().music) Mix_ResumeMusic();
}

bool Audio::isMusicPlaying() {
    // The mixer counts paused music as playing.
    return sounds().music && Mix_PlayingMusic() && !Mix_PausedMusic();
}

void Audio::setMusicVolume(double volume) {
    sounds().musicVolume = std::clamp(volume, 0.0, 1.0);
    if (sounds().music) Mix_VolumeMusic(mixVolume(sounds().musicVolume));
}

double Audio::getMusicVolume() {
    return sounds().musicVolume;
}

void Audio::playEffect(const std::string& name) {
    Journal::add("sound", "effect " + name);
    if (!isOpen()) return;
    if (Mix_Chunk* chunk = effect(effectPath(name))) play(chunk);
}

void Audio::setEffectsVolume(double volume) {
    sounds().effectsVolume = std::clamp(volume, 0.0, 1.0);
    for (const auto& [path, chunk] : sounds().effects) Mix_VolumeChunk(chunk.get(), mixVolume(sounds().effectsVolume));
}

double Audio::getEffectsVolume() {
    return sounds().effectsVolume;
}

void Audio::toBackground() {
    Sounds& all = sounds();
    all.isAway = true;
    if (!std::exchange(all.isOpen, false)) return;
    // Otherwise startMusic() would play a finished piece again on return. Paused music counts as
    // playing and is kept.
    if (!all.music || !Mix_PlayingMusic()) stopMusic();  // it has ended
    // Where the position is unknown this is negative, and the piece starts from its beginning.
    if (all.music) all.musicPlace = Mix_GetMusicPosition(all.music.get());
    // A new list, because the channels may still be playing the rests from the last time. Those
    // are replaced only after the device is closed.
    std::vector<Effect> interrupted;
    for (int channel = 0; channel < effectsAtOnce; channel++)
        if (Effect rest = restOf(channel)) interrupted.push_back(std::move(rest));
    all.music.reset();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    all.interrupted = std::move(interrupted);
}

void Audio::toForeground() {
    Sounds& all = sounds();
    // Without a toBackground() before it there is nothing to take up.
    if (!std::exchange(all.isAway, false)) return;
    startMusic();
    if (!all.interrupted.empty() && isOpen())
        for (const Effect& rest : all.interrupted) play(rest.get());
}

}  // namespace engine
