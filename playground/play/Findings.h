// What a play comes across on its way. What the tour counts goes to a file at once, a line each: "panel agate",
// "scene 3", "missing FILE", "unanswered REQUEST", "unrefused DEED" (answers/refusals.txt knows none), "shot FILE",
// "registered agate", "unregistered agate", "acts 12", "fault TEXT", "barred QUESTION" (--slow couldn't go on there).
#pragma once

#include <deque>
#include <fstream>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace play {

class Findings {
public:
    explicit Findings(const std::string& output);  // the beginning of its files' paths

    void readJournal();
    void noteWhatIsShown();
    bool awaitsUnknownPanel() const { return awaitsUnknownPanel_; }  // the one asked for last is not registered
    void note(const std::string& kind, const std::string& what);     // from any thread
    // What a player would complain of, told once with his last acts; from any thread.
    void noteFault(const std::string& fault, const std::string& details);
    void noteStep(const std::string& line);  // of the random player, or a lie; from any thread

    // What has happened since the player last did something: "sent", "java", "sound", "log".
    void noteEvent(const std::string& kind, const std::string& text);  // from any thread
    std::vector<std::string> events(const std::string& kind) const;
    void forgetEvents();

private:
    using Entry = std::pair<std::string, std::string>;

    void notePanelAskedFor(int type);

    mutable std::mutex lock_;
    std::ofstream file_, steps_;
    std::deque<std::string> lastSteps_;
    std::set<Entry> noted_;
    std::vector<Entry> events_;
    bool awaitsUnknownPanel_ = false;
};

}  // namespace play
