#include "playground/play/Findings.h"

#include "UI/Registry.h"
#include "core/ZVSceneBase.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Journal.h"
#include "playground/play/Screen.h"

#include <cstdio>

using namespace Zelvan;

namespace play {

namespace {
constexpr std::string_view missing = "Missing ";  // a picture, a layout constant
constexpr std::size_t stepsTold = 12;
}  // namespace

Findings::Findings(const std::string& output)
    : file_(output + ".found", std::ios::app), steps_(output + ".steps", std::ios::app) {
    Journal::start();
    for (const auto& [type, name] : panelNames())
        if (isPanelRegistered(type) && type != panel::plain) note("registered", name);
}

void Findings::readJournal() {
    for (const auto& [kind, text] : Journal::take()) {
        if (int type; std::sscanf(text.c_str(), "runUIPlane:UIType(%d)", &type) == 1) notePanelAskedFor(type);
        if (kind == "missing")
            note(kind, text);
        else if (text.starts_with(missing))
            note("missing", text.substr(missing.size()));
        else if (!text.starts_with("ZVTextBitMap") && !text.starts_with("ZVRegex"))  // hundreds a frame
            noteEvent(kind == "android" ? "log" : kind, text);
    }
}

void Findings::notePanelAskedFor(int type) {
    awaitsUnknownPanel_ = !isPanelRegistered(type);
    if (awaitsUnknownPanel_) note("unregistered", panelName(type));
}

void Findings::noteWhatIsShown() {
    if (const auto* scene = dynamic_cast<ZVSceneBase*>(Director::getRunningScene()))
        note("scene", std::to_string(scene->getSceneType()));
    for (const int type : Screen().panels())
        if (isPanelRegistered(type)) note("panel", panelName(type));
}

void Findings::note(const std::string& kind, const std::string& what) {
    const std::lock_guard guard(lock_);
    if (noted_.emplace(kind, what).second) file_ << kind << ' ' << what << std::endl;
}

void Findings::noteFault(const std::string& fault, const std::string& details) {
    const std::lock_guard guard(lock_);
    if (!noted_.emplace("fault", fault).second) return;
    file_ << "fault " << fault << std::endl;
    std::string steps;
    for (const std::string& step : lastSteps_) steps += "  " + step + "\n";
    std::printf("fault: %s: %s\n%s", fault.c_str(), details.c_str(), steps.c_str());
}

void Findings::noteStep(const std::string& line) {
    const std::lock_guard guard(lock_);
    steps_ << line << std::endl;
    lastSteps_.push_back(line);
    if (lastSteps_.size() > stepsTold) lastSteps_.pop_front();
}

void Findings::noteEvent(const std::string& kind, const std::string& text) {
    const std::lock_guard guard(lock_);
    events_.emplace_back(kind, text);
}

std::vector<std::string> Findings::events(const std::string& kind) const {
    const std::lock_guard guard(lock_);
    std::vector<std::string> texts;
    for (const Entry& event : events_)
        if (event.first == kind) texts.push_back(event.second);
    return texts;
}

void Findings::forgetEvents() {
    const std::lock_guard guard(lock_);
    events_.clear();
}

}  // namespace play
