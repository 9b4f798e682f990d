#include "Code.h"

#include "PanelNames.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>

namespace messages {
namespace {

const char* const madeFrom = "// Generated from src/protocol/messages.\n";

std::string commentLines(const std::string& comment, const std::string& margin) {
    std::istringstream lines(comment);
    std::string text;
    for (std::string line; std::getline(lines, line);) text += margin + "// " + line + "\n";
    return text;
}

std::string parameter(const Field& field) {
    static const std::map<std::string, std::string> boxed = {{"byte", "char"},      {"enum", "unsigned char"},
                                                             {"short", "short"},    {"int", "int"},
                                                             {"long", "long long"}, {"string", "std::string"}};
    if (field.isNested()) return "engine::Object* " + field.name;
    return "Zelvan::ZVDataX<" + boxed.at(field.type) + ">* " + field.name;
}

template <class List, class Text>
std::string joined(const List& list, Text text) {
    std::string all;
    for (const auto& item : list) all += (all.empty() ? "" : ", ") + text(item);
    return all;
}

std::string quoted(const std::string& text) {
    return "\"" + text + "\"";
}

std::string forwardingBody(const Message& reply) {
    std::string body;
    for (const Receiver& receiver : reply.receivers) {
        const std::string sub = receiver.sub < 0 ? "" : ", " + std::to_string(receiver.sub);
        body += receiver.member.empty() ? "Zelvan::forwardReply(reply, {{" + std::to_string(receiver.type) + ", " +
                                              std::to_string(receiver.tag) + sub + "}});\n    "
                                        : "Zelvan::handTo(&Zelvan::" + receiver.member + ", reply);\n    ";
    }
    return body + "return 1;";
}

std::string requestBody(const Module& module, const Message& request) {
    const std::string fields =
        joined(request.fields, [](const Field& field) { return "{" + quoted(field.name) + ", " + field.name + "}"; });
    return "return Zelvan::sendRequest(" + quoted(module.name) + ", " + quoted(request.action) + ", {" + fields + "});";
}

std::string replyBody(const Message& reply) {
    if (reply.effect == Effect::forwarded) return forwardingBody(reply);
    return reply.effect == Effect::ignored ? "return -1;" : "return 1;";
}

// Names of the server may be words of C++.
std::string identifier(const std::string& name) {
    static const std::set<std::string> keywords = {
        "alignas",     "alignof",   "and",        "and_eq",    "asm",      "auto",         "bitand",
        "bitor",       "bool",      "break",      "case",      "catch",    "char",         "char8_t",
        "char16_t",    "char32_t",  "class",      "compl",     "concept",  "const",        "consteval",
        "constexpr",   "constinit", "const_cast", "continue",  "co_await", "co_return",    "co_yield",
        "decltype",    "default",   "delete",     "do",        "double",   "dynamic_cast", "else",
        "enum",        "explicit",  "export",     "extern",    "false",    "float",        "for",
        "friend",      "goto",      "if",         "inline",    "int",      "long",         "mutable",
        "namespace",   "new",       "noexcept",   "not",       "not_eq",   "nullptr",      "operator",
        "or",          "or_eq",     "private",    "protected", "public",   "register",     "reinterpret_cast",
        "requires",    "return",    "short",      "signed",    "sizeof",   "static",       "static_assert",
        "static_cast", "struct",    "switch",     "template",  "this",     "thread_local", "throw",
        "true",        "try",       "typedef",    "typeid",    "typename", "union",        "unsigned",
        "using",       "virtual",   "void",       "volatile",  "wchar_t",  "while",        "xor",
        "xor_eq"};
    return keywords.count(name) ? name + "_" : name;
}

std::string spaceOf(const Module& module) {
    if (!module.name.empty()) return identifier(module.name);
    std::string name = module.className.substr(std::string("Module_").size());
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
    return identifier(name);
}

// The plain name is the tag of the first panel, so that a further receiver renames nothing. Where panels differ, each
// has a name of its own too.
std::map<std::string, int> tagsOf(const Message& reply) {
    std::map<std::string, int> tags;
    for (const Receiver& receiver : reply.receivers) {
        if (!receiver.member.empty()) continue;
        const bool isShared = std::all_of(reply.receivers.begin(), reply.receivers.end(), [&](const Receiver& other) {
            return !other.member.empty() || other.what != receiver.what || other.tag == receiver.tag;
        });
        const std::string name = reply.action + (receiver.what.empty() ? "" : "_" + receiver.what);
        tags.emplace(identifier(name), receiver.tag);
        if (!isShared) tags[name + "_" + panelNames().at(receiver.panel())] = receiver.tag;
    }
    return tags;
}

std::string replyTagsOf(const Module& module) {
    std::string constants;
    for (const Message& reply : module.replies)
        for (const auto& [name, tag] : tagsOf(reply))
            constants += "inline constexpr int " + name + " = " + std::to_string(tag) + ";\n";
    if (constants.empty()) return "";
    return "\n// The tags under which panels know these replies. The last word may be a panel's name.\n"
           "namespace Zelvan::reply::" +
           spaceOf(module) + " {\n" + constants + "}\n";
}

// Each request with its reply: the panels that take it, then the line of the table that names them.
void writeExchanges(const Module& module, std::ostream& takers, std::ostream& table) {
    constexpr const char* kinds[] = {"question", "move", "deed", "alone"};
    for (const Message& request : module.requests)
        for (const Message& reply : module.replies) {
            if (reply.action != request.action) continue;
            const std::string name = request.member + "_" + std::to_string(module.id);
            takers << "constexpr Target " << name << "[] = {{}";
            for (const Receiver& taker : reply.receivers)
                if (taker.member.empty())
                    takers << ", {" << taker.type << ", " << taker.tag << ", " << taker.sub << "}";
            takers << "};\n";
            table << "    {" << quoted(module.name + "." + request.action) << ", " << module.id << ", " << reply.id
                  << ", Exchange::" << kinds[int(request.deed)] << ", " << (module.isRealm ? "true" : "false")
                  << ", std::span(" << name << ").subspan(1), " << request.doneResult << ", " << quoted(request.done)
                  << "},\n";
        }
}

}  // namespace

std::string headerOf(const Module& module) {
    const bool hasText = std::any_of(module.requests.begin(), module.requests.end(), [](const Message& request) {
        return std::any_of(request.fields.begin(), request.fields.end(),
                           [](const Field& f) { return f.type == "string"; });
    });
    const std::string comment = module.comment.empty() ? "" : commentLines(module.comment, "") + "//\n";
    std::ostringstream out;
    out << comment << madeFrom << "#pragma once\n\n"
        << (hasText ? "#include <string>\n\n" : "")
        << (module.isObject ? "#include \"engine/objects/Object.h\"\n\n" : "")
        << "namespace engine {\nclass Dictionary;\nclass Object;\n}  // namespace engine\n"
           "namespace Zelvan {\ntemplate <class T>\nclass ZVDataX;\n}\n\n"
        << "class " << module.className << (module.isObject ? " : public engine::Object" : "")
        << " {\npublic:\n    static " << module.className << "* _instance();\n";
    if (!module.requests.empty())
        out << "\n    // Requests" << (module.isRealm ? ", sent to the realm" : "")
            << ": true when the frame went out.\n";
    for (const Message& request : module.requests)
        out << commentLines(request.comment, "    ") << "    bool " << request.member << "("
            << joined(request.fields, parameter) << ");\n";
    out << "\n    // Replies: 1 when handled, -1 when ignored.\n";
    for (const Message& reply : module.replies)
        out << commentLines(reply.comment, "    ") << "    int " << reply.member << "(engine::Dictionary* reply);\n";
    if (!module.others.empty()) out << "\n";
    for (const Member& other : module.others)
        out << commentLines(other.comment, "    ") << "    " << other.result << " " << other.name << "();\n";
    out << "};\n" << replyTagsOf(module);
    return out.str();
}

std::string sourceOf(const Module& module) {
    const std::string& name = module.className;
    const bool handsOver = std::any_of(module.replies.begin(), module.replies.end(), [](const Message& reply) {
        return std::any_of(reply.receivers.begin(), reply.receivers.end(),
                           [](const Receiver& receiver) { return !receiver.member.empty(); });
    });
    std::ostringstream out;
    out << madeFrom << "#include \"protocol/" << name << ".h\"\n\n#include \"core/ZVDataX.h\"\n"
        << (handsOver ? "#include \"protocol/Receivers.h\"\n" : "")
        << "#include \"protocol/Replies.h\"\n#include \"protocol/Requests.h\"\n\n"
        << name << "* " << name << "::_instance() {\n    static " << name << " instance;\n    return &instance;\n}\n";
    for (const Message& request : module.requests) {
        if (request.effect == Effect::own) continue;
        out << "\nbool " << name << "::" << request.member << "(" << joined(request.fields, parameter) << ") {\n    "
            << requestBody(module, request) << "\n}\n";
    }
    for (const Message& reply : module.replies) {
        if (reply.effect == Effect::own) continue;
        const char* argument = reply.effect == Effect::forwarded ? "engine::Dictionary* reply" : "engine::Dictionary*";
        out << "\nint " << name << "::" << reply.member << "(" << argument << ") {\n    " << replyBody(reply)
            << "\n}\n";
    }
    return out.str();
}

std::string dispatchOf(const std::vector<Module>& modules) {
    std::ostringstream out;
    out << madeFrom << "#include \"protocol/Dispatch.h\"\n\n";
    for (const Module& module : modules) out << "#include \"protocol/" << module.className << ".h\"\n";
    out << "\nnamespace Zelvan {\n\n"
        << "void handleReply(unsigned module, unsigned action, engine::Dictionary* reply) {\n    switch (module) {\n";
    for (const Module& module : modules) {
        out << "        case " << module.id << ":\n            switch (action) {\n";
        for (const Message& reply : module.replies)
            out << "                case " << reply.id << ": " << module.className << "::_instance()->" << reply.member
                << "(reply); break;\n";
        out << "            }\n            break;\n";
    }
    out << "    }\n}\n\n"
           "namespace {\n";
    std::ostringstream table;
    for (const Module& module : modules) writeExchanges(module, out, table);
    out << "constexpr Exchange exchanges[] = {\n"
        << table.str()
        << "};\n}  // namespace\nconst std::span<const Exchange> allExchanges(exchanges);\n\n}  // namespace Zelvan\n";
    return out.str();
}

std::string everyRequestOf(const std::vector<Module>& modules) {
    std::ostringstream out;
    out << madeFrom << "#pragma once\n\n";
    for (const Module& module : modules) out << "#include \"protocol/" << module.className << ".h\"\n";
    out << "\nnamespace Zelvan {\n\ntemplate <class Visit> void visitEveryRequest(Visit visit) {\n";
    for (const Module& module : modules)
        for (const Message& request : module.requests)
            out << "    visit(" << quoted(module.className + "::" + request.member) << ", &" << module.className
                << "::" << request.member << ");\n";
    out << "}\n\n}  // namespace Zelvan\n";
    return out.str();
}

}  // namespace messages
