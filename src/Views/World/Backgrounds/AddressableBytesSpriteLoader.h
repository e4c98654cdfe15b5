#pragma once

#include "Engine/Scene/Component.h"

#include <string>

namespace engine {
class SpriteRenderer;
}

namespace vtl {

class IAssetPackLoader;

// Shows an opaque picture file of the content on the sprite renderer beside it, with its upper left corner at the
// object. The picture goes with the loader.
class AddressableBytesSpriteLoader : public engine::Component {
public:
    // The width is in units, whatever the picture's pixels. If the file comes with a pack, loading waits for its
    // download.
    void Initialize(IAssetPackLoader* pack, std::string file, float width, bool enableWhenFinishedLoading);

    // Also after a failure, which was logged. Loading can then be started again.
    engine::Event<AddressableBytesSpriteLoader&> HasFinishedLoadingChangedEvent;

    void StartLoadingAsync();
    bool IsLoading() const { return _loading && !_loading.IsOver(); }
    bool HasLoadedAsset() const;
    void Show(); // if it has loaded

private:
    engine::Routine Load();
    engine::SpriteRenderer& GetRenderer() const;

    engine::Ref<IAssetPackLoader> _pack;
    std::string _file;
    float _width = 1;
    bool _enableWhenFinishedLoading = false;
    engine::Routine _loading;
};

} // namespace vtl
