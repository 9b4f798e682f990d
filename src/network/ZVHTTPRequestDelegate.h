// Hears how a request went, on the thread that performs it.
#pragma once

#include "core/Names.h"

#include <vector>

namespace engine {
class Object;
}

namespace Zelvan {

class ZVHTTPRequest;

// Whoever may be closed by one of these calls holds itself round perform(): more may follow.
class ZVHTTPRequestDelegate {
public:
    virtual ~ZVHTTPRequestDelegate() = default;
    virtual void httpReturnError(ZVHTTPRequest* request, int code) = 0;
    virtual void didReceiveResponseData(ZVHTTPRequest* request, const std::vector<unsigned char>* body) {}
    virtual bool wantsJson() const { return true; }
    // Null for an empty answer, an array for all that is no JSON object, an error page too: ask dictOf(json) first.
    virtual void didReceiveResponseWithJSON(ZVHTTPRequest* request, Object* json) {}
    virtual void downloadUpdated(unsigned total, unsigned done, unsigned bytes, float percent) {}
};

}  // namespace Zelvan
