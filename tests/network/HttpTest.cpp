#include "core/Files.h"
#include "core/Settings.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/objects/Array.h"
#include "engine/platform/Jni.h"
#include "engine/platform/Journal.h"
#include "network/PostForm.h"
#include "network/ZVHTTPRequest.h"
#include "playground/server/WebServer.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <optional>

using namespace Zelvan;

namespace {
struct Receiver : ZVHTTPRequestDelegate {
    int error = 0;
    std::string body;
    Ref<Object> json;
    std::optional<unsigned> resumed;
    float percent = 0;

    void httpReturnError(ZVHTTPRequest*, int code) override { error = code; }
    void didReceiveResponseData(ZVHTTPRequest*, const std::vector<unsigned char>* data) override {
        body.assign(data->begin(), data->end());
    }
    void didReceiveResponseWithJSON(ZVHTTPRequest*, Object* value) override { json = value; }
    void downloadUpdated(unsigned, unsigned, unsigned bytes, float share) override {
        if (!resumed) resumed = bytes;
        percent = share;
    }
};

struct LocalSettings {
    const Settings released = settings();
    ~LocalSettings() { changeSettings(released); }
};
}  // namespace

TEST(HttpRequest, EveryAnswerOfAServerIsASuccessAndSaysWhatItIs) {
    const struct {
        const char* body;
        ValueKind kind;
    } cases[] = {
        {R"({"error":0})", ValueKind::dictionary},
        {R"([1,2.5,"x",null,true])", ValueKind::array},
        {"<html>Bad gateway</html>", ValueKind::array},
        {"", ValueKind::none},
    };
    for (const auto& [body, kind] : cases) {
        const WebServer server([body = body](auto&) { return WebServer::page(502, body); });
        Receiver receiver;
        ZVHTTPRequest request(server.address() + "/x", &receiver);
        EXPECT_TRUE(request.perform());
        EXPECT_EQ(request.getResponseCode(), 502);
        EXPECT_EQ(receiver.body, body);
        EXPECT_EQ(receiver.json ? receiver.json->valueKind() : ValueKind::none, kind) << body;

        bool isAnswered = false;
        postForm(server.address(), nullptr, [&](Dictionary* answer) { isAnswered = answer != nullptr; });
        EXPECT_EQ(isAnswered, kind == ValueKind::dictionary) << body;
    }
}

TEST(HttpRequest, TheAccountServiceLearnsWhoAsksAndNobodyReadsItInTheLog) {
    const LocalSettings restore;
    const TemporaryFolder folder;
    const std::string certificate = makeCertificate(folder.path + "authority.pem");
    WebServer::Request asked;
    const WebServer service(
        [&](auto& request) {
            asked = request;
            return WebServer::page(200, R"({"error":0})");
        },
        certificate);
    Settings local = settings();
    local.accountApi = service.address();
    changeSettings(local);
    Jni::standIn("ZVJniCommon", "getPropertyOfKey", [](auto&) { return "partner"; });
    Jni::standIn("ZVJniCommon", "getUniqueAppUUID", [](auto&) { return "this-app"; });

    const auto ask = [] {
        int error = -2;
        accountPost("bind_role", record({{"uuid", box("secret\r\n乙")}, {"operator_id", box("x")}}),
                    [&](Dictionary* answer) { error = errorOf(answer); });
        return error;
    };
    EXPECT_EQ(ask(), -1) << "an authority that nobody knows";
    EXPECT_EQ(asked.head, "");

    local.certificates = certificate;
    changeSettings(local);
    Journal::start();
    EXPECT_EQ(ask(), 0);
    EXPECT_EQ(asked.path(), "/v1/account/bind_role");
    for (const char* field : {"\"uuid\"\r\n\r\nsecret\r\n乙\r\n", "\"operator_id\"\r\n\r\npartner\r\n",
                              "\"version\"\r\n\r\n4889\r\n", "\"app_uuid\"\r\n\r\nthis-app\r\n"})
        EXPECT_TRUE(asked.has(field)) << field;
    Receiver receiver;
    ZVHTTPRequest(service.address() + "/m/checkToken?token=secret", &receiver).perform();
    EXPECT_EQ(receiver.error, 0);
    EXPECT_FALSE(Journal::has("secret"));

    EXPECT_FALSE(ZVHTTPRequest(service.address("localhost"), nullptr).perform()) << "a certificate for another host";
    EXPECT_TRUE(Journal::has("Req.perform() errcode: 60, response: 0"));
    Journal::stop();
}

TEST(HttpRequest, ADownloadEndsAsTheWholeFileOrLeavesTheOldOne) {
    const std::string file = "0123456789", old = "old";
    const struct {
        const char* what;
        std::string left;  // by an earlier attempt
        std::function<std::string(const WebServer::Request&)> answer;
        bool isDone;
        int status;
        std::string then, partial;
    } cases[] = {
        {"a fresh one", "", [&](auto&) { return WebServer::page(200, file); }, true, 200, file, ""},
        {"the rest", "0123",
         [&](auto& request) {
             return request.has("Range: bytes=4-") ? WebServer::page(206, "456789", "Content-Range: bytes 4-9/10\r\n")
                                                   : WebServer::page(200, file);
         },
         true, 206, file, ""},
        {"a server without ranges", "0123", [&](auto&) { return WebServer::page(200, file); }, true, 200, file, ""},
        {"more than there is", "0123456789ab",
         [&](auto& request) {
             return request.has("Range:") ? WebServer::page(416, "no such range") : WebServer::page(200, file);
         },
         true, 200, file, ""},
        {"cut off", "", [&](auto&) { return "HTTP/1.1 200 .\r\nContent-Length: 10\r\n\r\n012345"; }, false, 200, old,
         "012345"},
        {"longer than promised", "", [&](auto&) { return WebServer::page(200, file + "!"); }, false, 200, old, ""},
        {"refused", "", [&](auto&) { return WebServer::page(404, "no such file"); }, true, 404, old, ""},
        {"refused and cut off", "", [&](auto&) { return "HTTP/1.1 503 .\r\nContent-Length: 9\r\n\r\nsorry"; }, false,
         503, old, ""},
    };
    for (const auto& one : cases) {
        const TemporaryFolder folder;
        const std::string path = folder.write("town.png", old);
        if (!one.left.empty()) folder.write("town.png.zvfile", one.left);
        const WebServer server(one.answer);
        Receiver receiver;
        ZVHTTPRequest request(server.address() + "/town.png", &receiver);
        request.setWriteFile(path);
        request.fileSize = file.size();
        request.needRemoteFileSize = !one.left.empty();
        EXPECT_EQ(request.perform(), one.isDone) << one.what;
        EXPECT_EQ(request.getResponseCode(), one.status) << one.what;
        std::string now, partial;
        Files::read(path, now);
        Files::read(path + ".zvfile", partial);
        EXPECT_EQ(now, one.then) << one.what;
        EXPECT_EQ(partial, one.partial) << one.what;
        EXPECT_EQ(receiver.resumed, one.left.size()) << one.what;
        EXPECT_EQ(receiver.percent, one.left.empty() ? 0 : 100) << "of a size that nobody asked for, or of all";
        EXPECT_EQ(request.getRemainFileSize(), 0u) << one.what;
    }
}
