/*
 * Reads a picture's bytes and size on the calling thread and leaves the unpacking to whoever comes
 * first: a helper thread or the caller of pixels(). The once_flag in each job settles that race
 * and lets the later one wait. Far files go to a second set of threads, which fetch them inside
 * the same pixels() call. The queues hold weak pointers, so a job lives as long as somebody
 * outside wants it.
 */
#include "engine/drawing/Decoding.h"

#include "engine/files/Files.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Log.h"

#include <algorithm>
#include <atomic>
#include <bit>
#include <condition_variable>
#include <cstdint>
#include <cstring>
#include <deque>
#include <thread>
#include <utility>

namespace engine {

namespace {
constexpr unsigned mostHelpers = 3;
constexpr long long pauseAfterFailure = 30'000'000;
constexpr int smallPicture = 128 * 128;  // unpacked sooner than a helper wakes

std::atomic<bool> worksAhead = true;

class Helpers {
public:
    Helpers() {
        // One to three threads: 8 cores give 4 - 1 = 3, and 0, for an unknown number, gives 2 - 1
        // = 1.
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, mostHelpers + 1) - 1;
        for (unsigned i = 0; i < count; ++i) std::thread(&Helpers::work, this).detach();
    }

    void add(const std::shared_ptr<Decoding>& job) {
        const std::lock_guard guard(lock_);
        jobs_.push_back(job);
        wakeUp_.notify_one();
    }

private:
    std::shared_ptr<Decoding> next() {
        std::unique_lock guard(lock_);
        wakeUp_.wait(guard, [this] { return !jobs_.empty(); });
        // Null when nobody holds the job any more; work() then goes on to the next.
        const std::shared_ptr<Decoding> job = jobs_.front().lock();
        jobs_.pop_front();
        return job;
    }

    void work() {
        while (true)
            if (const auto job = next()) job->pixels();
    }

    std::mutex lock_;
    std::condition_variable wakeUp_;
    std::deque<std::weak_ptr<Decoding>> jobs_;  // a picture that was dropped meanwhile costs nothing
};

Helpers& helpers() {
    static Helpers all;
    return all;
}

// Others: a server may keep them waiting for minutes, and the pictures that are here don't wait with them.
Helpers& fetchers() {
    static Helpers all;
    return all;
}

// Every channel times alpha / 255, rounded; red and blue in one multiplication.
std::uint32_t premultiplied(std::uint32_t pixel) {
    static_assert(std::endian::native == std::endian::little);
    const std::uint32_t alpha = pixel >> 24;
    // Adding 128 and then the high byte divides by 255 with rounding: 200 at alpha 128 gives
    // 25728, then 25828 >> 8 = 100. A channel stays below 65536 on the way, so nothing spills into
    // its neighbour.
    const auto scaled = [alpha](std::uint32_t pair) {
        pair = pair * alpha + 0x00800080;
        return (pair + (pair >> 8 & 0x00FF00FF)) >> 8 & 0x00FF00FF;
    };
    return alpha << 24 | scaled(pixel >> 8 & 0xFF) << 8 | scaled(pixel & 0x00FF00FF);
}
}  // namespace

void premultiply(std::vector<unsigned char>& rgba) {
    std::uint32_t pixel;
    for (unsigned char *at = rgba.data(), *end = at + rgba.size(); at != end; at += sizeof pixel) {
        std::memcpy(&pixel, at, sizeof pixel);
        // Clear black and opaque pixels come out as they went in.
        if (pixel == 0 || pixel >= 0xFF000000) continue;
        pixel = premultiplied(pixel);
        std::memcpy(at, &pixel, sizeof pixel);
    }
}

std::shared_ptr<Decoding> Decoding::start(const std::string& file, bool mayComeLater) {
    auto job = std::make_shared<Decoding>();
    job->file_ = file;
    if (mayComeLater && Files::isFar(file)) {
        fetchers().add(job);
        return job;
    }
    if (!Files::read(file, job->bytes_)) return nullptr;
    Pixels head;
    if (!readPictureSize(job->bytes_, head)) {
        log("%s is no picture, or damaged.", file.c_str());
        return nullptr;
    }
    job->height_ = head.height;
    job->width_ = head.width;
    // Here damage shows at once as null; a larger picture shows it later through empty pixels().
    if (head.width * head.height <= smallPicture) return job->pixels().empty() ? nullptr : job;
    if (worksAhead) helpers().add(job);
    return job;
}

void Decoding::workAhead(bool works) {
    worksAhead = works;
}

bool Decoding::isWorthAnotherTry() const {
    // The once_flag is spent by a failure too, so another try takes a new Decoding.
    return failedAt_ && Clock::microseconds() > failedAt_ + pauseAfterFailure;
}

const std::vector<unsigned char>& Decoding::pixels() {
    std::call_once(unpacked_, [this] {
        if (bytes_.empty() && !Files::read(file_, bytes_)) {  // from its server
            failedAt_ = Clock::microseconds();
            return;
        }
        if (!readPicture(std::exchange(bytes_, {}), pixels_)) {
            log("%s is no picture, or damaged.", file_.c_str());
            pixels_ = {};
        }
        premultiply(pixels_.rgba);
        // The width is stored last: whoever sees one other than 0 finds the height in place.
        height_ = pixels_.height;
        width_ = pixels_.width;
    });
    return pixels_.rgba;
}

}  // namespace engine
