/*
 * Takes requests below the backend's root, finds the first route that fits, and runs its handler
 * in a database transaction. Handle opens the database when needed, and Serve authorizes the
 * caller before the handler sees the call. Handlers read their fields through Call and give up by
 * throwing a Refusal, which Serve turns into an answer after undoing the changes.
 */
#include "server/Backend/Backend.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "server/Backend/Rivals.h"
#include "server/Backend/Schema.h"

#include <algorithm>

namespace vtl::server {

namespace {

constexpr std::string_view BackendRoot = "/backend/api/vtl6/";
constexpr std::string_view Bearer = "Bearer ";
constexpr int MostRows = 1000;
constexpr auto JsonType = "application/json";

// A star stands for any part between two slashes.
bool Matches(std::string_view pattern, std::string_view route) {
    return std::ranges::equal(engine::Split(pattern, '/'), engine::Split(route, '/'),
                              [](const auto& wanted, const auto& given) { return wanted == "*" || wanted == given; });
}

std::string GetHeader(const Request& request, const std::string& name) {
    const auto found = request.headers.find(name);
    return found == request.headers.end() ? "" : found->second;
}

template <class T>
T RequireField(std::optional<T> value, const std::string& field) {
    return Require(std::move(value), Code::BadRequest, ("The field '" + field + "' is missing or wrong.").c_str());
}

// Tells apart what is absent and what is broken: blank text or null gives an empty T, while text
// that can't be parsed gives nullopt, which RequireField refuses.
template <class T>
std::optional<T> ReadJsonField(const std::string& text) {
    try {
        return text.empty() || text == "null" ? T() : FromJsonText<T>(text);
    } catch (const engine::Error&) {
        return std::nullopt;
    }
}

} // namespace

void Require(bool condition, Code code, const char* message) {
    if (!condition) {
        throw Refusal(code, message);
    }
}

// Asks for the field's presence, not its content, so a field that is present but blank is
// accepted.
std::string Call::Text(const std::string& field) const {
    return RequireField(request.fields.contains(field) ? std::optional(OptionalText(field)) : std::nullopt, field);
}

std::int32_t Call::Int(const std::string& field) const {
    return RequireField(engine::ParseInt32(OptionalText(field)), field);
}

std::int64_t Call::Long(const std::string& field) const {
    return RequireField(engine::ParseInt64(OptionalText(field)), field);
}

// Brings numbers out of range to the nearest bound instead of refusing them: 5000 becomes 1000,
// and -3 becomes 0.
std::int32_t Call::Amount(const std::string& field) const {
    return std::clamp(Int(field), 0, MostRows);
}

bool Call::Flag(const std::string& field) const {
    return engine::EqualsIgnoringCaseAscii(OptionalText(field), "true");
}

StringList Call::List(const std::string& field) const {
    return RequireField(ReadJsonField<StringList>(OptionalText(field)), field);
}

StringDictionary Call::Map(const std::string& field) const {
    return RequireField(ReadJsonField<StringDictionary>(OptionalText(field)), field);
}

// Routes are tried in the order in which they are added here, so a pattern with a star would hide
// a later one that fits the same route.
Backend::Backend(const StandInServer& server) : _server(server) {
    AddAccountCalls(*this);
    AddCloudSaveCalls(*this);
    AddLeaderboardCalls(*this);
    AddProfileCalls(*this);
}

Answer Backend::Handle(const Request& request, std::string_view endPoint) {
    for (const Route& route : _routes) {
        if (Matches(route.pattern, request.method + " " + std::string(endPoint))) {
            return Serve(route, {_server, request, Open()});
        }
    }
    return {"There is no such call.", 404};
}

// The member is set only after the commit. If the schema or the rivals fail, it stays empty and
// the next call starts again from the beginning.
Database& Backend::Open() {
    if (!_database) {
        Database database(_server.GetDataFolder() + "/backend.sqlite");
        database.RunScript("BEGIN IMMEDIATE");
        database.RunScript(Schema);
        AddRivals(database, _server);
        database.RunScript("COMMIT");
        _database = std::move(database);
    }
    return *_database;
}

Answer Backend::Serve(const Route& route, Call call) const {
    // Takes the write lock at once, so no other connection can write between a handler's check and
    // the change that relies on it.
    call.db.RunScript("BEGIN IMMEDIATE");
    try {
        Authorize(call, route.access);
        Answer answer{route.respond(call), 200, JsonType};
        call.db.RunScript("COMMIT");
        return answer;
    } catch (const Refusal& refusal) {
        call.db.RunScript("ROLLBACK");
        // A malformed request gets plain text and 400. Any other refusal gets 418 with a record,
        // from which the code can be read.
        return refusal.code == Code::BadRequest
                   ? Answer{refusal.what(), 400}
                   : Answer{ToJson(PellorErrorResponse{refusal.code, refusal.what()}), 418, JsonType};
    } catch (...) {
        call.db.RunScript("ROLLBACK");
        throw;
    }
}

void Backend::Authorize(Call& call, Access access) const {
    if (access == Access::GameKey) {
        Require(GetHeader(call.request, "authapikey") == GetBackendKey(_server.GetContent()), Code::Unauthorized,
                "This is not the game's key.");
        return;
    }
    const std::string header = GetHeader(call.request, "authorization");
    Require(header.starts_with(Bearer), Code::Unauthorized, "Sign in first.");
    // The table holds digests of tokens, so the given token is hashed before the search. A session
    // that expires at second 1000 is already refused at second 1000.
    const Row session =
        Require(call.db.First("SELECT account, signed_in FROM sessions WHERE token_digest = ? AND expires > ?",
                              engine::Sha256(header.substr(Bearer.size())), call.Now()),
                Code::Unauthorized, "The session is unknown or has expired.");
    call.user = session.Text(0);
    call.signedIn = session.Text(1);
}

std::string Backend::Respond(void (*handler)(const Call&), const Call& call) {
    handler(call);
    return ToJson(PellorBaseAPIResponse{.responseCode = Code::OK});
}

void AddBackendEndpoints(StandInServer& server) {
    // Copies of the lambda share one Backend, and with it the routes and the open database. The
    // Backend refers to the server, which must outlive it.
    server.On(std::string(BackendRoot), [backend = std::make_shared<Backend>(server)](const Request& request) {
        return backend->Handle(request, std::string_view(request.path).substr(BackendRoot.size()));
    });
}

} // namespace vtl::server
