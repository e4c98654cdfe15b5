/*
 * Holds the last good manifest, from the save or from the server. One routine pulls at the start
 * until it succeeds, and the download queue runs UpdateManifest again before each file. Each
 * success raises the event, even if the hash was the same, because listeners wait for the pull and
 * not for a change.
 */
#include "Model/Services/Downloads/RequestableAssetsManifestHandler.h"

#include "Engine/Base/Numbers.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Services/Downloads/RequestableAssetsCache.h"

#include <fmt/format.h>
#include <utility>

namespace vtl {
namespace {

constexpr std::size_t LongestManifest = 1 << 20; // it is kept in the save

std::uint32_t ParseManifestHash(const engine::WebRequest& request) {
    if (IsError(request)) {
        throw engine::Error("Error pulling asset manifest hash:\n" + request.GetError());
    }
    const auto hash = engine::ParseWholeNumber64(request.GetText());
    // Read with 64 bits and then checked: 3000000000 is a valid hash, while -1 and 4294967296 are
    // errors.
    if (!hash || !std::in_range<std::uint32_t>(*hash)) {
        throw engine::Error("Failed to parse hash to int: " + Excerpt(request.GetText()));
    }
    return std::uint32_t(*hash);
}

} // namespace

RequestableAssetsManifestHandler::RequestableAssetsManifestHandler(StorageDictionary storage, RoutineRunner& runner)
    : _storage(std::move(storage)) {
    try {
        if (const auto stored = _storage.TryGetStorageDict("Manifest")) {
            _manifest.emplace(*stored);
        }
    } catch (const engine::Error& error) {
        // A saved manifest that fails its check is dropped. With _manifest empty, the next pull
        // fetches the whole list whatever the hash.
        LogDownloadWarning(error.what());
    }
    if (RequestableAssetsUrl::HasServer()) {
        runner.StartRoutine(PullUntilItWorks());
    }
}

StorageDictionary RequestableAssetsManifestHandler::Serialize() {
    if (_manifest) {
        _storage.Set("Manifest", _manifest->Serialize());
    } else {
        // _storage still holds what was loaded, so a manifest that was rejected has to be taken
        // out here.
        _storage.Remove("Manifest");
    }
    return _storage;
}

engine::Routine RequestableAssetsManifestHandler::PullUntilItWorks() {
    for (double seconds = 60;; seconds *= 2) {
        try {
            co_yield UpdateManifest();
            co_return;
        } catch (const engine::Error& error) {
            LogDownloadWarning(error.what());
        }
        // The wait stands outside the handler because C++ allows no co_yield inside one.
        co_yield WaitForUnscaledTimeSeconds(seconds);
    }
}

engine::Routine RequestableAssetsManifestHandler::UpdateManifest() {
    engine::WebRequest hashRequest({.url = RequestableAssetsUrl::GetManifestHashUrl(), .maxBytes = LongestManifest});
    co_yield hashRequest;
    const std::uint32_t hash = ParseManifestHash(hashRequest);
    if (!_manifest || _manifest->GetHash() != hash) {
        engine::WebRequest request({.url = RequestableAssetsUrl::GetManifestUrl(), .maxBytes = LongestManifest});
        co_yield request;
        if (IsError(request)) {
            throw engine::Error("Error pulling asset manifest:\n" + request.GetError());
        }
        // The new manifest is built before it is assigned, so a mismatch throws and leaves the old
        // one. That also covers a server whose list changed between the two requests.
        _manifest = RequestableAssetManifest(request.GetText(), hash);
    }
    // Set before the event, since the listener starts the queue, which checks this flag.
    _hasPulledManifest = true;
    ManifestLoadedEvent.Raise();
}

} // namespace vtl
