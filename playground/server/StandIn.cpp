#include "playground/server/StandIn.h"

#include "core/Files.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

using json = nlohmann::json;
using Request = WebServer::Request;

namespace {
constexpr char downloadPath[] = "/qntios/5.2_Android_Cdn";
constexpr int accountPort = 8443;

// It serves as its own authority, so the game must be told of it.
std::string certificateIn(const std::string& folder) {
    const std::string path = folder + "/authority.pem";
    Zelvan::makeFolderOf(path);
    const std::string isGood = "openssl x509 -checkend 86400 -noout -in '" + path + "' >/dev/null 2>&1";
    return std::system(isGood.c_str()) == 0 ? path : makeCertificate(path);
}

// From the query and from the parts of a form.
json fieldsOf(const Request& request) {
    json fields = json::object();
    const std::string path = request.path(), &body = request.body;
    for (std::size_t at = path.find('?'); at != path.npos; at = path.find('&', at + 1)) {
        const std::string pair = path.substr(at + 1, path.find('&', at + 1) - at - 1);
        fields[pair.substr(0, pair.find('='))] = pair.substr(std::min(pair.find('='), pair.size() - 1) + 1);
    }
    const std::string start = "name=\"", middle = "\"\r\n\r\n", end = "\r\n--";
    for (std::size_t at = 0; (at = body.find(start, at)) != body.npos;) {
        const std::size_t name = at + start.size(), value = body.find(middle, name), last = body.find(end, value);
        if (last == body.npos) break;
        fields[body.substr(name, value - name)] = body.substr(value + middle.size(), last - value - middle.size());
        at = last;
    }
    return fields;
}

std::string withoutQuery(const std::string& path) {
    return path.substr(0, path.find('?'));
}
}  // namespace

StandIn::StandIn(const Folders& folders, const Zelvan::Settings& released)
    : folders_(folders),
      wire_(folders.messages),
      gameAnswers_(folders.answers + "/game"),
      accountAnswers_(folders.answers + "/account.json"),
      reports_(folders.answers + "/reports.json"),
      players_(folders.answers + "/people.json", folders.data + "/players.json"),
      certificate_(certificateIn(folders.data)),
      account_([this](const Request& request) { return answerAccount(request); }, certificate_, accountPort),
      downloads_([this](const Request& request) { return answerDownload(request); }, "", released.reportPort),
      gateway_(wire_, gameAnswers_, players_, released.gatewayPort),
      settings_(released) {
    gameAnswers_.check(wire_);
    reports_.check(wire_);
    settings_.accountApi = settings_.accountWeb = account_.address();
    settings_.cdn = downloads_.address() + downloadPath;
    settings_.certificates = std::filesystem::absolute(certificate_ + ".crt");
    settings_.gatewayPort = gateway_.port();
    settings_.reportPort = downloads_.port();
    settings_.downloadLog = std::filesystem::absolute(folders.data) / "downloads.log";
}

std::string StandIn::answerAccount(const Request& request) {
    const std::string path = withoutQuery(request.path()), operation = path.substr(path.rfind('/') + 1);
    if (!accountAnswers_.has(operation)) return WebServer::page(404, "no such operation");
    const json fields = fieldsOf(request);
    const std::string uuid = fields.value("uuid", "");

    const std::lock_guard lock(players_.lock);
    json nobody = {{"characters", players_.all().size()}}, &player = uuid.empty() ? nobody : players_.withUuid(uuid);
    std::string body;
    for (const auto& step : accountAnswers_.play(operation, {fields, player, [this] { return players_.all(); }}))
        body = step.value.dump();
    players_.save();
    return WebServer::page(200, body);
}

// A reply as the gateway would give it; nothing when there is no such report.
std::string StandIn::reportOf(const std::string& id) const {
    json nobody = json::object();
    if (!reports_.has(id)) return "";
    const auto steps = reports_.play(id, {nobody, nobody, {}});
    return wire_.reply(steps.front().message, steps.front().value).message();
}

std::string StandIn::answerDownload(const Request& request) const {
    const std::string path = withoutQuery(request.path()), folder = std::string(downloadPath) + "/";
    if (path.ends_with("/route.php")) return WebServer::page(200, reportOf(fieldsOf(request).value("id", "")));
    const std::string name = path.starts_with(folder) ? path.substr(folder.size()) : "";
    std::ifstream file(folders_.downloads + "/" + name, std::ios::binary);
    if (!Zelvan::staysInFolder(name) || !file) return WebServer::page(404, "no such file");
    const std::string bytes(std::istreambuf_iterator<char>(file), {}), range = "Range: bytes=";

    const std::size_t wanted = request.head.find(range);
    if (wanted == std::string::npos) return WebServer::page(200, bytes);
    const std::size_t from = std::strtoull(request.head.c_str() + wanted + range.size(), nullptr, 10);
    if (from >= bytes.size()) return WebServer::page(416, "no such range");
    const std::string size = std::to_string(bytes.size());
    return WebServer::page(
        206, bytes.substr(from),
        "Content-Range: bytes " + std::to_string(from) + "-" + std::to_string(bytes.size() - 1) + "/" + size + "\r\n");
}
