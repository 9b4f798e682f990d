#include "Reader.h"

#include "PanelNames.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <utility>

namespace messages {
namespace {

constexpr int indent = 4;
constexpr int firstGivenTag = 1000;  // above all that the files name
const std::set<std::string> fieldTypes = {"byte", "enum", "short", "int", "long", "string", "structure", "list"};

bool isName(const std::string& word) {
    return !word.empty() && !std::isdigit(static_cast<unsigned char>(word[0])) &&
           std::all_of(word.begin(), word.end(), [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}

std::string capitalised(std::string word) {
    if (!word.empty()) word[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(word[0])));
    return word;
}

bool startsMember(const std::string& member, const char* kind) {
    return member.rfind(kind, 0) == 0;
}

}  // namespace

std::vector<Module> Reader::readAll(std::vector<std::string> paths) {
    const auto isRecords = [](const std::string& path) { return path.ends_with("records.txt"); };
    const auto modulesStart = std::stable_partition(paths.begin(), paths.end(), isRecords);
    std::for_each(paths.begin(), modulesStart, [this](const std::string& path) { readRecords(path); });

    std::vector<Module> modules;
    for (auto path = modulesStart; path != paths.end(); ++path) {
        modules.push_back(read(*path));
        const int id = modules.back().id;
        if (std::count_if(modules.begin(), modules.end(), [id](const Module& module) { return module.id == id; }) > 1)
            complain(1, "another module has the id " + std::to_string(id));
    }
    std::sort(modules.begin(), modules.end(), [](const Module& a, const Module& b) { return a.id < b.id; });
    return modules;
}

void Reader::readRecords(const std::string& path) {
    split(path);
    while (at_ < lines_.size()) {
        const Line line = lines_[at_++];
        if (line.level != 0 || line.words.size() != 2 || line.words[0] != "record")
            complain(line.number, "expected: record <name>");
        else if (!records_.emplace(line.words[1], readFields(1)).second)
            complain(line.number, "a second record '" + line.words[1] + "'");
    }
}

Module Reader::read(const std::string& path) {
    split(path);
    Module module;
    if (lines_.empty()) {
        complain(1, "the file is missing or empty");
        return module;
    }
    readModuleLine(module);
    while (at_ < lines_.size()) readMessage(module);
    check(module);
    return module;
}

// Comments go to the line below them; an empty line cuts them off.
void Reader::split(const std::string& path) {
    path_ = path;
    lines_.clear();
    at_ = 0;
    std::ifstream file(path);
    std::string text, comment;
    for (int number = 1; std::getline(file, text); ++number) {
        const size_t start = text.find_first_not_of(' ');
        if (start == std::string::npos) {
            comment.clear();
            continue;
        }
        if (text[start] == '#') {
            comment += text.substr(std::min(text.find_first_not_of("# ", start), text.size())) + "\n";
            continue;
        }
        if (start % indent != 0) complain(number, "indent by steps of 4 spaces");
        std::istringstream words(text.substr(0, text.find(" #")));
        Line line{number, static_cast<int>(start) / indent, {}, std::exchange(comment, "")};
        for (std::string word; words >> word;) line.words.push_back(word);
        lines_.push_back(line);
    }
}

void Reader::readModuleLine(Module& module) {
    const Line& line = lines_[at_++];
    const auto& words = line.words;
    if (words.size() < 4 || words[0] != "module" || !isName(words[3]))
        return complain(line.number, "begin with: module <id> <name as sent, or -> <class>");
    module.comment = line.comment;
    module.id = number(line, words[1]);
    if (words[2] != "-") module.name = words[2];
    module.className = words[3];
    for (size_t i = 4; i < words.size(); ++i) {
        if (words[i] == "realm")
            module.isRealm = true;
        else if (words[i] == "object")
            module.isObject = true;
        else
            complain(line.number, "'" + words[i] + "' says nothing about a module");
    }
}

void Reader::readMessage(Module& module) {
    const Line line = lines_[at_++];
    const auto& words = line.words;
    const std::string start = module.className + "::";
    if (line.level != 0) return complain(line.number, "indented, but stands under nothing that has fields");
    const std::string member = words[0].substr(std::min(start.size(), words[0].size()));
    if (words.size() == 2 && words[0] == start + member && isName(member) && isName(words[1]))
        return module.others.push_back({line.comment, member, words[1]});
    if (words.size() < 3 || words[0] != start + member || !isName(words[2]))
        return complain(line.number, "expected: " + start + "<member> <action id> <action>");

    Message message;
    message.comment = line.comment;
    message.member = member;
    message.id = number(line, words[1]);
    message.action = words[2];
    message.line = line.number;
    const bool isRequest = startsMember(message.member, "send");
    if (!isRequest)
        readEffect(line, module, message);
    else
        readRequestWords(line, message);
    message.fields = readFields(1);
    (isRequest ? module.requests : module.replies).push_back(message);
}

void Reader::readRequestWords(const Line& line, Message& request) {
    for (size_t i = 3; i < line.words.size(); ++i) {
        const std::string& word = line.words[i];
        if (word == "own")
            request.effect = Effect::own;
        else if (word == "move")
            request.deed = Deed::move;
        else if (word == "deed" || word == "alone")
            request.deed = word == "deed" ? Deed::plain : Deed::alone;
        else if (const size_t equals = word.find('='); equals != std::string::npos && request.deed > Deed::move) {
            if (equals > 0) request.doneResult = number(line, word.substr(0, equals));
            request.done = word.substr(equals + 1);
        } else
            complain(
                line.number,
                "only 'own', 'move', 'deed' and 'alone' may follow the action of a request, and what a deed has done");
    }
}

void Reader::readEffect(const Line& line, const Module& module, Message& reply) {
    static const std::map<std::string, Effect> effects = {{"->", Effect::forwarded},
                                                          {"ignored", Effect::ignored},
                                                          {"ignored1", Effect::ignoredAsHandled},
                                                          {"own", Effect::own}};
    const auto& words = line.words;
    const auto effect = effects.find(words.size() > 3 ? words[3] : "");
    if (reply.member != "proc" + capitalised(reply.action))
        complain(line.number, "the handler of '" + reply.action + "' is proc" + capitalised(reply.action));
    const bool isOwn = effect != effects.end() && effect->second == Effect::own;
    if (effect == effects.end() || (!isOwn && (effect->first == "->") != (words.size() > 4)))
        return complain(line.number, "a reply ends with: -> <panel> …, ignored, ignored1 or own");

    reply.effect = effect->second;
    for (size_t i = 4; i < words.size(); ++i) {
        if (!isOwn && words[i].find("::") != std::string::npos)
            reply.receivers.push_back({words[i]});
        else
            readReceiver(line, words[i], firstGivenTag + 1000 * module.id + reply.id, reply);
    }
}

// <panel> or <panel>/<sub-panel>, and behind colons its tag, if it has one, and the tag's name.
void Reader::readReceiver(const Line& line, const std::string& word, int ownTag, Message& reply) {
    std::istringstream parts(word);
    std::string panels, tag, what;
    std::getline(std::getline(std::getline(parts, panels, ':'), tag, ':'), what);
    const size_t slash = panels.find('/');
    const Receiver receiver{"", panelCalled(line, panels.substr(0, slash)),
                            slash == panels.npos ? -1 : panelCalled(line, panels.substr(slash + 1)),
                            tag.empty() ? ownTag : number(line, tag), what};
    if (!what.empty() && !isName(what)) complain(line.number, "'" + what + "' is no name for a tag");
    for (const Receiver& other : reply.receivers)
        if (other.member.empty() && other.panel() == receiver.panel() && other.what == what)
            complain(line.number, "a second tag for one panel needs a name: <panel>:<tag>:<name>");
    reply.receivers.push_back(receiver);

    // What a panel treats alike has one name: the replies of game and realm, or the tag.
    const std::string& name = what.empty() ? reply.action : what;
    const auto [first, isNew] = tags_.emplace(std::pair(receiver.panel(), receiver.tag), name);
    if (!isNew && first->second != name)
        complain(line.number, "'" + word + "': this tag stands for '" + first->second + "' there");
}

std::vector<Field> Reader::readFields(int level) {
    std::vector<Field> fields;
    std::set<std::string> names;
    while (at_ < lines_.size() && lines_[at_].level >= level) {
        const Line& line = lines_[at_++];
        const auto& words = line.words;
        if (line.level > level || words.size() < 2 || !fieldTypes.count(words[0])) {
            complain(line.number, line.level > level ? "indented too far" : "expected: <type> <field>");
            continue;
        }
        if (!names.insert(words[1]).second) complain(line.number, "a second '" + words[1] + "'");
        Field field{words[0], words[1], {}};
        readField(line, field);
        fields.push_back(field);
    }
    return fields;
}

// What a structure or list holds stands below it, or in the record that it names.
void Reader::readField(const Line& line, Field& field) {
    if (line.words.size() > 3 || (line.words.size() == 3 && !field.isNested()))
        return complain(line.number, "expected: <type> <field>");
    if (field.isNested()) field.fields = readFields(line.level + 1);
    if (line.words.size() < 3) return;
    const auto record = records_.find(line.words[2]);
    if (record == records_.end()) return complain(line.number, "there is no record '" + line.words[2] + "'");
    field.fields.insert(field.fields.begin(), record->second.begin(), record->second.end());
}

// What no single line shows: ids and names that must agree.
void Reader::check(const Module& module) {
    std::map<int, std::string> replies;
    std::map<std::string, int> ids;
    for (const Message& reply : module.replies) {
        if (!replies.emplace(reply.id, reply.action).second)
            complain(reply.line, "action " + std::to_string(reply.id) + " has a handler already");
        ids[reply.action] = reply.id;
    }
    std::map<std::string, const Message*> requests;
    for (const Message& request : module.requests) {
        if (module.name.empty()) complain(request.line, "a module without a name sends nothing");
        if (ids.count(request.action) && ids[request.action] != request.id)
            complain(request.line, "the reply '" + request.action + "' has id " + std::to_string(ids[request.action]));
        if (request.deed > Deed::move && !ids.count(request.action))
            complain(request.line, "a deed has a reply of its name, which tells how it went");
        for (const Field& field : request.fields)
            if (!isName(field.name)) complain(request.line, "'" + field.name + "' is no name for an argument");
        checkLists(request.fields, request.line);
        const auto [first, isNew] = requests.emplace(request.action, &request);
        if (!isNew && first->second->fields != request.fields)
            complain(request.line, "'" + request.action + "' was described with other fields");
    }
}

void Reader::checkLists(const std::vector<Field>& fields, int line) {
    for (const Field& field : fields) {
        if (field.type == "list" && field.fields.size() != 1)
            complain(line, "the list '" + field.name + "' needs one entry that describes an element");
        checkLists(field.fields, line);
    }
}

int Reader::number(const Line& line, const std::string& word) {
    int value = -1;
    const char* end = word.data() + word.size();
    const auto [rest, error] = std::from_chars(word.data(), end, value);
    if (error != std::errc() || rest != end || value < 0) complain(line.number, "'" + word + "' is no number");
    return value;
}

int Reader::panelCalled(const Line& line, const std::string& name) {
    for (const auto& [type, known] : panelNames())
        if (known == name) return type;
    complain(line.number, "no panel is called '" + name + "'");
    return -1;
}

void Reader::complain(int line, const std::string& what) {
    mistakes_.push_back(path_ + ":" + std::to_string(line) + ": " + what);
}

}  // namespace messages
