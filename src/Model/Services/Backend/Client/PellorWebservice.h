#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Network/WebExchange.h"
#include "Engine/Scene/Routine.h"
#include "Model/Services/Backend/Client/PellorCredentialManager.h"
#include "Model/Services/Backend/Records/PellorResponse.h"
#include "Model/Services/Backend/Records/StringDictionary.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <utility>

namespace vtl {

namespace Routines {
class RoutineRunner;
}

enum class HttpMethod { GET, POST, PUT, PATCH, DELETE }; // PUT is refused

struct PellorSettingsManager {
    std::string GetAPIUrl() const { return apiBaseUrl + "/api/" + gameId; }

    std::string apiBaseUrl; // empty without a backend: every call fails as if there were no connection
    std::string gameId;
    std::string gameAPIKey;
};

using MakeText = std::function<std::string()>;

struct PellorCall {
    // A field whose text is sent as a blob. Making and packing it are left to the network's thread.
    void AddBlob(const char* name, MakeText makeText);
    void AddBlob(const char* name, std::string text);

    HttpMethod method = HttpMethod::POST;
    std::string endPoint;
    StringDictionaryBuilder fields; // not sent with GET
    engine::WebHeaders headers;
    std::map<std::string, MakeText> blobs;
};

// The one door to the backend. Every call ends in one of its callbacks, on the main thread; a success callback that
// fails is followed by the error callback. Nothing is tried again and nothing is logged.
class PellorWebservice {
public:
    static constexpr std::size_t MaxAnswerSize = 16 << 20;

    PellorWebservice(const PellorSettingsManager& settings, const PellorCredentialManager& credentials,
                     Routines::RoutineRunner& runner, std::int32_t timeoutSeconds)
        : _settings(settings),
          _credentials(credentials),
          _runner(runner),
          _timeoutSeconds(timeoutSeconds) {}

    // The server doesn't take this session's token, though it hasn't expired. Raised before the call's own error.
    engine::Event<const std::string&> SessionRefusedEvent;

    void SetWebRequestTimeoutSeconds(std::int32_t seconds) { _timeoutSeconds = seconds; }

    // With the session's token. Fails at once while there is none.
    template <class T>
    void MakeAuthenticatedAPICall(PellorCall call, const OnPellorAnswer<T>& onSuccess, const OnPellorError& onError) {
        StartWithToken(std::move(call), CreateReceiver(onSuccess, onError));
    }
    // With the game's key.
    template <class T>
    void MakeUnauthenticatedAPICall(PellorCall call, const OnPellorAnswer<T>& onSuccess, const OnPellorError& onError) {
        StartWithKey(std::move(call), CreateReceiver(onSuccess, onError));
    }
    // The usual authenticated call.
    template <class T>
    void Post(std::string endPoint, const StringDictionaryBuilder& fields, const OnPellorAnswer<T>& onSuccess,
              const OnPellorError& onError) {
        MakeAuthenticatedAPICall({HttpMethod::POST, std::move(endPoint), fields}, onSuccess, onError);
    }

private:
    struct Receiver {
        bool TryDeliver(const engine::WebAnswer& answer) const; // false for one that reads as nothing
        bool TryDeliverRecord(const engine::WebAnswer& answer) const;
        PellorErrorResponse DescribeStatus(const engine::WebAnswer& answer) const;
        std::string Quote(std::string_view text) const;

        std::function<void(const engine::Value&)> onRecord;
        OnPellorError onError;
        bool isSecret; // and so must stay out of all error texts
    };

    template <class T>
    static Receiver CreateReceiver(const OnPellorAnswer<T>& onSuccess, const OnPellorError& onError) {
        // Whatever says more than that all is well names players, or opens an account. A refusal may quote the
        // question.
        constexpr bool isSecret = !std::same_as<T, PellorBaseAPIResponse>;
        return {[onSuccess](const engine::Value& json) { onSuccess(FromJson<T>(json)); }, onError, isSecret};
    }

    void StartWithToken(PellorCall call, Receiver receiver);
    void StartWithKey(PellorCall call, Receiver receiver);
    engine::WebQuestion CreateQuestion(PellorCall call) const;
    engine::Routine MakeWebCall(PellorCall call, Receiver receiver) const;

    const PellorSettingsManager& _settings;
    const PellorCredentialManager& _credentials;
    Routines::RoutineRunner& _runner;
    std::int32_t _timeoutSeconds;
};

// A family of calls.
class PellorAPI {
public:
    explicit PellorAPI(PellorWebservice& webservice) : _web(webservice) {}

protected:
    PellorWebservice& _web;
};

// One that tells the backend the version of the game.
class VersionedPellorAPI : public PellorAPI {
public:
    VersionedPellorAPI(PellorWebservice& webservice, std::string gameVersion)
        : PellorAPI(webservice),
          _gameVersion(std::move(gameVersion)) {}

protected:
    std::string _gameVersion;
};

} // namespace vtl
