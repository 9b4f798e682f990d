// One HTTP or HTTPS request, done during the call on the calling thread: a GET, a form's POST, or a file's download.
// postForm (network/PostForm.h) is the easier door to a form's answer.
#pragma once

#include "network/ZVHTTPRequestDelegate.h"

#include <atomic>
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
    // The body goes to this file, once it has come whole with status 200 or 206. What a broken transfer left is
    // resumed.
    void setWriteFile(const std::string& path);
    std::size_t fileSize = 0;                      // 0: unknown
    const std::atomic<bool>* isStopped = nullptr;  // it breaks off once that is so
    bool needRemoteFileSize = false;               // asks for the size first, to tell progress
    // Of a download whose size was asked for.
    unsigned getRemainFileSize() const;
    // After a download that failed: why, and by how much it has brought the file further. Of a file that is too long
    // or finds no room nothing stays.
    enum Failure { lineBroke, fileTooLong, noRoom };
    Failure getFailure() const;
    unsigned getArrivedBytes() const;

    // False for a transport error; any status is a success. Takes form, headers and file with it.
    bool perform();
    int getResponseCode() const;
    bool isRequestTo(const char* text) const;  // whether the address holds it

    // Unused.
    void setHeaderData(const std::string& name, const std::string& value);
    unsigned getRemoteFileSize() const;  // 0: the server doesn't tell
    float getDownloadPercentage() const;

private:
    struct Transfer;
    std::unique_ptr<Transfer> transfer_;
};

}  // namespace Zelvan
