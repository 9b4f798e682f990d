// Hears how a request went, on the thread that performs it.
#pragma once

#include "core/Names.h"

#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVHTTPRequest;

class ZVHTTPRequestDelegate {
public:
    virtual ~ZVHTTPRequestDelegate() = default;
    virtual void httpReturnError(ZVHTTPRequest* request, int code) = 0;
    virtual void didReceiveResponseData(ZVHTTPRequest* request, const std::vector<unsigned char>* body) {}
    // Null unless the answer is a JSON object.
    virtual void didReceiveResponseWithJSON(ZVHTTPRequest* request, Dictionary* json) {}
    virtual void downloadUpdated(unsigned total, unsigned done, unsigned bytes, float percent) {}
};

}  // namespace Zelvan
