// Customer service, which answers every report after a minute, and the gift codes: NEW2024 is good once, OLD has run
// out.
#include "playground/answers/shared/Bag.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { redeemed = 0, unknownCode = 10018, expiredCode = 10019, usedBefore = 10021, ownMessage = 10024 };
constexpr int newcomersPack = 501, answerSeconds = 60;

const Remembers usedCode("gift_code_used", 0);

json& reportsOf(Call& call) {
    return call.world()["service_reports"][call.text("username")];
}

void listReports(Call& call) {
    json list = json::array();
    for (const json& report : reportsOf(call)) {
        const bool isAnswered = call.now() >= numOf(report, "time") + answerSeconds;
        list.push_back(
            {{"content", report["content"]}, {"reply_content", isAnswered ? "感谢您的反馈，我们会尽快处理。" : ""}});
    }
    call.page(list.dump());
}

void takeReport(Call& call) {
    reportsOf(call).push_back({{"content", call.text("contents")}, {"time", call.now()}});
    call.page("1");
}

void redeem(Call& call) {
    if (call.text("code") != "NEW2024")
        return call.reply({{"error", call.text("code") == "OLD" ? expiredCode : unknownCode}});
    if (call["gift_code_used"] == 1) return call.reply({{"error", usedBefore}});
    if (!Bag(call).add(newcomersPack)) return call.reply({{"error", ownMessage}, {"msg", "背包已满，请整理后再试"}});
    call["gift_code_used"] = 1;
    call.reply({{"error", redeemed}, {"msg", ""}});
}

const Answers answers = {{"/bug.php", listReports}, {"/postbug.php", takeReport}, {"/redeem_code", redeem}};
}  // namespace
