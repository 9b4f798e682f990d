#include "engine/platform/Audio.h"

#include "engine/files/FileFallback.h"
#include "engine/files/Files.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Journal.h"
#include "engine/platform/View.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <map>
#include <memory>

namespace engine {

namespace {
constexpr int frequency = 44100, stereo = 2, samplesAtOnce = 1024;
constexpr int effectsAtOnce = 24;
constexpr std::size_t keptEffectBytes = 16 << 20;

struct Free {
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};

struct Sounds {
    std::string musicBytes;  // read from while the piece plays
    std::unique_ptr<Mix_Music, Free> music;
    std::map<std::string, std::unique_ptr<Mix_Chunk, Free>> effects;  // decoded, by path
    double musicVolume = 1, effectsVolume = 1;
};

// Never destroyed: at the end of the process the device may be gone before it.
Sounds& sounds() {
    static auto* all = new Sounds;
    return *all;
}

bool openDevice() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudio(frequency, MIX_DEFAULT_FORMAT, stereo, samplesAtOnce) == 0;
}

// Opened by the first sound. Without a device, or a window, sounds run their time unheard.
bool isOpen() {
    static const bool open = [] {
        const bool heard = View::shared()->getMode() == View::window;
        bool opened = heard && openDevice();
        if (!opened) {
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            opened = openDevice();
        }
        if (opened) Mix_AllocateChannels(effectsAtOnce);
        return opened;
    }();
    return open;
}

int mixVolume(double volume) {
    return int(volume * MIX_MAX_VOLUME + 0.5);
}

bool isHeard(const Mix_Chunk* chunk) {
    for (int channel = 0; channel < effectsAtOnce; channel++)
        if (Mix_Playing(channel) && Mix_GetChunk(channel) == chunk) return true;
    return false;
}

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

    std::string bytes;
    if (!Files::read(path, bytes)) return nullptr;
    Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1);
    if (!chunk) return nullptr;
    makeRoom();
    effects[path].reset(chunk);
    return chunk;
}
}  // namespace

void Audio::playMusic(const std::string& path, bool loop) {
    Journal::add("sound", "music " + path);
    stopMusic();
    Sounds& all = sounds();
    if (!isOpen() || !Files::read(path, all.musicBytes)) return;
    all.music.reset(Mix_LoadMUS_RW(SDL_RWFromConstMem(all.musicBytes.data(), int(all.musicBytes.size())), 1));
    if (!all.music) return;
    Mix_VolumeMusic(mixVolume(all.musicVolume));
    Mix_PlayMusic(all.music.get(), loop ? -1 : 1);
}

void Audio::stopMusic() {
    sounds().music.reset();
}

void Audio::pauseMusic() {
    if (sounds().music) Mix_PauseMusic();
}

void Audio::resumeMusic() {
    if (sounds().music) Mix_ResumeMusic();
}

bool Audio::isMusicPlaying() {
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
    Mix_Chunk* chunk = effect(effectPath(name));
    if (!chunk) return;
    Mix_VolumeChunk(chunk, mixVolume(sounds().effectsVolume));
    Mix_PlayChannel(-1, chunk, 0);
}

void Audio::pauseAllEffects() {
    if (!sounds().effects.empty()) Mix_Pause(-1);
}

void Audio::resumeAllEffects() {
    if (!sounds().effects.empty()) Mix_Resume(-1);
}

void Audio::setEffectsVolume(double volume) {
    sounds().effectsVolume = std::clamp(volume, 0.0, 1.0);
    for (const auto& [path, chunk] : sounds().effects) Mix_VolumeChunk(chunk.get(), mixVolume(sounds().effectsVolume));
}

double Audio::getEffectsVolume() {
    return sounds().effectsVolume;
}

}  // namespace engine
