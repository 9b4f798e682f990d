// Makes the sounds that the lists name, as WAV files whatever they are called. The same name gives the same notes.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <numbers>
#include <random>
#include <sstream>
#include <vector>

namespace {
constexpr char usage[] = "sounds FOLDER LIST...\n";
constexpr int rate = 11025;
constexpr double fullTurn = 2 * std::numbers::pi;

using Samples = std::vector<double>;
using Chance = std::mt19937;

// Of the five-note scale, upwards from the A below middle C.
double pitchOf(int step) {
    constexpr int semitones[] = {0, 2, 4, 7, 9};
    return 220 * std::exp2(step / 5 + semitones[step % 5] / 12.0);
}

// A plucked string; it has died away after so many seconds.
void pluck(Samples& sound, double at, double pitch, double seconds, double loudness) {
    // The end of the sound cuts a note short; one that would start behind it adds nothing.
    const auto first = std::size_t(at * rate), last = std::min(sound.size(), first + std::size_t(seconds * rate));
    for (std::size_t i = first; i < last; ++i) {
        // Falls from 1 to 0 over what is left of the note, so even a shortened one ends in
        // silence. The overtone has it as one more factor and fades sooner. The start swells over
        // 5 ms (time * 200 reaches 1), which avoids a click.
        const double time = double(i - first) / rate, left = 1 - double(i - first) / double(last - first);
        const double wave = std::sin(fullTurn * pitch * time) + 0.3 * left * std::sin(2 * fullTurn * pitch * time);
        sound[i] += loudness * std::min(1.0, time * 200) * left * left * wave;
    }
}

void tune(Samples& sound, double seconds, Chance& chance) {
    constexpr double beat = 0.5;
    int step = 7;
    // Only beats that end before the sound does are played: 4 seconds hold 7 of them.
    for (int i = 0; (i + 1) * beat < seconds; ++i) {
        // The melody wanders by at most two steps a beat, between 4 and 11.
        step = std::clamp(step + int(chance() % 5) - 2, 4, 11);
        // Every eighth beat is a rest; every fourth from the first on adds the same note of the
        // scale in the lowest octave.
        if (i % 8 != 7) pluck(sound, i * beat, pitchOf(step), 1.2, 0.25);
        if (i % 4 == 0) pluck(sound, i * beat, pitchOf(step % 5), 2, 0.2);
    }
}

void rising(Samples& sound, double seconds, int notes, int from) {
    // The notes start within the first half and last half the sound, so all die away before its
    // end: five in 2 seconds start at 0, 0.2, 0.4, 0.6 and 0.8 and last 1 second each.
    for (int i = 0; i < notes; ++i) pluck(sound, seconds / 2 * i / notes, pitchOf(from + 2 * i), seconds / 2, 0.25);
}

void fanfare(Samples& sound, double seconds, Chance& chance) {
    rising(sound, seconds, 5, 3 + int(chance() % 3));
}

void chime(Samples& sound, double seconds, Chance& chance) {
    rising(sound, seconds, 2, 8 + int(chance() % 4));
}

void thud(Samples& sound, double seconds, Chance& chance) {
    pluck(sound, 0, 70 + double(chance() % 50), seconds, 0.7);
}

void swish(Samples& sound, double, Chance& chance) {
    double level = 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        // Noise between -1 and 1, smoothed by the level before it. The weights add up to 1, so the
        // level stays in that range.
        level = 0.7 * level + 0.3 * (double(chance() % 2001) / 1000 - 1);
        // Half a sine wave over the whole length: it swells from nothing and fades again.
        sound[i] = level * std::sin(fullTurn / 2 * double(i) / double(sound.size()));
    }
}

std::string wavOf(const Samples& sound) {
    std::string bytes;
    const auto number = [&](std::size_t value, int size) {
        // Lowest byte first, as WAV wants it.
        for (int i = 0; i < size; ++i) bytes += char(value >> 8 * i);
    };
    bytes += "RIFF";
    // What follows this number: 36 bytes of header and two for each sample.
    number(36 + 2 * sound.size(), 4);
    bytes += "WAVEfmt ";
    // The format's length; plain samples, one channel; samples and bytes a second; bytes and bits a sample.
    for (const auto& [value, size] : {std::pair{16, 4}, {1, 2}, {1, 2}, {rate, 4}, {2 * rate, 4}, {2, 2}, {16, 2}})
        number(value, size);
    bytes += "data";
    number(2 * sound.size(), 4);
    // Notes that overlap can add up to more than 1, hence the clamp. Going through int16_t keeps
    // the sign: -1 becomes -32767 and is written as 32769.
    for (const double sample : sound) number(std::uint16_t(std::int16_t(std::clamp(sample, -1.0, 1.0) * 32767)), 2);
    return bytes;
}

bool make(const std::string& line, const std::filesystem::path& folder) {
    static const std::map<std::string, void (*)(Samples&, double, Chance&)> kinds = {
        {"tune", tune}, {"fanfare", fanfare}, {"chime", chime}, {"thud", thud}, {"swish", swish}};
    std::istringstream words(line);
    std::string name, kind;
    double seconds = 0;
    // Empty lines and those starting with "#" count as done.
    if (!(words >> name) || name[0] == '#') return true;
    if (!(words >> kind >> seconds) || !kinds.contains(kind) || seconds <= 0) return false;
    // The name alone is the seed, so a changed length or kind still draws the same numbers.
    std::seed_seq seed(name.begin(), name.end());
    Chance chance(seed);
    Samples sound(std::size_t(seconds * rate));
    kinds.at(kind)(sound, seconds, chance);
    return bool(std::ofstream(folder / name, std::ios::binary) << wavOf(sound));
}
}  // namespace

int main(int count, char** arguments) {
    if (count < 2) {
        std::fputs(usage, stderr);
        return 2;
    }
    std::filesystem::create_directories(arguments[1]);
    for (int i = 2; i < count; ++i) {
        std::ifstream list(arguments[i]);
        for (std::string line; std::getline(list, line);) {
            if (make(line, arguments[1])) continue;
            std::fprintf(stderr, "%s: can't make \"%s\"\n", arguments[i], line.c_str());
            // The first line that fails ends the run; files already written stay.
            return 1;
        }
    }
}
