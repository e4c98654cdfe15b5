#pragma once

#include "Model/Services/Backend/Records/PellorResponse.h"
#include "Model/Services/Backend/Records/StringDictionary.h"
#include "server/Backend/Database.h"
#include "server/StandInServer.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

namespace vtl::server {

using Code = PellorAPIResponseCode;

// Ends a call with an error record, and undoes what it has changed.
struct Refusal : std::runtime_error {
    Refusal(Code newCode, const std::string& message) : std::runtime_error(message), code(newCode) {}

    Code code;
};

void Require(bool condition, Code code, const char* message);

template <class T>
T Require(std::optional<T> value, Code code, const char* message) {
    if (!value) {
        throw Refusal(code, message);
    }
    return std::move(*value);
}

// One question to the backend. A field that is missing or can't be read makes it a bad request.
struct Call {
    std::string Text(const std::string& field) const;
    std::string OptionalText(const std::string& field) const { return request.GetField(field); }
    std::int32_t Int(const std::string& field) const;
    std::int64_t Long(const std::string& field) const;
    std::int32_t Amount(const std::string& field) const; // of rows, within reason
    bool Flag(const std::string& field) const;           // false if it is missing
    StringList List(const std::string& field) const;     // empty if it is missing, like a map
    StringDictionary Map(const std::string& field) const;
    std::int64_t Now() const { return std::int64_t(request.now.GetUnixSeconds()); }

    const StandInServer& server;
    const Request& request;
    Database& db;
    std::string user;     // the account that the caller acts for; empty with the game's key alone
    std::string signedIn; // the caller's own, which is another after a link
};

enum class Access { GameKey, Player };

// Accounts and all that hangs on them, in backend.sqlite of the server's folder. Each call is one transaction.
class Backend {
public:
    explicit Backend(const StandInServer& server);

    // The route is a method and a path below the game's, such as "POST cloudsaving/*/getCloudSave". The handler returns
    // the record of the answer, whose code is OK unless it sets another, or nothing.
    template <class Response>
    void On(std::string route, Response (*handler)(const Call&), Access access = Access::Player) {
        _routes.push_back({std::move(route), access, [handler](const Call& call) { return Respond(handler, call); }});
    }

    Answer Handle(const Request& request, std::string_view endPoint);

private:
    struct Route {
        std::string pattern;
        Access access;
        std::function<std::string(const Call&)> respond;
    };

    static std::string Respond(void (*handler)(const Call&), const Call& call);
    template <class Response>
    static std::string Respond(Response (*handler)(const Call&), const Call& call) {
        Response response = handler(call);
        if (response.responseCode == Code::Unknown) {
            response.responseCode = Code::OK;
        }
        return ToJson(response);
    }

    Database& Open();
    Answer Serve(const Route& route, Call call) const;
    void Authorize(Call& call, Access access) const;

    const StandInServer& _server;
    std::vector<Route> _routes;
    std::optional<Database> _database; // opened by the first call, in the process that serves
};

// Each stands in the file of its name.
void AddAccountCalls(Backend& backend);
void AddCloudSaveCalls(Backend& backend);
void AddLeaderboardCalls(Backend& backend);
void AddProfileCalls(Backend& backend);

} // namespace vtl::server
