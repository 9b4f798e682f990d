#include "network/ZVHTTPRequest.h"

#include "core/Files.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "core/java/ZVJniCommon.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"

#include <curl/curl.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <utility>

namespace Zelvan {

namespace {
constexpr long longestTransfer = 30;             // seconds
constexpr curl_off_t unnoticedWait = 1'000'000;  // microseconds

// How long a download may bring fewer bytes than that in a second. The game stands still while the main thread waits;
// others take whatever time a long file needs.
struct Patience {
    long transfer, silence, bytes;
};
constexpr Patience ofGame{longestTransfer, 5, 1}, ofOthers{0, 30, 1000};
constexpr char partialEnd[] = ".zvfile";

using Handle = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;
using Form = std::unique_ptr<curl_mime, decltype(&curl_mime_free)>;
using Headers = std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)>;

Handle openHandle(const std::string& url, const Headers& headers) {
    Handle handle(curl_easy_init(), curl_easy_cleanup);
    CURL* curl = handle.get();
    const bool isSecret = url.starts_with("https:");
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, isSecret ? "https" : "http,https");
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 2L);
    if (!settings().certificates.empty()) {
        curl_easy_setopt(curl, CURLOPT_CAINFO, settings().certificates.c_str());
        curl_easy_setopt(curl, CURLOPT_CAPATH, nullptr);
    }
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, longestTransfer);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);  // time-outs off the main thread
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 1L);
    if (headers) curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
    return handle;
}

void tellToWait() {
    ZVJniCommon::showProgressDialog("", "等待响应...");
}

long statusOf(CURL* curl) {
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    return status;
}
bool bringsFile(long status) {
    return status == 200 || status == 206;
}

unsigned sizeOf(const std::string& url, const Headers& headers) {
    const Handle handle = openHandle(url, headers);
    curl_easy_setopt(handle.get(), CURLOPT_NOBODY, 1L);
    curl_off_t size = -1;
    if (curl_easy_perform(handle.get()) == CURLE_OK && bringsFile(statusOf(handle.get())))
        curl_easy_getinfo(handle.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
    return size > 0 ? static_cast<unsigned>(size) : 0;
}
}  // namespace

struct ZVHTTPRequest::Transfer {
    const std::string url;
    ZVHTTPRequestDelegate* const delegate;
    Ref<Dictionary> fields;
    Headers headers{nullptr, curl_slist_free_all};
    std::string path;  // of the file, "" for an answer

    long status = 0;
    std::vector<unsigned char> body;
    // Of the file. The total is 0 when nobody asked.
    std::size_t longest = 0;
    Failure failure = lineBroke;
    unsigned total = 0, done = 0, arrived = 0;
    bool isWaitedFor = false;  // the player has been told
    const std::atomic<bool>* isStopped = nullptr;

    Transfer(const std::string& url, ZVHTTPRequestDelegate* delegate) : url(url), delegate(delegate) {}

    float percentage() const { return shareOf(done, total) * 100; }

    int ask() {
        handle_ = openHandle(url, headers);
        curl_easy_setopt(handle_.get(), CURLOPT_ACCEPT_ENCODING, "gzip");
        const Form form = makeForm();
        if (form) curl_easy_setopt(handle_.get(), CURLOPT_MIMEPOST, form.get());
        body.clear();
        return run(takeAnswer);
    }

    // Where there is no room, nothing of an earlier attempt stays either.
    bool mayDownload(std::size_t size) {
        const std::string partial = path + partialEnd;
        std::ofstream file(partial, std::ios::app | std::ios::ate);
        const std::size_t present = file ? static_cast<std::size_t>(file.tellp()) : 0;
        longest = size > 0 ? size : budget::fileBytes;
        failure = file && hasRoomFor(size - std::min(size, present), path) ? lineBroke : noRoom;
        if (failure == noRoom) std::remove(partial.c_str());
        return failure != noRoom;
    }

    // Goes on where a broken transfer ended.
    int download(bool needsSize) {
        const std::string partial = path + partialEnd;
        total = needsSize ? sizeOf(url, headers) : 0;
        file_.open(partial, std::ios::binary | std::ios::app | std::ios::ate);
        const auto before = static_cast<unsigned>(file_.tellp());
        int code = fetch();
        if (before > 0 && (code == CURLE_RANGE_ERROR || status == 416)) {
            file_.close();
            file_.open(partial, std::ios::binary | std::ios::trunc);
            code = fetch();
        }
        file_.close();
        if (code == CURLE_OK && bringsFile(status) && (!file_ || std::rename(partial.c_str(), path.c_str()) != 0))
            code = CURLE_WRITE_ERROR;
        // What is too long or too large for the phone would only take its room.
        if (code == CURLE_WRITE_ERROR) done = 0;
        if (done == 0) std::remove(partial.c_str());
        arrived = done - std::min(done, before);
        return code;
    }

private:
    template <class Taker>
    int run(Taker taker) {
        curl_easy_setopt(handle_.get(), CURLOPT_WRITEFUNCTION, taker);
        curl_easy_setopt(handle_.get(), CURLOPT_WRITEDATA, this);
        const int code = curl_easy_perform(handle_.get());
        status = statusOf(handle_.get());
        return code;
    }

    Form makeForm() const {
        Form form(fields ? curl_mime_init(handle_.get()) : nullptr, curl_mime_free);
        if (!form) return form;
        std::string name;
        for (auto field = fields->begin(); Object* value = field.next(&name);) {
            const std::string text = textOf(value);
            curl_mimepart* part = curl_mime_addpart(form.get());
            curl_mime_name(part, name.c_str());
            curl_mime_data(part, text.data(), text.size());
        }
        return form;
    }

    static std::size_t takeAnswer(const char* bytes, std::size_t, std::size_t length, Transfer* self) {
        if (self->body.size() + length > budget::answerBytes) return 0;
        self->body.insert(self->body.end(), bytes, bytes + length);
        return length;
    }

    // The bytes as they lie on the server: packed ones could not be continued.
    int fetch() {
        done = static_cast<unsigned>(file_.tellp());
        handle_ = openHandle(url, headers);
        curl_easy_setopt(handle_.get(), CURLOPT_RESUME_FROM_LARGE, static_cast<curl_off_t>(done));
        const Patience& patience = MainThread::isCurrent() ? ofGame : ofOthers;
        curl_easy_setopt(handle_.get(), CURLOPT_TIMEOUT, patience.transfer);
        curl_easy_setopt(handle_.get(), CURLOPT_CONNECTTIMEOUT, patience.silence);
        curl_easy_setopt(handle_.get(), CURLOPT_LOW_SPEED_TIME, patience.silence);
        curl_easy_setopt(handle_.get(), CURLOPT_LOW_SPEED_LIMIT, patience.bytes);
        curl_easy_setopt(handle_.get(), CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(handle_.get(), CURLOPT_XFERINFOFUNCTION, passTime);
        curl_easy_setopt(handle_.get(), CURLOPT_XFERINFODATA, this);
        tellProgress(done);
        return run(takePiece);
    }

    static int passTime(Transfer* self, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
        curl_off_t time = 0;
        curl_easy_getinfo(self->handle_.get(), CURLINFO_TOTAL_TIME_T, &time);
        const bool isNoticed = MainThread::isCurrent() && time > unnoticedWait;
        if (isNoticed && !std::exchange(self->isWaitedFor, true)) tellToWait();
        return self->isStopped && *self->isStopped;
    }

    static std::size_t takePiece(const char* bytes, std::size_t, std::size_t length, Transfer* self) {
        if (!bringsFile(statusOf(self->handle_.get()))) return length;  // a refusal's page is no part of the file
        if (self->done + length > self->longest)
            self->failure = fileTooLong;
        else if (!hasRoomFor(length, self->path) || !self->file_.write(bytes, static_cast<std::streamsize>(length)))
            self->failure = noRoom;
        if (self->failure != lineBroke) return 0;
        self->done += static_cast<unsigned>(length);
        self->tellProgress(static_cast<unsigned>(length));
        return length;
    }

    void tellProgress(unsigned bytes) const {
        if (delegate) delegate->downloadUpdated(total, done, bytes, percentage());
    }

    Handle handle_{nullptr, curl_easy_cleanup};
    std::ofstream file_;
};

ZVHTTPRequest::ZVHTTPRequest(const std::string& url, ZVHTTPRequestDelegate* delegate)
    : transfer_(std::make_unique<Transfer>(url, delegate)) {}
ZVHTTPRequest::~ZVHTTPRequest() = default;

void ZVHTTPRequest::setPostData(Dictionary* fields) {
    if (!fields) return;
    Ref<Dictionary>& form = transfer_->fields;
    form = Ref<Dictionary>::adopt(fields->copy());
    if (!transfer_->url.starts_with(settings().accountApi + "/")) return;
    const std::string platform = ZVJniCommon::getPropertyOfKey("inMemOnly.name_of_platform");
    if (form->get("operator_id"))
        form->set(box(platform), "operator_id");
    else
        form->set(box(platform.empty() ? settings().appId : platform), "app");
    form->set(box(std::to_string(settings().clientVersion)), "version");
    form->set(box(ZVJniCommon::getUniqueDeviceUUID()), "device_uuid");
    form->set(box(ZVJniCommon::getUniqueAppUUID()), "app_uuid");
}

void ZVHTTPRequest::setHeaderData(const std::string& name, const std::string& value) {
    Headers& headers = transfer_->headers;
    headers.reset(curl_slist_append(headers.release(), (name + ": " + value).c_str()));
}

void ZVHTTPRequest::setWriteFile(const std::string& path) {
    transfer_->path = path;
}

bool ZVHTTPRequest::perform() {
    Transfer& transfer = *transfer_;
    const bool isDownload = !transfer.path.empty();
    transfer.isStopped = isStopped;
    if (isDownload && !transfer.mayDownload(fileSize)) return false;

    transfer.isWaitedFor = !isDownload && MainThread::isCurrent();
    if (transfer.isWaitedFor) tellToWait();
    const int code = isDownload ? transfer.download(needRemoteFileSize) : transfer.ask();
    transfer.fields = nullptr;
    transfer.headers = nullptr;
    transfer.path.clear();
    if (ZVHTTPRequestDelegate* delegate = transfer.delegate) {
        if (code != CURLE_OK) {
            delegate->httpReturnError(this, code);
        } else if (!isDownload) {
            const std::vector<unsigned char>& body = transfer.body;
            delegate->didReceiveResponseData(this, &body);
            const std::string_view text(reinterpret_cast<const char*>(body.data()), body.size());
            if (delegate->wantsJson()) delegate->didReceiveResponseWithJSON(this, jsonToObject(text, budget::values));
        }
    }
    // Queries carry tokens.
    log("[ZVHTTPRequest Done] %s, errcode %d, statusCode: %ld", transfer.url.substr(0, transfer.url.find('?')).c_str(),
        code, transfer.status);
    if (transfer.isWaitedFor) ZVJniCommon::closeProgressDialog();
    if (code != CURLE_OK) log("Req.perform() errcode: %d, response: %ld", code, transfer.status);
    if (code == CURLE_COULDNT_RESOLVE_HOST) ZVJniCommon::show_toast();
    return code == CURLE_OK;
}

unsigned ZVHTTPRequest::getRemoteFileSize() const {
    return sizeOf(transfer_->url, transfer_->headers);
}

unsigned ZVHTTPRequest::getRemainFileSize() const {
    return transfer_->total - std::min(transfer_->done, transfer_->total);
}

float ZVHTTPRequest::getDownloadPercentage() const {
    return transfer_->percentage();
}

ZVHTTPRequest::Failure ZVHTTPRequest::getFailure() const {
    return transfer_->failure;
}

unsigned ZVHTTPRequest::getArrivedBytes() const {
    return transfer_->arrived;
}

int ZVHTTPRequest::getResponseCode() const {
    return static_cast<int>(transfer_->status);
}

bool ZVHTTPRequest::isRequestTo(const char* text) const {
    return text && transfer_->url.find(text) != std::string::npos;
}

}  // namespace Zelvan
