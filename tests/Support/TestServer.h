#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <thread>

// Real servers on this machine, for tests of what speaks with them. Their handlers run on other threads.
namespace tests {

struct ServedRequest {
    std::string method;
    std::string path;
    std::multimap<std::string, std::string> headers;
    std::string body;
};

struct ServedAnswer {
    int status = 200;
    std::string body;
    std::multimap<std::string, std::string> headers;
};

// Speaks proper HTTP, or HTTPS with a certificate that nobody vouches for.
class TestServer {
public:
    using Handler = std::function<ServedAnswer(const ServedRequest&)>;
    enum class Security { None, SelfSigned };

    explicit TestServer(Handler handler, Security security = Security::None);
    ~TestServer();

    std::string GetUrl(const std::string& path = "/") const;

private:
    struct Server;
    std::unique_ptr<Server> _server;
};

// Says whatever it likes: the handler gets the socket of one connection after the other with the beginning of what was
// asked. The socket is closed when it returns.
class RawServer {
public:
    using Handler = std::function<void(int socket, const std::string& request)>;

    explicit RawServer(Handler handler);
    ~RawServer();

    std::string GetUrl(const std::string& path = "/") const;

private:
    int _listener;
    std::uint16_t _port = 0;
    std::thread _thread;
};

} // namespace tests
