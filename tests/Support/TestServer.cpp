/*
 * Runs real servers on the loopback address, so network code can be tested through sockets.
 * TestServer speaks HTTP or HTTPS and turns each request into a call of the handler; RawServer
 * hands over the bare connection with the first bytes received, and the handler writes the answer
 * itself. Both know their port when the constructor returns, so GetUrl works at once. Handlers run
 * on other threads than the test, so data they share with it needs synchronization. The
 * destructors stop the server and join its thread.
 */
#include "Support/TestServer.h"

#include <fmt/format.h>
#include <httplib.h>
#include <openssl/evp.h>
#include <openssl/x509.h>

#include <arpa/inet.h>
#include <netinet/in.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

namespace tests {
namespace {

// Subject and issuer are the same and the certificate is signed with its own key, so a client that
// checks certificates refuses it unless told to accept it.
std::unique_ptr<httplib::Server> MakeSelfSignedServer() {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), &EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), &X509_free);
    // Valid for an hour on either side of now, by the real clock and not the test's.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    auto* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    X509_set_issuer_name(certificate.get(), name);
    X509_sign(certificate.get(), key.get(), EVP_sha256());
    // OpenSSL counts references, so the server keeps the key and the certificate after the
    // pointers here let go.
    return std::make_unique<httplib::SSLServer>(certificate.get(), key.get());
}

} // namespace

struct TestServer::Server {
    std::unique_ptr<httplib::Server> http;
    std::string address;
    std::thread thread;
};

TestServer::TestServer(Handler handler, Security security) : _server(std::make_unique<Server>()) {
    const bool isSecure = security == Security::SelfSigned;
    _server->http = isSecure ? MakeSelfSignedServer() : std::make_unique<httplib::Server>();
    const auto answer = [handler](const httplib::Request& request, httplib::Response& response) {
        const auto given =
            handler({request.method, request.path, {request.headers.begin(), request.headers.end()}, request.body});
        response.status = given.status;
        response.headers.insert(given.headers.begin(), given.headers.end());
        response.set_content(given.body, "text/plain");
    };
    _server->http->Get(".*", answer).Post(".*", answer).Patch(".*", answer).Delete(".*", answer);
    _server->http->set_keep_alive_max_count(1); // or its end waits for connections that nobody uses
    // Bound before the thread starts, because the address needs the port.
    const int port = _server->http->bind_to_any_port("127.0.0.1");
    _server->address = fmt::format("{}://localhost:{}", isSecure ? "https" : "http", port);
    _server->thread = std::thread([server = _server->http.get()] { server->listen_after_bind(); });
}

TestServer::~TestServer() {
    // Stopping has no effect before the server runs, so without this wait a very short test could
    // leave the thread listening and the join would never end.
    while (!_server->http->is_running()) {
        std::this_thread::yield();
    }
    _server->http->stop();
    _server->thread.join();
}

std::string TestServer::GetUrl(const std::string& path) const {
    return _server->address + path;
}

RawServer::RawServer(Handler handler) : _listener(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    // Stops at the first step that fails. The port was left at zero, so the system picks a free
    // one, and getsockname writes it into address.
    if (_listener < 0 || bind(_listener, generic, size) || listen(_listener, 8) ||
        getsockname(_listener, generic, &size)) {
        throw std::runtime_error("No port for the test server.");
    }
    _port = ntohs(address.sin_port);
    _thread = std::thread([listener = _listener, handler] {
        // Serves one connection after another and closes each when its handler returns. The loop
        // ends when accept fails, which the destructor brings about.
        for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0; close(connection)) {
            char request[4096];
            // A single read of at most 4096 bytes: the handler gets what has arrived by then, and
            // isn't called if the client closed without sending.
            if (const auto length = recv(connection, request, sizeof request, 0); length > 0) {
                handler(connection, std::string(request, std::size_t(length)));
            }
        }
    });
}

RawServer::~RawServer() {
    // On Linux this wakes the waiting accept with an error. The descriptor is closed only after
    // the join, so the thread can't meet its number in use for something else.
    shutdown(_listener, SHUT_RDWR);
    _thread.join();
    close(_listener);
}

std::string RawServer::GetUrl(const std::string& path) const {
    return fmt::format("http://127.0.0.1:{}{}", _port, path);
}

} // namespace tests
