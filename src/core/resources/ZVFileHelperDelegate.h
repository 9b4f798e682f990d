// Watches the resource files arrive. Called on the thread that fetches them.
#pragma once

namespace Zelvan {

class ZVFileHelperDelegate {
public:
    virtual ~ZVFileHelperDelegate() = default;
    virtual void filesReady() {}  // the archives are open
    virtual void filesProgress(int files, unsigned total, unsigned done, float share) {}
    virtual void filesStatus(const char* text) {}  // for the player
    virtual void filesGivenUp(const char* name) {}
};

}  // namespace Zelvan
