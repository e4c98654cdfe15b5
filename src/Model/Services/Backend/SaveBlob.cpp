/*
 * Carries save text to the backend's form and back: packing gzips before it encodes as Base64,
 * unpacking undoes that in reverse and throws on bad input, and the loader of cloud saves turns
 * such errors into an empty result.
 */
#include "Model/Services/Backend/SaveBlob.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Gzip.h"
#include "Foundation/Json/JsonHelper.h"

namespace vtl {

namespace {

std::string Unwrap(std::string text) {
    // Text that begins with a brace is parsed as JSON, with the save under SaveGame; without that
    // key the whole text is kept.
    return engine::Trim(text).starts_with('{') ? JsonHelper::Parse(text).GetString("SaveGame", text) : std::move(text);
}

} // namespace

std::string PackBlob(std::string_view text) {
    return engine::ToBase64(engine::Gzip(text));
}

std::string UnpackBlob(std::string_view blob, std::size_t maxSize) {
    const auto bytes = engine::FromBase64(blob);
    if (!bytes) {
        throw engine::Error("Failed to unpack a blob: it is no Base64.");
    }
    // The limit is handed to the unzipping rather than checked on the finished text.
    std::string text = engine::Gunzip(*bytes, maxSize);
    if (!engine::IsValidUtf8(text)) {
        throw engine::Error("Failed to unpack a blob: it holds no text.");
    }
    return text;
}

std::optional<std::string> TryDecompressSaveData(std::string_view blob) {
    if (engine::Trim(blob).empty()) {
        return std::nullopt;
    }
    try {
        std::string text = Unwrap(UnpackBlob(blob));
        return engine::Trim(text).empty() ? std::nullopt : std::optional(std::move(text));
    } catch (const engine::Error& error) {
        engine::Log::Error("[PellorCloudSavingExtensions]: Exception during encoded savegame deserialization: {}",
                           engine::Describe(error));
        return std::nullopt;
    }
}

} // namespace vtl
