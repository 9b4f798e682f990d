// Paints what the features' picture lists name, as far as it has changed since the last time.
#include "playground/art/ActionFile.h"
#include "playground/art/Samples.h"
#include "playground/art/Sheet.h"
#include "playground/art/paint/Kinds.h"

#include <atomic>
#include <cstdio>
#include <fstream>
#include <functional>
#include <future>
#include <sstream>
#include <thread>

namespace fs = std::filesystem;

namespace {
constexpr char usage[] = "art RESOURCES FOLDER\nart --samples FILE\n";

// By file: a number that changes with all that the file is made from.
using Marks = std::map<std::string, std::size_t>;

// Files that are made together from the same pictures, and so share one mark. Their names are
// relative to the target folder.
struct Job {
    std::vector<std::string> files;
    Pictures pictures;
    std::function<void(const Pictures&)> make;
};

void write(const fs::path& file, const std::string& text) {
    // Flushing before the test makes a failed write show up here, not go unnoticed when the stream
    // closes.
    if (!(std::ofstream(file) << text << std::flush)) throw std::runtime_error("can't write " + file.string());
}

// As the game's sprite frame loader looks for it.
std::string fileOf(const std::string& sheet) {
    // So "ui_bag" becomes "ui_bag-hd", while "ui_boss1" keeps its name.
    const bool isLarge = (sheet.starts_with("ui") && sheet.find("ui_boss") == sheet.npos) || sheet.starts_with("m58") ||
                         sheet.starts_with("z21");
    return isLarge ? sheet + "-hd" : sheet;
}

// Only describes the work; painting waits until a job's make is called. The functions hold their
// own copies of path and text, because they run after these loops have ended.
std::vector<Job> jobsOf(const PictureList& list, const fs::path& folder) {
    std::vector<Job> jobs;
    for (const auto& [sheet, pictures] : list.sheets) {
        const std::string file = fileOf(sheet), path = folder / file;
        jobs.push_back({{file + ".png", file + ".plist"}, pictures, [path](const Pictures& frames) {
                            write(path + ".plist", paintSheet(frames, path));
                        }});
    }
    for (const auto& [file, picture] : list.files)
        jobs.push_back({{file}, {{file, picture}}, [path = folder / file](const Pictures& one) {
                            painted(one.begin()->second).savePng(path);
                        }});
    for (const auto& [name, figure] : list.figures)
        for (const auto& [file, text] : actionFilesOf(figure))
            jobs.push_back({{file}, {{name, figure}}, [path = folder / file, text = text](const Pictures&) {
                                write(path, text);
                            }});
    return jobs;
}

void checkKinds(const Job& job) {
    for (const auto& [name, picture] : job.pictures)
        if (!isKind(picture.kind)) throw std::runtime_error(picture.origin + ": there is no kind " + picture.kind);
}

std::size_t markOf(const Job& job) {
    // The program's own time of change is part of each mark, so a newly built program paints
    // everything again. It is read once per run.
    static const auto builtAt = fs::last_write_time("/proc/self/exe").time_since_epoch().count();
    std::ostringstream all;
    all << builtAt;
    for (const auto& [name, picture] : job.pictures) {
        all << '\n'
            << name << picture.kind << picture.width << 'x' << picture.height << picture.caption << picture.seed;
        for (const std::string& word : picture.words) all << ' ' << word;
        for (const Picture& part : picture.parts) all << '+' << part.name;  // its whole line
    }
    return std::hash<std::string>()(all.str());
}

// The opposite of writeMarks: a number, a blank, and the rest of the line as the name, which may
// thus contain blanks. If the file is missing there are no marks, and all jobs are due.
Marks readMarks(const fs::path& file) {
    Marks marks;
    std::ifstream lines(file);
    std::size_t mark;
    for (std::string name; lines >> mark && std::getline(lines >> std::ws, name);) marks[name] = mark;
    return marks;
}

void writeMarks(const fs::path& file, const Marks& marks) {
    std::string lines;
    for (const auto& [name, mark] : marks) lines += std::to_string(mark) + " " + name + "\n";
    write(file, lines);
}

// Each worker takes the next free index until none is left, so a long job holds up only its own
// thread. The counter is declared before the workers and therefore outlives them, even when get
// throws.
void makeSideBySide(const std::vector<const Job*>& jobs) {
    std::atomic<std::size_t> next = 0;
    // hardware_concurrency may return 0 when the number is unknown.
    std::vector<std::future<void>> workers(std::max(1u, std::thread::hardware_concurrency()));
    for (auto& worker : workers)
        worker = std::async(std::launch::async, [&] {
            for (std::size_t i; (i = next++) < jobs.size();) jobs[i]->make(jobs[i]->pictures);
        });
    // Passes on an exception from a worker. The futures not yet asked still wait for their threads
    // when they are destroyed.
    for (auto& worker : workers) worker.get();
}

// Compares the marks of this run with those of the last and makes only what differs or has gone
// missing. All kinds are checked before anything is removed or painted. The new marks are written
// last, so after a failure the old ones stand and the unfinished jobs are due again.
void paintChanges(const fs::path& resources, const fs::path& folder) {
    fs::create_directories(folder);
    const fs::path marksFile = folder / ".painted";
    const std::vector<Job> jobs = jobsOf(PictureList::readAll(resources), folder);
    Marks before = readMarks(marksFile), now;
    std::vector<const Job*> due;
    for (const Job& job : jobs) {
        checkKinds(job);
        const std::size_t mark = markOf(job);
        bool isDue = false;
        for (const std::string& file : job.files) {
            // When several jobs name the same file, the first one has it.
            if (!now.emplace(file, mark).second) continue;
            // A file not known before gets the mark 0 here. That entry does no harm to the removal
            // below, since the file is in now as well.
            isDue |= before[file] != mark || !fs::exists(folder / file);
        }
        if (isDue) due.push_back(&job);
    }
    // Only files named in the old marks are removed; others in the folder stay.
    for (const auto& [file, mark] : before)
        if (!now.contains(file)) fs::remove(folder / file);
    makeSideBySide(due);
    writeMarks(marksFile, now);
}
}  // namespace

// Returns 2 for a wrong number of arguments and 1 for any failure, whose message goes to stderr.
int main(int count, char** arguments) try {
    if (count != 3) {
        std::fputs(usage, stderr);
        return 2;
    }
    if (arguments[1] == std::string("--samples"))
        paintSamples(arguments[2]);
    else
        paintChanges(arguments[1], arguments[2]);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
