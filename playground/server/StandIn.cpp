/*
 * Runs an account web server, a download server and a gateway around one shared Server, and keeps
 * a copy of the released settings that leads a game to them. The web servers call answerWeb and
 * answerDownload on threads of their own, so what those and the public methods share is used under
 * server_->lock. A web request is first checked against failures_, then given its player by uuid,
 * and then handed as a Call to Server::answer. Most of the public methods change or read that
 * shared state between requests.
 */
#include "playground/server/StandIn.h"

#include "core/Files.h"
#include "playground/server/Gateway.h"
#include "playground/server/Server.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

using namespace server;
using Request = WebServer::Request;

namespace {
// The settings put this behind the download server's address, and answerDownload takes it off
// again to find the file.
constexpr char downloadPath[] = "/qntios/5.2_Android_Cdn";
constexpr int accountPort = 8443;

// It serves as its own authority, so the game must be told of it.
std::string certificateIn(const std::string& folder) {
    const std::string path = folder + "/authority.pem";
    Zelvan::makeFolderOf(path);
    // The certificate is kept between runs. The check fails when the file is missing or would
    // expire within a day (86400 seconds), and then a new one is made.
    const std::string isGood = "openssl x509 -checkend 86400 -noout -in '" + path + "' >/dev/null 2>&1";
    return std::system(isGood.c_str()) == 0 ? path : makeCertificate(path);
}

std::string unescaped(std::string text) {
    // Each %XX shrinks to one character, and ++at steps over it, so that nothing is decoded twice:
    // "%2541" becomes "%41" and not "A". A plus sign stays as it is.
    for (std::size_t at = 0; (at = text.find('%', at)) != text.npos; ++at)
        text.replace(at, 3, 1, char(std::strtol(text.substr(at + 1, 2).c_str(), nullptr, 16)));
    return text;
}

// From the query and from the parts of a form.
json fieldsOf(const Request& request) {
    json fields = json::object();
    const std::string path = request.path(), &body = request.body;
    // Here at stands on the "?" or "&" before a pair: "/a?x=1&y=2" gives x and then y. For the
    // last pair the length is far too large, and substr stops at the end.
    for (std::size_t at = path.find('?'); at != path.npos; at = path.find('&', at + 1)) {
        const std::string pair = path.substr(at + 1, path.find('&', at + 1) - at - 1);
        // A pair without "=" gets an empty value. Without the min, npos + 1 would wrap round to 0
        // and the name would become its own value.
        fields[pair.substr(0, pair.find('='))] = unescaped(pair.substr(std::min(pair.find('='), pair.size() - 1) + 1));
    }
    const std::string start = "name=\"", middle = "\"\r\n\r\n", end = "\r\n--";
    // A part runs from its name to the next line that begins with "--". One without such an end
    // stops the loop, and a part replaces a query field of the same name.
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

// Whoever asked last, else the last in the list, else null. The pointer leads into server.players,
// so the caller must hold the lock while using it.
json* playerOf(Server& server) {
    if (server.lastPlayer != 0) return server.players.with("id", server.lastPlayer);
    return server.players.all().empty() ? nullptr : &server.players.all().back();
}
}  // namespace

// The members are made in the order of the header, not of this list. It matters: a web server's
// thread runs from its constructor on and uses server_ and failures_, which must exist before it
// and outlive it.
StandIn::StandIn(const Folders& folders, const Zelvan::Settings& released)
    : folders_(folders),
      server_(std::make_unique<Server>(folders.answers, folders.messages, folders.data)),
      certificate_(certificateIn(folders.data)),
      account_([this](const Request& request) { return answerWeb(request); }, certificate_, accountPort),
      downloads_([this](const Request& request) { return answerDownload(request); }, "", released.reportPort),
      gateway_(std::make_unique<Gateway>(*server_, released.gatewayPort)),
      settings_(released) {
    // Addresses and ports are asked of the running servers, since they may differ from the
    // released ones when those are taken.
    settings_.accountApi = settings_.accountWeb = settings_.customerService = account_.address();
    settings_.cdn = downloads_.address() + downloadPath;
    // The game gets the .crt, which holds the certificate alone; certificate_ itself also holds
    // the key.
    settings_.certificates = std::filesystem::absolute(certificate_ + ".crt");
    settings_.gatewayPort = gateway_->port();
    settings_.reportPort = downloads_.port();
    settings_.downloadLog = std::filesystem::absolute(folders.data) / "downloads.log";
}

// Defined here because the header only declares Server and Gateway, and unique_ptr needs the whole
// types to delete them.
StandIn::~StandIn() = default;

void StandIn::set(const std::string& name, const json& value) {
    const std::lock_guard lock(server_->lock);
    const AnswerBook& book = server_->book;
    if (name != "veteran" && !book.newcomer.contains(name) && !book.makers.contains(name))
        throw std::runtime_error("no file remembers " + name);
    json* player = playerOf(*server_);
    // With a player present, a name changes him alone; "veteran" also goes into the preset, for
    // those still to come.
    if (!player || name == "veteran") server_->players.preset[name] = value;
    if (!player) return;
    // Server::work notes a failure under this name, "set veteran" for instance.
    Call call(*server_, "set " + name, {}, *player, false);
    server_->work(call, [&](Call&) {
        call.player[name] = value;
        call.raise(call.name);
    });
}

// Null when there is no player yet, and also when he has no such field.
json StandIn::get(const std::string& name) const {
    const std::lock_guard lock(server_->lock);
    const json* player = playerOf(*server_);
    return player ? player->value(name, json()) : json();
}

void StandIn::push(const std::string& message, const json& fields) {
    const std::lock_guard lock(server_->lock);
    server_->say(server_->lastPlayer, message, fields);
}

void StandIn::cut(bool realmAlone) {
    const std::lock_guard lock(server_->lock);
    gateway_->cut(realmAlone);
}

void StandIn::fail(const std::string& operation, int times) {
    const std::lock_guard lock(server_->lock);
    // Replaces what was left of an earlier number, so 0 ends the failures at once.
    failures_[operation] = times;
}

std::unique_lock<std::mutex> StandIn::holdGateways() {
    return gateway_->hold();
}

// The seed stays, and so do the complaints, the slowed request and the functions given to meddle,
// keepDoor and observe.
void StandIn::forget() {
    const std::lock_guard lock(server_->lock);
    server_->players.forget();
    server_->clock = {};
    server_->dice.clear();
    server_->towns.clear();
    server_->lastPlayer = 0;
    failures_.clear();
}

void StandIn::recallPlayers() {
    const std::lock_guard lock(server_->lock);
    server_->players.recall();
}

void StandIn::meddle(Meddler meddler) {
    const std::lock_guard lock(server_->lock);
    server_->meddler = std::move(meddler);
}

void StandIn::keepDoor(Doorkeeper doorkeeper) {
    const std::lock_guard lock(server_->lock);
    server_->doorkeeper = std::move(doorkeeper);
}

void StandIn::observe(Witness witness) {
    const std::lock_guard lock(server_->lock);
    server_->witness = std::move(witness);
}

void StandIn::slowDown(const std::string& request, double seconds) {
    const std::lock_guard lock(server_->lock);
    server_->slowRequest = request;
    server_->slowness = seconds;
}

void StandIn::mixLuck() {
    const std::lock_guard lock(server_->lock);
    server_->seed = std::random_device()();
    // Dice already in use would go on from the old seed.
    server_->dice.clear();
}

void StandIn::stepClockTo(double secondsSince1970) {
    const std::lock_guard lock(server_->lock);
    // The step of 0 stops the clock, so that no time passes between reading now() and stepping by
    // the difference. The target may also lie in the past, which gives a negative step.
    server_->clock.step(0);
    server_->clock.step(secondsSince1970 - server_->clock.now());
}

void StandIn::save() {
    const std::lock_guard lock(server_->lock);
    server_->players.save();
}

bool StandIn::isIdle() const {
    const std::lock_guard lock(server_->lock);
    return gateway_->isIdle() && account_.isIdle() && downloads_.isIdle();
}

long StandIn::messagesSent() const {
    const std::lock_guard lock(server_->lock);
    return gateway_->messagesSent();
}

std::vector<std::string> StandIn::unanswered() const {
    const std::lock_guard lock(server_->lock);
    return server_->complaints;
}

std::string StandIn::answerWeb(const Request& request) {
    const std::string path = withoutQuery(request.path()), operation = path.substr(path.rfind('/') + 1);
    const json fields = fieldsOf(request);
    const std::string uuid = fields.value("uuid", "");

    const std::lock_guard lock(server_->lock);
    // Counts down only while something is left: after fail("bind_role", 2) two calls get 503 and
    // the third is answered.
    if (int& left = failures_[operation]; left > 0 && left--) return WebServer::page(503, "out of order");
    // Takes the player's place in a request without a uuid, and is dropped with it.
    json nobody = json::object();
    try {
        json& player = uuid.empty() ? nobody : server_->players.withUuid(uuid);
        Call call(*server_, "/" + operation, fields, player, false);
        if (server_->answer(call)) return WebServer::page(200, call.pageGiven());
    } catch (const std::exception& error) {
        // A failure while answering ends in the same 404 as an unknown operation, but leaves a
        // complaint.
        server_->complain(error.what());
    }
    return WebServer::page(404, "no such operation");
}

std::string StandIn::answerDownload(const Request& request) {
    const std::string path = withoutQuery(request.path()), folder = std::string(downloadPath) + "/";
    // Battle reports come to this port too, and whatever is outside the download folder is
    // answered like an account request. answerWeb takes the lock, so it must not be held here.
    if (!path.starts_with(folder)) return answerWeb(request);
    const std::string name = path.substr(folder.size());
    std::ifstream file(folders_.downloads + "/" + name, std::ios::binary);
    if (!Zelvan::staysInFolder(name) || !file) return WebServer::page(404, "no such file");
    const std::string bytes(std::istreambuf_iterator<char>(file), {}), range = "Range: bytes=";

    const std::size_t wanted = request.head.find(range);
    if (wanted == std::string::npos) return WebServer::page(200, bytes);
    // Only the start of the range counts; the answer runs to the end of the file. Of 250 bytes,
    // "bytes=100-" gets 206 with "bytes 100-249/250", while a start of 250 gets 416.
    const std::size_t from = std::strtoull(request.head.c_str() + wanted + range.size(), nullptr, 10);
    if (from >= bytes.size()) return WebServer::page(416, "no such range");
    const std::string size = std::to_string(bytes.size());
    return WebServer::page(
        206, bytes.substr(from),
        "Content-Range: bytes " + std::to_string(from) + "-" + std::to_string(bytes.size() - 1) + "/" + size + "\r\n");
}
