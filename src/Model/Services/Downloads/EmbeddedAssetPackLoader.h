/*
 * Answers for a pack that is already on the device as a loader that has finished, so callers need
 * not treat it differently from one that downloads.
 */
#pragma once

#include "Model/Services/Downloads/IAssetPackLoader.h"

namespace vtl {

// For a pack that was installed with the game.
class EmbeddedAssetPackLoader final : public IAssetPackLoader {
public:
    explicit EmbeddedAssetPackLoader(std::string name) : _name(std::move(name)) {}

    std::string GetAssetPackName() const override { return _name; }
    AssetPackState GetState() const override { return AssetPackState::Available; }
    std::uint64_t GetAssetPackFileSize() const override { return 0; }
    float GetDownloadPercentage() const override { return 1; }
    bool CanRequestUserActions() const override { return false; }
    // Ignored, because without a download there is nothing to ask the player about, and
    // CanRequestUserActions stays false.
    void SetCanRequestUserActions(bool) override {}
    std::string GetStateMessage() const override { return {}; }
    void StartDownloadRoutine(bool) override {}

private:
    std::string _name;
};

} // namespace vtl
