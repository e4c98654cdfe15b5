/*
 * Writes and reads the query part of an address. Neither direction escapes or unescapes, so a
 * value containing '&' or '=' must be escaped before it is added, or reading it back would split
 * it in the wrong place.
 */
#include "Foundation/Utilities/URLBuilder.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

namespace vtl {

URLBuilder& URLBuilder::AddParameter(std::string_view name, std::string_view value) {
    _address += _hasParameters ? '&' : '?';
    _address.append(name).append("=").append(value);
    _hasParameters = true;
    return *this;
}

engine::OrderedMap<std::string, std::string> ParseUrlParameters(std::string_view address) {
    engine::OrderedMap<std::string, std::string> parameters;
    const std::size_t question = address.find('?');
    if (question == std::string_view::npos) {
        return parameters;
    }
    for (const std::string_view piece : engine::Split(address.substr(question + 1), '&')) {
        const auto parts = engine::Split(piece, '=');
        // Exactly one '=' is accepted: "a=b=c" gives three parts and is logged. Empty pieces, as
        // between the two signs of "a=1&&b=2", are skipped silently.
        if (parts.size() == 2) {
            parameters.Set(parts[0], std::string(parts[1]));
        } else if (!piece.empty()) {
            engine::Log::Error("Invalid url query value: {}", piece);
        }
    }
    return parameters;
}

} // namespace vtl
