#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Model/Services/Downloads/RequestableAssetManifest.h"

#include <optional>

namespace vtl {

class RoutineRunner;

// Keeps the manifest up to date: asks for its hash, and for the manifest itself only when that has changed. Begins
// at once, and tries again after 1, 2, 4 ... minutes until it has worked once.
class RequestableAssetsManifestHandler : public engine::Subscriber, public IStorable {
public:
    RequestableAssetsManifestHandler(StorageDictionary storage, RoutineRunner& runner);
    StorageDictionary Serialize() override;

    engine::Event<> ManifestLoadedEvent; // after every pull that went well

    bool HasPulledManifest() const { return _hasPulledManifest; } // in this session
    std::uint32_t GetCachedCRC(std::string_view key) const { return _manifest ? _manifest->GetCRC(key) : 0; }

    // An error if the server fails or lies; the manifest stays as it was.
    engine::Routine UpdateManifest();

private:
    engine::Routine PullUntilItWorks();

    StorageDictionary _storage;
    std::optional<RequestableAssetManifest> _manifest;
    bool _hasPulledManifest = false;
};

} // namespace vtl
