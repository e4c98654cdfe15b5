/*
 * Builds sprites, turns their pixel rectangles into shares of the texture for drawing, and
 * resolves sprite names in fields through the SpriteLibrary.
 */
#include "Engine/Graphics/Sprite.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Fields.h"

namespace engine {
namespace {

Rect ToShares(const Rect& pixels, const Texture& texture) {
    // Dividing by the texture's size makes a piece at x 64 with width 32, in a texture 256 wide,
    // start at 0.25 and take 0.125.
    const Vector2 size(float(texture.GetWidth()), float(texture.GetHeight()));
    return {pixels.x / size.x, pixels.y / size.y, pixels.width / size.x, pixels.height / size.y};
}

} // namespace

Rect Sprite::GetTextureRect() const {
    return ToShares(rect, *texture);
}

Rect Sprite::GetInnerTextureRect() const {
    return ToShares({rect.x + border.left, rect.y + border.bottom, rect.width - border.left - border.right,
                     rect.height - border.bottom - border.top},
                    *texture);
}

std::shared_ptr<const Sprite> Sprite::FromImage(std::string name, Image image, Vector2 pivot, float pixelsPerUnit) {
    // The size has to be read before the image is moved into the texture below.
    const Rect rect{0, 0, float(image.width), float(image.height)};
    auto texture = std::make_shared<Texture>(name, std::move(image));
    return std::make_shared<Sprite>(Sprite{.name = std::move(name),
                                           .texture = std::move(texture),
                                           .rect = rect,
                                           .pivot = pivot,
                                           .pixelsPerUnit = pixelsPerUnit});
}

void ReadField(const FieldSource& source, std::shared_ptr<const Sprite>& field) {
    const auto name = source.GetText();
    // Get answers an unknown name with a placeholder, so only an empty text leaves the field null.
    field = name.empty() ? nullptr : Application::Get().GetService<SpriteLibrary>().Get(name);
}

} // namespace engine
