/*
 * Goes through a resource list on the calling thread and downloads what is missing, looking at the
 * stop flag before each entry and handing it to the download as well.
 */
#include "login/SceneFiles.h"

#include "core/Files.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/files/Files.h"
#include "engine/platform/Clock.h"

namespace Zelvan {

namespace {
constexpr double quickRate = 300;  // KB in a millisecond: the files are here already

bool takesTime(double bytes, double milliseconds) {
    // The first millisecond never counts, which also rules out a division by zero. 3,000,000 bytes
    // in 5 ms are about 586 KB per ms and stay silent; in 20 ms they are about 146 and are told.
    return milliseconds > 1 && bytes / milliseconds / 1024 < quickRate;
}
}  // namespace

void fetchSceneFiles(const std::string& list, const std::atomic<bool>& isStopped,
                     const std::function<void(const std::string& text)>& tell) {
    if (!Files::exists(list)) return;  // the scene needs nothing
    const auto entries = Ref<Dictionary>::adopt(Files::newPlist(list));
    if (!entries) return;
    const long long start = Clock::microseconds();
    double bytes = 4;
    int told = 0;
    for (auto entry = entries->begin(); Object* value = entry.next();) {
        if (isStopped) return;
        const std::string file = textOf(value, "file");
        if (file.empty()) continue;
        if (takesTime(bytes, (Clock::microseconds() - start) / 1000.0))
            tell(formatText("  准备中... %d/%d", ++told, entries->count()));
        if (staysInFolder(file) && ZVFileHelper::_instance()->isFileNeedsDownload(file.c_str()))
            ZVFileHelper::_instance()->getRemoteFile(file.c_str(), &isStopped);
        // Files that are already here count too, which keeps the rate high and the text away when
        // little is missing.
        bytes += numOf<double>(value, "size");
    }
}

}  // namespace Zelvan
