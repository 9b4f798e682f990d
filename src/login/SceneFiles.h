// The files that a scene needs on the phone before it opens.
#pragma once

#include <atomic>
#include <functional>
#include <string>

namespace Zelvan {

// Fetches those of a resource list that are missing, one after another; what can't be had is left to the scene. For a
// worker thread. Tells how far it is while that takes time.
void fetchSceneFiles(const std::string& list, const std::atomic<bool>& isStopped,
                     const std::function<void(const std::string& text)>& tell);

}  // namespace Zelvan
