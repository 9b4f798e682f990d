#include "core/Settings.h"
#include "engine/input/Input.h"
#include "features/shop/service/CustomerService.h"
#include "features/shop/service/ZV_UIGM.h"
#include "features/shop/service/ZV_UIGiftCard.h"
#include "playground/server/WebServer.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>
#include <mutex>

using namespace Zelvan;

namespace {
struct WebServices : testing::Test {
    const Settings before = settings();
    std::mutex lock;
    std::string page, asked;
    const WebServer host{[this](const WebServer::Request& request) {
        const std::lock_guard held(lock);
        asked = request.head + request.body;
        return page;
    }};
    TestTown town{{{"game_server", "s1.example"}}};

    WebServices() {
        Settings local = before;
        local.accountApi = local.customerService = host.address();
        changeSettings(local);
    }
    ~WebServices() override { changeSettings(before); }

    void answer(int status, const std::string& body) {
        const std::lock_guard held(lock);
        page = WebServer::page(status, body);
    }
    bool wasAsked(const std::string& part) {
        const std::lock_guard held(lock);
        return asked.find(part) != asked.npos;
    }
};
}  // namespace

TEST_F(WebServices, NoErrorPageRedeemsAGiftCode) {
    town.open<ZV_UIGiftCard>();
    town.tap("新手礼包_输入框背景");
    Input::type(" A B ");
    const struct {
        int status;
        const char *body, *hint;
    } cases[] = {{500, "<html>", "系统出错，请稍后再试"}, {400, R"({"error": 10020})", "输入的卡号已经用过"},
                 {200, "", "系统出错，请稍后再试"},       {200, R"({"error": 10024, "msg": "明天再来"})", "明天再来"},
                 {200, "[0]", "系统出错，请稍后再试"},    {200, R"({"error": 7})", "未知错误，请稍后再试"},
                 {502, "{}", "系统出错，请稍后再试"}};
    for (const auto& [status, body, hint] : cases) {
        answer(status, body);
        town.tap("人物界面大按钮");
        EXPECT_EQ(town.hint(), hint) << body;
        town.wait(4);
    }
    EXPECT_TRUE(wasAsked("\"code\"\r\n\r\nAB\r\n"));
    EXPECT_TRUE(wasAsked("\"app\"\r\n\r\nqnta\r\n"));

    answer(200, "{}");
    town.tap("人物界面大按钮");
    town.wait(0.5f);
    EXPECT_TRUE(town.shows("恭喜你获得神秘礼包一份"));
}

TEST_F(WebServices, AReportArrivesWholeAndOnlyAOneAcceptsIt) {
    std::string text, escaped;
    for (int i = 0; i < 60; ++i) {
        text += "乙&";
        escaped += "%E4%B9%99%26";
    }
    answer(200, "1\n");
    EXPECT_EQ(submitReport(3, text), Submitted::accepted);
    EXPECT_TRUE(wasAsked("/api/postbug.php?contents=" + escaped + "&type=3&webdomain=s1.example&time="));
    for (const auto& [status, body] : {std::pair{200, "0"}, {200, ""}, {200, "<html>"}, {500, "1"}}) {
        answer(status, body);
        EXPECT_EQ(submitReport(1, "x"), Submitted::refused) << body;
    }
}

TEST_F(WebServices, AReportPassesTheWordFilter) {
    town.open<ZV_UIGM>();
    town.tap("GM_背景");  // the middle of it belongs to the input
    Input::type("去钓鱼岛");
    town.tap("确认");
    EXPECT_TRUE(wasAsked("contents=%E5%8E%BB%2A%2A%2A&") || wasAsked("contents=%E5%8E%BB***&"));
}

TEST_F(WebServices, TheListOfReportsSkipsWhatIsNone) {
    answer(200, R"([3, {"content": "卡了", "reply_content": "好了"}, "x", null])");
    const std::vector<ServiceReport> reports = fetchReports().value();
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_EQ(reports[0].text + reports[0].answer, "卡了好了");
}
