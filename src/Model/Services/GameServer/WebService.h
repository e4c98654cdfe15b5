#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Network/WebForm.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/Properties/PropertyOverrides.h"
#include "Storage/SaveContext.h"

#include <string>

namespace vtl {

// The game's own server with statistics, gifts and balance overrides. This one is never there: it answers nothing.
class WebService : public IPropertyOverrideProvider {
public:
    engine::Event<const PropertyLines&> PullRequestCompletedEvent;

    std::string_view GetName() const override { return "WebService"; }
    const PropertyLines* GetPropertyOverrides() const override { return nullptr; }
    // The last answer.
    virtual const PropertyLines& GetProperties() const;
    // What every question to a server of the game tells of the player and the device.
    virtual engine::WebForm GenerateRequestParameters() const { return {}; }
    virtual void TrySyncWithServer(SaveContext) {}
    virtual void Serialize(StorageDictionary) {}
};

// The player's saves in the cloud. This one has none and takes none.
class CloudStorage {
public:
    virtual ~CloudStorage() = default;
    virtual std::string GetSaveGuid() const { return {}; }
    virtual void TryPush(SaveContext, int level) {}
};

} // namespace vtl
