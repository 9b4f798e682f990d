#include "network/PostForm.h"

#include "core/Callbacks.h"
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

void tellAccountService(const std::string& operation, Dictionary* fields, const TakeAnswer& done) {
    runErrand([operation, fields = Ref(fields), done] {
        accountPost(operation, fields.get(), [&done](Dictionary* answer) {
            if (done) runOnMain(nullptr, [done, answer = Ref(answer)] { done(answer.get()); });
        });
    });
}

int errorOf(Dictionary* answer) {
    return textOf(answer, "error").empty() ? -1 : numOf(answer, "error");
}

Page getPage(const std::string& url) {
    struct Taker : ZVHTTPRequestDelegate {
        std::string body;
        bool wantsJson() const override { return false; }
        void httpReturnError(ZVHTTPRequest*, int) override {}
        void didReceiveResponseData(ZVHTTPRequest*, const std::vector<unsigned char>* bytes) override {
            body.assign(bytes->begin(), bytes->end());
        }
    } taker;
    ZVHTTPRequest request(url, &taker);
    if (!request.perform()) return {};
    return {request.getResponseCode(), taker.body};
}

std::string escapeQuery(std::string_view text) {
    if (text.empty()) return "";  // its length of 0 would ask for more
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    std::string result = escaped ? escaped : "";
    curl_free(escaped);
    return result;
}

}  // namespace Zelvan
