#include "playground/play/Performance.h"

#include "core/Text.h"
#include "engine/drawing/Decoding.h"
#include "engine/files/Files.h"
#include "engine/platform/Clock.h"

#include <cstdio>

using namespace engine;

namespace play {

namespace {
std::string bookmarkFile() {
    return Files::writablePath() + "bookmark";
}

bool outlastsRestart(const Line& line) {
    return line.act == "new" || line.act == "size" || line.act == "patience";
}
}  // namespace

Performance::Performance(const Orders& orders)
    : orders_(orders),
      lines_(orders.plays.empty() ? std::vector<Line>() : readPlay(orders.plays.front())),
      findings_(orders.output),
      phone_(Files::writablePath(), findings_),
      actor_(phone_, findings_, orders.output),
      wanderer_(phone_, actor_, findings_, lines_),
      trials_(phone_, actor_, findings_),
      purse_(findings_, orders.lag ? Servers::lagSeconds : 0) {}

Performance::Result Performance::run() {
    Result result = failed;
    try {
        prepare();
        result = orders_.trial.empty() || orders_.trial == "frames" ? followPlay() : standTrial();
        if (result == passed) result = wander();
    } catch (const Failure& failure) {
        result = failed;
        tellWhere();
        std::puts(failure.what());
        if (!phone_.isStarted()) return failed;
        std::fputs(Screen().description().c_str(), stdout);
        actor_.attempt(Line::of("shot failed"));
    }
    phone_.switchOff();
    return result;
}

void Performance::tellWhere() const {
    if (const Line* line = trials_.line() ? trials_.line() : at_.line < lines_.size() ? &lines_[at_.line] : nullptr)
        std::printf("%s: %s: ", line->origin.c_str(), line->text().c_str());
    else if (at_.act > 0)
        std::printf("seed %u, act %d: ", orders_.seed, at_.act);
}

void Performance::prepare() {
    if (std::ifstream(bookmarkFile()) >> at_.line >> at_.act >> at_.time) Clock::set(at_.time);
    if (orders_.lag || orders_.trial == "leaving") phone_.servers().lag();
    if (orders_.trial == "losses") phone_.servers().loseAnswers();
    if (isJudge()) showPurse();
    if (orders_.fluent) actor_.beFluent();
    if (orders_.isNew) actor_.perform(Line::of("new"));
    for (const Line& line : std::span(lines_).first(at_.line))
        if (outlastsRestart(line)) actor_.perform(line);
}

Performance::Result Performance::followPlay() {
    while (at_.line < lines_.size()) {
        if (lines_[at_.line].act == "restart") {
            actor_.arrive();
            ++at_.line;
            return restart();
        }
        if (orders_.trial == "frames")
            performTimed(lines_[at_.line]);
        else
            actor_.perform(lines_[at_.line]);
        wanderer_.noteWhereThePlayIs(lines_[at_.line]);
        ++at_.line;
    }
    actor_.arrive();
    return passed;
}

// A shot's frame passes undrawn, like the others.
void Performance::performTimed(const Line& line) {
    actor_.perform(line.act == "shot" ? Line::of("wait 0.034") : line);
    const double share = phone_.stopwatch().takeLongest() / Phone::frameSeconds;
    findings_.note("frame", Zelvan::formatText("%.3f %zu %s", share, at_.line, line.origin.c_str()));
}

Performance::Result Performance::standTrial() {
    at_.line = lines_.size();    // the trials know their own line
    Decoding::workAhead(false);  // and take no pictures
    if (orders_.trial == "cuts") trials_.cutEverywhere(lines_);
    if (orders_.trial == "pauses") trials_.pauseEverywhere(lines_);
    if (orders_.trial == "anew") trials_.askEverywhere(lines_);
    if (orders_.trial == "leaving") trials_.leaveEverywhere(lines_);
    if (orders_.trial == "losses") trials_.loseAnswers(lines_);
    if (orders_.trial == "slow") trials_.slowDownEverywhere(lines_);
    if (orders_.trial == "refusals") trials_.refuseOnce(lines_);
    if (orders_.trial == "rounds") {
        for (const std::string& file : orders_.plays) round_.push_back(readPlay(file));
        trials_.goRounds(round_);
    }
    return passed;
}

Performance::Result Performance::wander() {
    const unsigned seed = orders_.seed + unsigned(at_.act);
    wanderer_.setOut(seed, orders_.hasty, isJudge());
    if (isJudge()) judgePurse();
    Decoding::workAhead(orders_.acts == 0);  // nobody looks at his pictures
    if (orders_.lies) phone_.servers().lie(seed);
    while (at_.act < orders_.acts) {
        findings_.note("acts", std::to_string(++at_.act));
        wanderer_.act();
        if (!wanderer_.isStuck()) continue;
        // A reply or a panel that never comes may well leave him waiting.
        if (!orders_.lies && !findings_.awaitsUnknownPanel())
            throw Failure("no touch has changed the screen for two minutes, since '" + wanderer_.lastEffective() + "'");
        findings_.noteStep("restart");
        return restart();
    }
    return passed;
}

bool Performance::isJudge() const {
    return orders_.hasty && !orders_.lies;  // of servers that tell the truth
}

// From the first touch: what the play ticks holds afterwards too.
void Performance::showPurse() {
    phone_.beforeTouch = [this] { purse_.noteFinger(phone_.lastTouch()); };
    phone_.beforeRelease = [this] { purse_.noteTouch(); };
    phone_.afterRelease = [this] { purse_.noteTick(); };
}

void Performance::judgePurse() {
    phone_.servers().observe([this](const server::Call& done) { purse_.noteWork(done); });
}

Performance::Result Performance::restart() {
    std::ofstream(bookmarkFile()) << at_.line << ' ' << at_.act << ' ' << Clock::microseconds();
    return wantsRestart;
}

}  // namespace play
