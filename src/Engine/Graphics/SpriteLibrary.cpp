/*
 * Reads lists of sprites from XML atlases and hands the sprites out by name. The constructor fills
 * one map from the content and Add fills one for each bundle, both through ReadAtlas. Find looks
 * in the first map before the bundles, and Get falls back on a placeholder where Find has nothing.
 * The sprites of an atlas share one texture, which carries a function to load its picture, so
 * reading the lists decodes no pixels.
 */
#include "Engine/Graphics/SpriteLibrary.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/Application.h"

#include <pugixml.hpp>

namespace engine {
namespace {

std::shared_ptr<const Sprite> ReadSprite(const pugi::xml_node& node, const std::shared_ptr<Texture>& texture,
                                         float pixelsPerUnit) {
    // An attribute that is absent reads as 0, so a sprite without pivotX gets 0 here and not the
    // 0.5 that the struct starts with.
    const auto number = [&node](const char* name) { return node.attribute(name).as_float(); };
    // The list counts y from the top and Rect from the bottom: y 16 and height 32 in a texture 256
    // high give 256 - 16 - 32 = 208.
    const float fromTop = number("y"), height = number("height");
    return std::make_shared<Sprite>(
        Sprite{.name = node.attribute("name").value(),
               .texture = texture,
               .rect = {number("x"), float(texture->GetHeight()) - fromTop - height, number("width"), height},
               .pivot = {number("pivotX"), number("pivotY")},
               .border = {number("left"), number("bottom"), number("right"), number("top")},
               .pixelsPerUnit = pixelsPerUnit,
               .isColorable = node.attribute("colourable").as_bool()});
}

} // namespace

SpriteLibrary::SpriteLibrary(const Content& content)
    : _placeholder(std::make_shared<Texture>("placeholder", Texture::MakePlaceholder(), TextureFilter::Point)) {
    Application::Get().LowMemoryEvent.Subscribe(this, &SpriteLibrary::FreePictures);
    for (const auto& file : content.List("art")) {
        if (file.ends_with(".xml")) {
            Guard("SpriteLibrary", [&] {
                // The reader lives on in the textures' load functions and refers to the content,
                // so the content must outlive them.
                ReadAtlas(file, [&content](const std::string& name) { return content.Read(name); }, _sprites);
            });
        }
    }
}

void SpriteLibrary::FreePictures() {
    for (const auto& [name, sprite] : _sprites) {
        // Sprites of one atlas repeat the same texture; after the first call there is nothing left
        // to drop.
        sprite->texture->Unload();
    }
}

void SpriteLibrary::Add(std::shared_ptr<const ContentBundle> bundle) {
    Sprites& sprites = _bundled[bundle.get()];
    for (const auto& entry : bundle->GetFiles()) {
        const std::string& file = entry.first;
        if (file.starts_with("art/") && file.ends_with(".xml")) {
            Guard("SpriteLibrary", [&] {
                // Holding the shared pointer keeps the bundle alive for as long as one of its
                // textures may still have to load.
                ReadAtlas(file, [bundle](const std::string& name) { return bundle->GetFile(name); }, sprites);
            });
        }
    }
}

void SpriteLibrary::Remove(const ContentBundle& bundle) {
    _bundled.erase(&bundle);
}

void SpriteLibrary::ReadAtlas(const std::string& file, const ReadFile& read, Sprites& sprites) {
    const std::string bytes = read(file);
    pugi::xml_document document;
    const auto result = document.load_buffer(bytes.data(), bytes.size());
    const auto atlas = document.child("atlas");
    const int width = atlas.attribute("width").as_int(), height = atlas.attribute("height").as_int();
    const float pixelsPerUnit = atlas.attribute("pixelsPerUnit").as_float();
    // A document without an atlas node gives empty handles whose numbers read as 0, so this one
    // test also catches absent attributes.
    if (!result || width <= 0 || height <= 0 || pixelsPerUnit <= 0) {
        throw Error(fmt::format("Failed to load '{}': {}.", file, result ? "it is no atlas" : result.description()));
    }
    const std::string picture = std::string("art/") + atlas.attribute("picture").value();
    const auto filter = atlas.attribute("mipmaps").as_bool() ? TextureFilter::Mipmapped : TextureFilter::Smooth;
    // The size comes from the list, so that sprites can be placed before the picture is decoded.
    const auto texture = std::make_shared<Texture>(
        picture, width, height, [read, picture] { return DecodeImage(read(picture)); }, filter);
    for (const auto& node : atlas.children("sprite")) {
        auto sprite = ReadSprite(node, texture, pixelsPerUnit);
        // A name that comes twice in one map keeps the later sprite.
        sprites.insert_or_assign(sprite->name, std::move(sprite));
    }
}

std::shared_ptr<const Sprite> SpriteLibrary::Find(std::string_view name) const {
    if (const auto found = _sprites.find(name); found != _sprites.end()) {
        return found->second;
    }
    // The order is that of the bundles' addresses, so it says nothing about which was added first.
    for (const auto& [bundle, sprites] : _bundled) {
        if (const auto found = sprites.find(name); found != sprites.end()) {
            return found->second;
        }
    }
    return nullptr;
}

std::shared_ptr<const Sprite> SpriteLibrary::Get(std::string_view name) {
    // Real sprites are tried first each time, so a name that was missing is found once a bundle
    // brings it. Whoever holds the placeholder keeps that.
    if (auto found = Find(name)) {
        return found;
    }
    if (const auto missing = _missing.find(name); missing != _missing.end()) {
        return missing->second;
    }
    Log::Error("There is no sprite '{}'.", name);
    const Vector2 size(float(_placeholder->GetWidth()), float(_placeholder->GetHeight()));
    auto placeholder = std::make_shared<Sprite>(
        Sprite{.name = std::string(name), .texture = _placeholder, .rect = {0, 0, size.x, size.y}});
    return _missing.emplace(name, std::move(placeholder)).first->second;
}

std::vector<std::shared_ptr<const Sprite>> SpriteLibrary::GetFrames(std::string_view name) const {
    std::vector<std::shared_ptr<const Sprite>> frames;
    // The number of frames found is the next number to look for: with 00, 01 and 03 present, the
    // result has two frames. Find is used because Get would never return null and the loop would
    // not end.
    while (auto frame = Find(fmt::format("{}-{:02}", name, frames.size()))) {
        frames.push_back(std::move(frame));
    }
    return frames;
}

} // namespace engine
