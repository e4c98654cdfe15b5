#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"

#include <cstdint>
#include <string>

namespace vtl {

// Art that the app store delivers after the installation.
ENUM(AssetPackType, Unknown, IslandBackgrounds)

// Idle: not there, and this loader isn't fetching it. Pending: it is.
ENUM(AssetPackState, Unknown, Available, Idle, Pending, Error)

inline std::string ToAssetPackName(AssetPackType type) {
    return type == AssetPackType::IslandBackgrounds ? "IslandBackgrounds_FastFollow" : "";
}

class IAssetPackLoader : public engine::Subscriber {
public:
    explicit IAssetPackLoader(std::string name) : _name(std::move(name)) {}
    virtual ~IAssetPackLoader() = default;

    engine::Event<IAssetPackLoader&> StateChangedEvent;

    const std::string& GetAssetPackName() const { return _name; }
    virtual AssetPackState GetState() const = 0;
    virtual std::uint64_t GetAssetPackFileSize() const = 0; // in bytes
    virtual float GetDownloadPercentage() const = 0;        // 0 to 1
    virtual std::string GetStateMessage() const = 0;        // why it isn't there

    // Whether the player may be asked about mobile data.
    bool CanRequestUserActions() const { return _canRequestUserActions; }
    void SetCanRequestUserActions(bool can) { _canRequestUserActions = can; }

    virtual void StartDownloadRoutine(bool forceRetryIfError) = 0;

private:
    std::string _name;
    bool _canRequestUserActions = false;
};

// For a pack that was installed with the game.
class EmbeddedAssetPackLoader final : public IAssetPackLoader {
public:
    using IAssetPackLoader::IAssetPackLoader;

    AssetPackState GetState() const override { return AssetPackState::Available; }
    std::uint64_t GetAssetPackFileSize() const override { return 0; }
    float GetDownloadPercentage() const override { return 1; }
    std::string GetStateMessage() const override { return {}; }
    void StartDownloadRoutine(bool) override {}
};

} // namespace vtl
