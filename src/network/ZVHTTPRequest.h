// One HTTP or HTTPS request, done during the call on the calling thread: a GET, a form's POST, or a file's download.
// postForm (network/PostForm.h) is the easier door to a form's answer.
#pragma once

#include "engine/files/Budgets.h"
#include "network/ZVHTTPRequestDelegate.h"

#include <memory>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVHTTPRequest {
public:
    ZVHTTPRequest(const std::string& url, ZVHTTPRequestDelegate* delegate);  // not held; may be null
    ~ZVHTTPRequest();

    // Makes it a POST of these texts. The account service also gets what it always wants to know.
    void setPostData(Dictionary* fields);
    void setHeaderData(const std::string& name, const std::string& value);
    // The body goes to this file, once it has come whole with status 200 or 206. What a broken transfer left is
    // resumed.
    void setWriteFile(const std::string& path);
    std::size_t longestFile = engine::budget::fileBytes;  // of a longer one nothing stays
    bool isTooLong() const;
    bool needRemoteFileSize = false;     // asks for the size first, to tell progress
    unsigned getRemoteFileSize() const;  // 0: the server doesn't tell
    // Of a download whose size was asked for.
    unsigned getRemainFileSize() const;
    float getDownloadPercentage() const;
    unsigned getArrivedBytes() const;  // by how much the last transfer brought the file further

    // False for a transport error; any status is a success. Takes form, headers and file with it.
    bool perform();
    int getResponseCode() const;
    bool isRequestTo(const char* text) const;  // whether the address holds it

private:
    struct Transfer;
    std::unique_ptr<Transfer> transfer_;
};

}  // namespace Zelvan
