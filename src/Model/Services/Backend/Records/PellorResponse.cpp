/*
 * Turns answers into errors, picks how loudly to log them, and makes dates of time stamps.
 * ToError() gives an error that LogErrorResponse can take, and IsEveryday then decides between a
 * warning and an error by the code and, for two vague codes, by the message. Both date functions
 * limit their input to the same span, so no number from a server leads beyond the calendar.
 */
#include "Model/Services/Backend/Records/PellorResponse.h"

#include "Engine/Base/Log.h"
#include "Foundation/Servers/WebRequestExtensions.h"

#include <algorithm>

namespace vtl {

namespace {

// In seconds. It stays below the end of the year 9999, and its product with 1000 fits easily into
// 64 bits.
constexpr std::int64_t LatestTimeStamp = 250'000'000'000; // in the year 9892

// Finds a text anywhere in the message, but letter case and punctuation must match exactly.
bool MentionsAny(std::string_view message, std::initializer_list<std::string_view> texts) {
    return std::ranges::any_of(texts, [message](std::string_view text) { return message.find(text) != message.npos; });
}

// BadRequest and Unknown cover too much to be judged by code, so their messages decide and they
// never reach the list below. Unknown with "Cannot resolve destination host" is a warning, while
// Unknown with a message not named here is an error.
bool IsEveryday(const PellorErrorResponse& error) {
    using enum PellorAPIResponseCode;
    if (error.errorCode == BadRequest) {
        return MentionsAny(error.errorMessage, {"Reading the request body timed out due to data arriving too slowly.",
                                                "An unexpected error occurred server-side: Request timeout"});
    }
    if (error.errorCode == Unknown) {
        return MentionsAny(error.errorMessage,
                           {"Failed to transmit data", "Failed to receive data", "Received no data in response",
                            "Cannot resolve destination host", "Cannot connect to destination host",
                            "Unable to complete SSL connection", "SSL CA certificate error", "No Internet Connection",
                            "Unterminated string.", "Result:ConnectionError", "Result:ProtocolError",
                            "Result:DataProcessingError"});
    }
    // For these the code alone is enough. A code missing from the list, such as CloudStorageError,
    // is logged as an error.
    constexpr PellorAPIResponseCode Codes[] = {Unauthorized,
                                               AccountExists,
                                               AccountNotFound,
                                               InvalidCredential,
                                               CloudStorageNotFound,
                                               TimedOut,
                                               LeaderboardsError,
                                               LinkCodeInvalidOrExpired,
                                               LinkingAccountInvalidAuthData,
                                               LinkingNotSupported,
                                               LinkingSameAccountBlocked,
                                               CloudStorageIncompatibleSystemVersion,
                                               GameFriendRequestExists,
                                               GameFriendsNoSuchRequest,
                                               GameFriendsNoSuchFriendship,
                                               GameFriendsMaxFriendsReachedRequester,
                                               GameFriendsMaxFriendsReachedTarget,
                                               GameProfileNotFound};
    return std::ranges::count(Codes, error.errorCode) > 0;
}

} // namespace

// An OK answer gets here when it lacks something the caller needs. Its error keeps the code
// Unknown, so LeavesOpen() is true, which fits: the server may well have done its part.
PellorErrorResponse PellorBaseAPIResponse::ToError() const {
    return IsOK() ? PellorErrorResponse{.errorMessage = "The answer is incomplete."}
                  : PellorErrorResponse{responseCode, Excerpt(responseMessage)};
}

void LogErrorResponse(const PellorErrorResponse& error, std::string_view context, std::string_view message) {
    engine::Log::Write(IsEveryday(error) ? engine::LogType::Warning : engine::LogType::Error,
                       fmt::format("[{}] {}\nError code: {}\nError message: {}", context, message,
                                   engine::ToText(error.errorCode), error.errorMessage));
}

// The limit comes before the multiplication, which could overflow otherwise. -5 gives the start of
// 1970. Milliseconds passed here by mistake, such as 1'700'000'000'000, end in the year 9892.
engine::DateTime DateOfTimeStamp(std::int64_t seconds) {
    return DateOfTimeStampMillis(std::clamp<std::int64_t>(seconds, 0, LatestTimeStamp) * 1000);
}

engine::DateTime DateOfTimeStampMillis(std::int64_t milliseconds) {
    return engine::DateTime::FromUnixMilliseconds(std::clamp<std::int64_t>(milliseconds, 0, LatestTimeStamp * 1000));
}

} // namespace vtl
