// A picture file on its way to pixels. Its size is known at once; helper threads unpack it while the main thread goes
// on building the panel that asked for it, and for the next sheet.
#pragma once

#include "engine/drawing/PictureReaders.h"

#include <atomic>
#include <memory>
#include <mutex>
#include <string>

namespace engine {

class Decoding {
public:
    // Null when the file is missing, no picture, or cut short. One that may come later and is still on a server has no
    // size until a helper has fetched and unpacked it.
    static std::shared_ptr<Decoding> start(const std::string& file, bool mayComeLater = false);
    static void workAhead(bool works);  // false: nothing is unpacked before it is asked for

    int width() const { return width_; }  // known together with the height
    int height() const { return height_; }
    bool isWorthAnotherTry() const;  // a helper couldn't fetch it, and that is a while ago
    // Premultiplied; empty when the file turns out to be damaged. Waits for a helper who is at it, or does it itself.
    const std::vector<unsigned char>& pixels();

private:
    std::string file_, bytes_;
    std::atomic<int> height_ = 0, width_ = 0;
    std::atomic<long long> failedAt_ = 0;  // on Clock::microseconds(); 0: never
    std::once_flag unpacked_;
    Pixels pixels_;
};

void premultiply(std::vector<unsigned char>& rgba);

}  // namespace engine
