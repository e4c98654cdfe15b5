#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Platform/Content.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace vtl::server {

struct Request {
    std::string GetField(const std::string& name) const; // of the form or the query; empty if there is none

    std::string method;
    std::string path;
    std::map<std::string, std::string> fields;
    std::map<std::string, std::string> headers; // by their names in lower case
    std::string body;
    engine::DateTime now; // a game whose time is stepped tells its own
};

struct Answer {
    std::string body;
    int status = 200;
    std::string contentType = "text/plain; charset=utf-8";
};

// Late: after 20 seconds. Silent: after an hour. Dead: the connection breaks off. Refusing: status 503. Garbled: with
// damaged bytes.
ENUM(Fault, None, Late, Silent, Dead, Refusing, Garbled)

// Answers on this machine as the maker's servers would, each below its name: /game, /liveops and so on. Handlers run on
// its own threads, one at a time.
class StandInServer {
public:
    using Handler = std::function<Answer(const Request&)>;

    // Takes a free port at once; questions wait until it is started.
    StandInServer(std::string contentFolder, std::string dataFolder);
    ~StandInServer();
    void Start();
    std::string GetUrl() const;

    // For all paths that begin so. Of several the latest counts.
    void On(std::string path, Handler handler);
    void SetFault(std::string path, Fault fault);

    // For handlers. Files are named as in the game's content.
    std::string Read(const std::string& file) const;     // an error if there is none
    std::uint32_t GetCrc(const std::string& file) const; // which is read only the first time
    std::vector<std::string> List(const std::string& folder) const;
    const engine::Content& GetContent() const { return _content; }
    const std::string& GetDataFolder() const { return _dataFolder; } // for what it keeps; may not be there yet
    // Appends to a file there. One that has grown large is put aside, in the place of the one before.
    Answer Collect(const std::string& file, const std::string& bytes) const;

    // For tests.
    void SetFile(const std::string& file, std::string bytes); // in the place of the content's
    void SetAnswer(std::string path, std::string body);
    void RememberRequests() { _remembersRequests = true; }      // all that come from now on
    std::vector<Request> TakeRequests(const std::string& path); // since the last time

private:
    class Listener;

    std::pair<Answer, Fault> Handle(const Request& request);

    engine::Content _content;
    std::string _dataFolder;
    mutable std::recursive_mutex _mutex;
    std::vector<std::pair<std::string, Handler>> _handlers;
    std::vector<std::pair<std::string, Fault>> _faults;
    std::map<std::string, std::string> _files;
    mutable std::map<std::string, std::uint32_t> _crcs;
    std::vector<Request> _requests;
    bool _remembersRequests = false;
    std::unique_ptr<Listener> _listener;
};

void AddAllEndpoints(StandInServer& server);

} // namespace vtl::server
