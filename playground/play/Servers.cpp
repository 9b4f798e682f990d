#include "playground/play/Servers.h"

#include "engine/platform/Clock.h"
#include "playground/play/Liar.h"
#include "playground/play/Script.h"
#include "playground/server/StandIn.h"
#include "protocol/Dispatch.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <memory>
#include <utility>

using nlohmann::json;

namespace play {

namespace {
// Request, field and code; or a deed and "never", when its answer has no room for a refusal or the game sends it by
// itself.
constexpr char refusals[] = "playground/answers/refusals.txt";

Zelvan::Settings onFreePorts() {
    Zelvan::Settings settings;
    settings.gatewayPort = settings.reportPort = 0;
    return settings;
}

std::string written(const json& value) {
    return value.is_string() ? value.get<std::string>() : value.dump(-1, ' ', false, json::error_handler_t::replace);
}

std::string written(const std::string& request, const json& fields) {
    std::string text = request + " ";
    for (const auto& [name, value] : fields.items()) text += name + "=" + written(value) + " ";
    return text;
}

// What the servers refuse is a mistake of the play.
template <class Work>
void order(Work work) {
    try {
        work();
    } catch (const std::exception& error) {
        throw Failure(error.what());
    }
}
}  // namespace

Servers::Servers(const std::string& folder, Findings& findings) : findings_(findings) {
    const StandIn::Folders folders{"playground/answers", "src/protocol/messages", folder + "downloads",
                                   folder + "server"};
    order([&] { standIn_ = std::make_unique<StandIn>(folders, onFreePorts()); });
    standIn_->keepDoor([this](const std::string& request, const json& fields) { return hear(request, fields); });
}

Servers::~Servers() = default;

void Servers::start() {
    keepUp();
    standIn_->recallPlayers();
    Zelvan::changeSettings(standIn_->settings());
}

void Servers::keepUp() {
    standIn_->stepClockTo(double(engine::Clock::microseconds()) / 1e6);
}

void Servers::stop() {
    for (const std::string& complaint : standIn_->unanswered()) findings_.note("unanswered", complaint);
    standIn_->save();
}

void Servers::makeNewPlayer() {
    isForNewPlayer_ = true;
    set("veteran", "false");
}

void Servers::set(const std::string& name, const std::string& value) {
    keepUp();
    order([&] { standIn_->set(name, json::accept(value) ? json::parse(value) : json(value)); });
}

void Servers::push(const std::string& message, const std::string& fields) {
    order([&] { standIn_->push(message, json::parse(fields.empty() ? "{}" : fields)); });
}

void Servers::cut(bool realmAlone) {
    standIn_->cut(realmAlone);
}

void Servers::fail(const std::string& operation, int times) {
    standIn_->fail(operation, times);
}

std::unique_lock<std::mutex> Servers::holdGateways() {
    return standIn_->holdGateways();
}

void Servers::forget() {
    standIn_->forget();
    isForNewPlayer_ = false;
}

void Servers::meddle(const server::Meddler& meddler) {
    if (!meddler_) return standIn_->meddle(meddler_ = meddler);
    meddler_ = [meddler, then = meddler_](server::Outgoing truth) {
        std::vector<server::Outgoing> all;
        for (const server::Outgoing& one : meddler(std::move(truth)))
            std::ranges::copy(then(one), std::back_inserter(all));
        return all;
    };
    standIn_->meddle(meddler_);
}

void Servers::lag() {
    meddle([](server::Outgoing message) {
        message.delay += lagSeconds;
        return std::vector{std::move(message)};
    });
}

void Servers::loseAnswers() {
    losesQuestions_ = true;
    holdBackWhatIsNamed();
}

void Servers::holdBack(const std::string& message, double seconds) {
    {
        const std::lock_guard guard(lock_);
        (message.empty() ? nextDelay_ : delays_[message]) = seconds;
    }
    holdBackWhatIsNamed();
}

void Servers::slowDown(const std::string& question) {
    standIn_->slowDown(question, slowSeconds);
}

bool Servers::stopHolding() {
    const std::lock_guard guard(lock_);
    nextDelay_ = 0;
    delays_.clear();
    return std::exchange(hasHeld_, false);
}

void Servers::holdBackWhatIsNamed() {
    if (std::exchange(isHolding_, true)) return;
    meddle([this](server::Outgoing one) {
        const std::lock_guard guard(lock_);
        const auto delay = delays_.extract(one.message);
        if (delay.empty()) return std::vector{std::move(one)};
        hasHeld_ = true;
        findings_.noteStep((delay.mapped() == never ? "# lost " : "# late ") + one.message);
        if (delay.mapped() == never) return std::vector<server::Outgoing>();
        one.delay += delay.mapped();
        return std::vector{std::move(one)};
    });
}

void Servers::lie(unsigned seed) {
    meddle(Liar(seed, [this](const std::string& lie) { findings_.noteStep("# " + lie); }));
}

void Servers::observe(server::Witness witness) {
    standIn_->observe(std::move(witness));
}

void Servers::refuseOnce(const std::string& wanted) {
    std::ifstream table(refusals);
    const std::lock_guard guard(lock_);
    refusesAll_ |= wanted.empty();
    std::string request, field;
    for (int code = 0; table >> request >> field;) {
        const bool isNever = field == "never";
        if (!isNever) table >> code;
        if (wanted.empty() || request == wanted) refusals_[request] = isNever ? json() : json{{field, code}};
    }
    if (!wanted.empty() && refusals_[wanted].is_null()) throw Failure("no refusal in " + std::string(refusals));
}

json Servers::hear(const std::string& request, const json& fields) {
    findings_.noteEvent("sent", written(request, fields));
    const std::lock_guard guard(lock_);
    const Zelvan::Exchange* exchange = Zelvan::exchangeOf(request);
    const bool isDeed = exchange && exchange->isDeed();
    if (isDeed && !exchange->takers.empty()) deeds_.insert(request);
    const bool isQuestion = exchange && exchange->kind == Zelvan::Exchange::question && !exchange->takers.empty();
    if (isQuestion) questions_.insert(request);
    if (losesQuestions_ && isQuestion && fields.empty() && lost_.insert(request).second) delays_[request] = never;
    if (nextDelay_ != 0 && (isQuestion || isDeed)) delays_[request] = std::exchange(nextDelay_, 0);
    const auto refusal = refusals_.find(request);
    if (refusal == refusals_.end()) {
        if (isDeed && refusesAll_) findings_.note("unrefused", request);
        return nullptr;
    }
    if (!refusal->second.is_null()) refused_ = request;
    return std::exchange(refusal->second, nullptr);
}

std::set<std::string> Servers::takeDeeds() {
    const std::lock_guard guard(lock_);
    return std::exchange(deeds_, {});
}

std::set<std::string> Servers::takeQuestions() {
    const std::lock_guard guard(lock_);
    return std::exchange(questions_, {});
}

std::string Servers::takeRefused() {
    const std::lock_guard guard(lock_);
    return std::exchange(refused_, {});
}

}  // namespace play
