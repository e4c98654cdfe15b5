/*
 * Loads one picture file in a routine: it waits for the pack if there is one, reads the bytes,
 * builds a sprite whose texture is decoded later, and hands that to the renderer. The renderer's
 * sprite is also the record of success, so a failed load leaves it null and StartLoadingAsync()
 * may try again. Initialize() has to come first, as it supplies the file, the width and the pack.
 */
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Model/Services/Downloads/AssetPackLoader.h"

namespace vtl {
namespace {

// Only the file's bytes are kept. They are unpacked when the picture is drawn first, side by side with others.
std::shared_ptr<const engine::Sprite> LoadPictureAsSprite(const std::string& file, float widthInUnits) {
    const auto bytes = std::make_shared<const std::string>(engine::Application::Get().GetContent().Read(file));
    const auto [width, height] = engine::MeasureImage(*bytes);
    // The lambda holds its own share of the bytes, so they last as long as the texture may need
    // them.
    const auto texture = std::make_shared<engine::Texture>(
        file, width, height, [bytes] { return engine::DecodeImage(*bytes); }, engine::TextureFilter::Mipmapped);
    texture->SetCompact();
    // The scale comes from the width alone and the height follows in proportion: 2048 pixels
    // across 1024 units give 2 pixels per unit.
    return std::make_shared<const engine::Sprite>(engine::Sprite{.name = file,
                                                                 .texture = texture,
                                                                 .rect = {0, 0, float(width), float(height)},
                                                                 .pivot = {0, 1},
                                                                 .pixelsPerUnit = float(width) / widthInUnits});
}

} // namespace

void AddressableBytesSpriteLoader::Initialize(IAssetPackLoader* pack, std::string file, float width,
                                              bool enableWhenFinishedLoading) {
    _pack = pack;
    _file = std::move(file);
    _width = width;
    _enableWhenFinishedLoading = enableWhenFinishedLoading;
    // Stays off until Show() finds a sprite.
    GetRenderer().SetEnabled(false);
}

engine::SpriteRenderer& AddressableBytesSpriteLoader::GetRenderer() const {
    return *engine::Ref<engine::SpriteRenderer>(GetObject().GetComponent<engine::SpriteRenderer>());
}

bool AddressableBytesSpriteLoader::HasLoadedAsset() const {
    return GetRenderer().GetSprite() != nullptr;
}

void AddressableBytesSpriteLoader::Show() {
    GetRenderer().SetEnabled(HasLoadedAsset());
}

void AddressableBytesSpriteLoader::StartLoadingAsync() {
    if (!HasLoadedAsset() && !IsLoading()) {
        _loading = Load();
        StartRoutine(_loading);
    }
}

engine::Routine AddressableBytesSpriteLoader::Load() {
    // Without a pack this is false at once, and the file is read without waiting.
    const auto lacksPack = [this] { return _pack && _pack->GetState() != AssetPackState::Available; };
    if (lacksPack()) {
        _pack->StartDownloadRoutine(false);
        co_yield engine::WaitWhile(lacksPack);
    }
    std::shared_ptr<const engine::Sprite> sprite; // read at once: the bundle of an event may go with the frame
    try {
        sprite = LoadPictureAsSprite(_file, _width);
    } catch (const std::exception& error) {
        // The routine goes on with a null sprite, so the waiting listeners hear of a failure too.
        engine::Log::Error("Failed to load island background: {}: {}", _file, engine::Describe(error));
    }
    co_yield engine::NextFrame();
    GetRenderer().SetSprite(std::move(sprite));
    if (_enableWhenFinishedLoading) {
        Show();
    }
    // Cleared before the event, so that IsLoading() is already false for a listener that asks, or
    // that starts the next attempt.
    _loading = {};
    HasFinishedLoadingChangedEvent.Raise(*this);
}

} // namespace vtl
