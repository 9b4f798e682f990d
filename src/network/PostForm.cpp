#include "network/PostForm.h"

#include "core/Settings.h"
#include "core/Values.h"
#include "network/ZVHTTPRequest.h"

#include <curl/curl.h>

namespace Zelvan {

namespace {
struct Answer : ZVHTTPRequestDelegate {
    Ref<Dictionary> json;

    void httpReturnError(ZVHTTPRequest*, int) override {}
    void didReceiveResponseWithJSON(ZVHTTPRequest*, Object* answer) override { json = dictOf(answer); }
};
}  // namespace

void postForm(const std::string& url, Dictionary* fields, const TakeAnswer& done) {
    Answer answer;
    ZVHTTPRequest request(url, &answer);
    request.setPostData(fields ? fields : Dictionary::create());
    request.perform();
    if (done) done(answer.json.get());
}

void accountPost(const std::string& operation, Dictionary* fields, const TakeAnswer& done) {
    postForm(settings().accountApi + "/v1/account/" + operation, fields, done);
}

int errorOf(Dictionary* answer) {
    return textOf(answer, "error").empty() ? -1 : numOf(answer, "error");
}

std::string escapeQuery(std::string_view text) {
    if (text.empty()) return "";  // its length of 0 would ask for more
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    std::string result = escaped ? escaped : "";
    curl_free(escaped);
    return result;
}

}  // namespace Zelvan
