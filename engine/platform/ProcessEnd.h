// The process ends at any moment and on any thread, while the game's own threads are at work. So none of what they use
// is taken down before.
#pragma once

namespace engine {

// What has been written still goes out. No exit handler runs, neither ours nor another library's.
[[noreturn]] void endProcess(int status);

}  // namespace engine
