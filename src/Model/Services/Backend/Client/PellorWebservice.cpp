/*
 * Carries a call from its fields to one of its callbacks. A start method adds the token or key as
 * a header and starts a routine, which turns the call into a web question, waits for the answer
 * and gives it to the receiver. The receiver sorts answers by result and status into records and
 * errors. The settings and credentials are references and must outlive the service.
 */
#include "Model/Services/Backend/Client/PellorWebservice.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/Package/RoutineRunner.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Model/Services/Backend/SaveBlob.h"

#include <fmt/format.h>

#include <algorithm>
#include <memory>

namespace vtl {

namespace {

// Statuses 200 and 418 both bring JSON: the first the record asked for, the second an error record
// with a code and message. Other statuses are described from their status and texts.
constexpr int RecordStatus = 200;
constexpr int BadRequestStatus = 400;
constexpr int ErrorRecordStatus = 418;

engine::WebMethod ToWebMethod(HttpMethod method) {
    switch (method) {
    case HttpMethod::GET:
        return engine::WebMethod::Get;
    case HttpMethod::POST:
        return engine::WebMethod::Post;
    case HttpMethod::PATCH:
        return engine::WebMethod::Patch;
    case HttpMethod::DELETE:
        return engine::WebMethod::Delete;
    default:
        throw engine::Error("Unsupported HTTP method");
    }
}

// Goes by the fields, so a blob is sent only where a field has its name, and then replaces that
// field's text. The blob's text is made here, at encoding time.
std::string EncodeForm(const StringDictionary& fields, const std::map<std::string, MakeText>& blobs) {
    engine::WebForm form;
    for (const auto& [name, text] : fields) {
        const auto blob = blobs.find(name);
        form.AddField(name, blob != blobs.end() ? PackBlob(blob->second()) : text);
    }
    return form.Encode();
}

// Also used for an answer that reads as nothing, so the status may be a good one, as in "RC-200:
// The request to the backend timed out."
PellorErrorResponse DescribeTimeOut(std::int64_t status) {
    return {PellorAPIResponseCode::TimedOut, fmt::format("RC-{}: The request to the backend timed out.", status)};
}

} // namespace

void PellorCall::AddBlob(const char* name, MakeText makeText) {
    fields.Set(name, ""); // keeps its place
    blobs[name] = std::move(makeText);
}

void PellorCall::AddBlob(const char* name, std::string text) {
    // Returns a copy and keeps its own text, so the body can be made more than once.
    AddBlob(name, [text = std::move(text)] { return text; });
}

void PellorWebservice::StartWithToken(PellorCall call, Receiver receiver) {
    // Without a valid token no request is made, and onError runs before this method returns.
    if (const auto& token = _credentials.authenticationToken; token && token->IsValid()) {
        call.headers.emplace_back("Authorization", "Bearer " + token->token);
        // Wraps the caller's onError to notice a refused session. The token is copied because the
        // stored one may have been replaced by the time the answer comes; listeners learn which
        // token was refused. The wrapper uses this object, so the service must outlive its calls.
        receiver.onError = [this, token = token->token, onError = receiver.onError](const PellorErrorResponse& error) {
            if (error.errorCode == PellorAPIResponseCode::Unauthorized) {
                engine::RaiseGuarded("PellorWebservice", SessionRefusedEvent, token);
            }
            onError(error);
        };
        _runner.StartRoutine(MakeWebCall(std::move(call), std::move(receiver)));
    } else {
        receiver.onError({PellorAPIResponseCode::Unauthorized,
                          "Client has determined you are not authorized to perform this action."});
    }
}

void PellorWebservice::StartWithKey(PellorCall call, Receiver receiver) {
    // A key header set by the caller is kept and not doubled. The name is compared with exact
    // case.
    if (std::ranges::none_of(call.headers, [](const auto& header) { return header.first == "AuthAPIKey"; })) {
        call.headers.emplace_back("AuthAPIKey", _settings.gameAPIKey);
    }
    _runner.StartRoutine(MakeWebCall(std::move(call), std::move(receiver)));
}

engine::WebQuestion PellorWebservice::CreateQuestion(PellorCall call) const {
    // Error statuses must come through as successful exchanges, since TryDeliver reads the body of
    // a 418 and describes the others itself.
    engine::WebQuestion question{.method = ToWebMethod(call.method),
                                 .url = _settings.GetAPIUrl() + "/" + call.endPoint,
                                 .headers = std::move(call.headers),
                                 .timeout = double(_timeoutSeconds),
                                 .maxBytes = MaxAnswerSize,
                                 .isErrorStatusAFailure = false};
    if (call.method != HttpMethod::GET) {
        // Shared, since a question is copied on its way and a city has megabytes.
        auto blobs = std::make_shared<const decltype(call.blobs)>(std::move(call.blobs));
        // The plain fields are fixed now, but the blobs are made and packed only when the body is
        // asked for.
        question.makeBody = [fields = call.fields.Build(), blobs] { return EncodeForm(fields, *blobs); };
    }
    return question;
}

// Takes its arguments by value, because the routine goes on after its caller has returned.
engine::Routine PellorWebservice::MakeWebCall(PellorCall call, Receiver receiver) const {
    engine::WebRequest request(CreateQuestion(std::move(call)));
    // Uses the timeout in force now; a later SetWebRequestTimeoutSeconds affects only calls that
    // start after it.
    engine::RealSeconds patience(_timeoutSeconds);
    if (_settings.apiBaseUrl.empty()) {
        // Lets a frame pass so that onError doesn't run while the caller is still inside the
        // method that started the call.
        co_yield engine::NextFrame();
        receiver.TryDeliver({.result = engine::WebRequestResult::ConnectionError});
        co_return;
    }
    co_yield request;
    if (!receiver.TryDeliver(request.GetAnswer())) {
        // It is as good as none, and whoever waits for one must not do so for ever.
        co_yield patience;
        receiver.onError(DescribeTimeOut(request.GetStatus()));
    }
}

// The result is checked before the status, as a failed exchange has no answer to read. True means
// that a callback has been called; false comes only from a blank or null body with status 200 or
// 418, and then the routine must report.
bool PellorWebservice::Receiver::TryDeliver(const engine::WebAnswer& answer) const {
    if (answer.result != engine::WebRequestResult::Success) {
        onError({.errorMessage = fmt::format("[RC-{} Result:{}]", answer.status, ToText(answer.result))});
    } else if (answer.status == RecordStatus || answer.status == ErrorRecordStatus) {
        return TryDeliverRecord(answer);
    } else {
        onError(DescribeStatus(answer));
    }
    return true;
}

bool PellorWebservice::Receiver::TryDeliverRecord(const engine::WebAnswer& answer) const {
    try {
        // A blank body counts as JSON null instead of going to the parser, where it would be a
        // damaged text.
        const engine::Value json = engine::Trim(answer.body).empty() ? engine::Value() : engine::ParseJson(answer.body);
        if (json.IsNull()) {
            return false;
        }
        if (answer.status == RecordStatus) {
            // Runs inside the try block, so a record that can't be read and a success callback
            // that throws both end in onError.
            onRecord(json);
        } else {
            const auto error = FromJson<PellorErrorResponse>(json);
            onError({error.errorCode, Quote(error.errorMessage)});
        }
    } catch (const std::exception& error) {
        onError({.errorMessage = fmt::format("RC-{}: Exception in Pellor API response:\n{}\nServer Response:\n{}",
                                             answer.status, Quote(engine::Describe(error)), Quote(answer.body))});
    }
    return true;
}

// The order of the checks decides the text: status 400 first, then a time-out named by the error
// text, then any other error text, then the body. Status 503 with no error text and a secret body
// "busy" gives an unexpected response with code 503 and "(withheld)".
PellorErrorResponse PellorWebservice::Receiver::DescribeStatus(const engine::WebAnswer& answer) const {
    const auto status = answer.status;
    const std::string body = Quote(answer.body);
    if (status == BadRequestStatus) {
        return {PellorAPIResponseCode::BadRequest,
                fmt::format("RC-{}: An unexpected error occurred server-side:\n{}\n{}", status, answer.error, body)};
    }
    if (engine::EqualsIgnoringCaseAscii(answer.error, "request timeout")) {
        return DescribeTimeOut(status);
    }
    if (!engine::Trim(answer.error).empty()) {
        return {.errorMessage =
                    fmt::format("RC-{}: An unexpected error occurred:\n{}\n{}", status, answer.error, body)};
    }
    return {.errorMessage =
                body.empty()
                    ? fmt::format("RC-{}: The server returned an empty result.", status)
                    : fmt::format("RC-{0}: An unexpected response occured:\nResponse Code {0}\n{1}", status, body)};
}

// Error texts get logged. What the JSON reader says of a damaged text quotes it too.
std::string PellorWebservice::Receiver::Quote(std::string_view text) const {
    // Empty text is not marked as withheld, so that DescribeStatus can still tell an empty answer
    // from a hidden one.
    return isSecret && !text.empty() ? "(withheld)" : Excerpt(text);
}

} // namespace vtl
