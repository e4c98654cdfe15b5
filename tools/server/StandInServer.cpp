/*
 * Runs a local HTTP server whose answers come from registered handlers and whose faults can be set
 * at will. Listener receives a request, turns it into a Request and passes it to Handle, which
 * picks fault and handler by the path; Listener then sends the answer, spoilt or delayed as the
 * fault demands. Files come from the content folder unless SetFile has laid others over them. One
 * mutex guards handlers, faults, files and remembered requests, and handlers run while it is held.
 */
#include "server/StandInServer.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/chrono.h>
#include <httplib.h>
#include <zlib.h>

#include <algorithm>
#include <condition_variable>
#include <filesystem>
#include <fstream>
#include <set>
#include <thread>

namespace vtl::server {
namespace {

constexpr int LateSeconds = 20, SilentSeconds = 3600;
constexpr std::size_t LargestRequest = 16 << 20;

// Searches from the back, so a later rule overrides an earlier one even if its prefix is shorter.
// The pointer leads into the vector and is good only until that changes.
template <class T>
const T* FindLatest(const std::vector<std::pair<std::string, T>>& rules, const std::string& path) {
    const auto found =
        std::find_if(rules.rbegin(), rules.rend(), [&](const auto& rule) { return path.starts_with(rule.first); });
    return found == rules.rend() ? nullptr : &found->second;
}

Request ToRequest(const httplib::Request& http) {
    Request request{.method = http.method, .path = http.path, .body = http.body};
    request.fields.insert(http.params.begin(), http.params.end());
    for (const auto& [name, value] : http.headers) {
        request.headers.emplace(engine::ToLowerAscii(name), value);
    }
    // A header can set the time of a single request, which then governs both the handlers and the
    // Date header. Otherwise the clock counts.
    const auto stepped = engine::ParseInt64(http.get_header_value("X-Stepped-Now"));
    request.now = engine::DateTime::FromUnixSeconds(double(stepped.value_or(std::time(nullptr))));
    return request;
}

// By itself the library takes no form beyond 8 KB, and a city is larger.
httplib::Request WithBody(httplib::Request http, const httplib::ContentReader& read) {
    // The body of a multipart form is not read here, so its handler sees the request without it.
    if (http.is_multipart_form_data()) {
        return http;
    }
    // Returning false stops the reading once the body exceeds the limit, and no fields are taken
    // from a body that was cut short.
    const bool isWhole = read([&http](const char* bytes, std::size_t size) {
        return http.body.append(bytes, size).size() <= LargestRequest;
    });
    if (isWhole && http.get_header_value("Content-Type").starts_with("application/x-www-form-urlencoded")) {
        httplib::detail::parse_query_text(http.body, http.params);
    }
    return http;
}

std::string Garble(std::string text) {
    // Every fifth byte from the first on is changed, and the length stays. XOR with a value other
    // than zero can't leave a byte as it was.
    for (std::size_t i = 0; i < text.size(); i += 5) {
        text[i] = char(text[i] ^ 0x55);
    }
    return text;
}

} // namespace

// Owns the HTTP library's server and the thread it listens on. The port is bound in the
// constructor, so the address is known before Start, and the destructor ends any delay before it
// joins the thread.
class StandInServer::Listener {
public:
    explicit Listener(StandInServer& server) : _server(server) {
        const auto serve = [this](const httplib::Request& request, httplib::Response& response) {
            Serve(request, response);
        };
        const auto servePost = [this](const httplib::Request& head, httplib::Response& response,
                                      const httplib::ContentReader& read) { Serve(WithBody(head, read), response); };
        _http.Get(".*", serve).Post(".*", servePost).Patch(".*", serve).Delete(".*", serve);
        _http.set_payload_max_length(LargestRequest);
        _http.set_keep_alive_max_count(1); // an open connection would hold up the end
        _http.set_tcp_nodelay(true);
        port = _http.bind_to_any_port("127.0.0.1");
        if (port < 0) {
            throw engine::Error("Failed to start the stand-in server: there is no free port.");
        }
    }

    ~Listener() {
        {
            // The flag is set under the lock and the waiting delays are woken before the stop.
            // Otherwise a silent answer could hold up the join for as long as an hour. Without
            // Start there is no thread to join.
            const std::scoped_lock lock(_endMutex);
            _isEnding = true;
        }
        _ending.notify_all();
        if (_thread.joinable()) {
            _http.stop();
            _thread.join();
        }
    }

    void Start() {
        _thread = std::thread([this] { _http.listen_after_bind(); });
        // Waits until the server runs, so that it can be reached as soon as Start returns and a
        // stop that follows finds it running.
        while (!_http.is_running()) {
            std::this_thread::yield();
        }
    }

    int port;

private:
    void Serve(const httplib::Request& http, httplib::Response& response) {
        const Request request = ToRequest(http);
        // Handle has released the server's lock when it returns, so the delay below doesn't hold
        // up other requests.
        const auto [answer, fault] = _server.Handle(request);
        const auto date =
            fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", fmt::gmtime(std::time_t(request.now.GetUnixSeconds())));
        response.set_header("Date", fault == Fault::Garbled ? "yesterday" : date);
        if (fault == Fault::Dead) {
            response.status = 502;
            // Promises one byte and then fails to provide it, which breaks the connection before
            // the answer is complete.
            response.set_content_provider(1, "text/plain", [](auto&&...) { return false; });
            return;
        }
        if (fault == Fault::Late || fault == Fault::Silent) {
            Delay(http, response, fault == Fault::Late ? LateSeconds : SilentSeconds);
        }
        response.status = answer.status;
        response.set_content(fault == Fault::Garbled ? Garble(answer.body) : answer.body, answer.contentType);
    }

    // A game whose time is stepped holds the answer back by itself.
    void Delay(const httplib::Request& request, httplib::Response& response, int seconds) {
        if (request.has_header("X-Stepped-Now")) {
            response.set_header("X-Stepped-Delay", std::to_string(seconds));
        } else {
            // The wait gives up the lock, so several answers can be delayed at once. The
            // destructor's flag cuts it short.
            std::unique_lock lock(_endMutex);
            _ending.wait_for(lock, std::chrono::seconds(seconds), [this] { return _isEnding; });
        }
    }

    StandInServer& _server;
    httplib::Server _http;
    std::thread _thread;
    std::mutex _endMutex;
    std::condition_variable _ending;
    // Guarded by _endMutex.
    bool _isEnding = false;
};

// A field that is absent reads like one that is empty, so handlers can't tell them apart.
std::string Request::GetField(const std::string& name) const {
    const auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

// The listener binds its port but serves nothing before Start, so the endpoints added here are in
// place when the first request comes.
StandInServer::StandInServer(std::string contentFolder, std::string dataFolder)
    : _content(std::move(contentFolder)),
      _dataFolder(std::move(dataFolder)),
      _listener(std::make_unique<Listener>(*this)) {
    AddAllEndpoints(*this);
}

// Defined here because the unique_ptr needs the complete Listener to delete it.
StandInServer::~StandInServer() = default;

void StandInServer::Start() {
    _listener->Start();
}

std::string StandInServer::GetUrl() const {
    return fmt::format("http://127.0.0.1:{}", _listener->port);
}

std::pair<Answer, Fault> StandInServer::Handle(const Request& request) {
    // Handlers call Read, List and others that lock the same mutex again, so it has to be a
    // recursive one. Holding it also makes handlers run one at a time.
    const std::scoped_lock lock(_mutex);
    if (_remembersRequests) {
        _requests.push_back(request);
    }
    const Fault* rule = request.path.starts_with("/control/") ? nullptr : FindLatest(_faults, request.path);
    const Fault fault = rule ? *rule : Fault::None;
    // These two skip the handler, so the request changes nothing. With the other faults the
    // handler does its work and only the answer suffers.
    if (fault == Fault::Dead || fault == Fault::Refusing) {
        return {{"Try again later.", 503}, fault};
    }
    try {
        const Handler* handler = FindLatest(_handlers, request.path);
        return {handler ? (*handler)(request) : Answer{"There is no such page.", 404}, fault};
    } catch (const std::exception& error) {
        return {{engine::Describe(error), 500}, fault};
    }
}

void StandInServer::On(std::string path, Handler handler) {
    const std::scoped_lock lock(_mutex);
    _handlers.emplace_back(std::move(path), std::move(handler));
}

// Rules pile up and the latest that matches counts. So Fault::None for "/liveops" lifts a fault
// set earlier for "/liveops" or for a longer path below it.
void StandInServer::SetFault(std::string path, Fault fault) {
    const std::scoped_lock lock(_mutex);
    _faults.emplace_back(std::move(path), fault);
}

void StandInServer::SetAnswer(std::string path, std::string body) {
    On(std::move(path), [body = std::move(body)](const Request&) { return Answer{body}; });
}

// Takes no lock of its own; calls from handlers are kept apart by the one that Handle holds.
Answer StandInServer::Collect(const std::string& file, const std::string& bytes) const {
    constexpr std::uintmax_t MaxBytes = 16 << 20;
    const std::filesystem::path folder = _dataFolder, path = folder / file;
    std::filesystem::create_directories(folder);
    // The size is checked before the new bytes are added, so a file can pass 16 MB by one piece.
    // The rename replaces the former "before-" file, so at most two remain for each name.
    if (std::filesystem::exists(path) && std::filesystem::file_size(path) > MaxBytes) {
        std::filesystem::rename(path, folder / ("before-" + file));
    }
    std::ofstream collected(path, std::ios::binary | std::ios::app);
    // The flush makes a failed write show in the stream's state, which decides the answer.
    return collected << bytes << std::flush ? Answer{"ok"} : Answer{"That can't be kept.", 500};
}

void StandInServer::SetFile(const std::string& file, std::string bytes) {
    const std::scoped_lock lock(_mutex);
    _files[file] = std::move(bytes);
    // The checksum of the former bytes would otherwise still be handed out by GetCrc.
    _crcs.erase(file);
}

std::string StandInServer::Read(const std::string& file) const {
    const std::scoped_lock lock(_mutex);
    const auto found = _files.find(file);
    return found == _files.end() ? _content.Read(file) : found->second;
}

// Computed at the first call and kept until SetFile replaces the file. Read locks again while the
// lock is held here.
std::uint32_t StandInServer::GetCrc(const std::string& file) const {
    const std::scoped_lock lock(_mutex);
    if (!_crcs.contains(file)) {
        const std::string bytes = Read(file);
        _crcs[file] = std::uint32_t(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
    }
    return _crcs.at(file);
}

std::vector<std::string> StandInServer::List(const std::string& folder) const {
    const std::scoped_lock lock(_mutex);
    const auto delivered = _content.List(folder);
    // The set drops names that are in both sources and sorts the rest, so callers get a steady
    // order.
    std::set<std::string> names(delivered.begin(), delivered.end());
    for (const auto& [name, bytes] : _files) {
        // The slash keeps a folder such as "cities2" out of the list of "cities".
        if (name.starts_with(folder + "/")) {
            names.insert(name);
        }
    }
    return {names.begin(), names.end()};
}

std::vector<Request> StandInServer::TakeRequests(const std::string& path) {
    const std::scoped_lock lock(_mutex);
    // Moves the matching requests to the end and returns that part. The partition is stable, so
    // those taken and those left keep the order in which they came.
    const auto taken = std::ranges::stable_partition(
        _requests, [&](const Request& request) { return !request.path.starts_with(path); });
    std::vector<Request> requests(taken.begin(), taken.end());
    _requests.erase(taken.begin(), taken.end());
    return requests;
}

} // namespace vtl::server
