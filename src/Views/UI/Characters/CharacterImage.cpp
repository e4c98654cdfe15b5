/*
 * Shows a figure in a mood, fits its closed eyes over it, and hops when the picture changes.
 */
#include "Views/UI/Characters/CharacterImage.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <utility>

namespace vtl {
namespace {

std::shared_ptr<const engine::Sprite> FindVariant(const engine::Sprite& sprite, std::string_view variant) {
    return engine::Application::Get().GetService<engine::SpriteLibrary>().Find(
        fmt::format("{}-{}", sprite.name, variant));
}

} // namespace

void CharacterImage::Show(std::shared_ptr<const engine::Sprite> character, CharacterMood mood) {
    if (character && mood != CharacterMood::Glad) {
        // Without a picture for the mood the usual one stays.
        if (auto inThatMood = FindVariant(*character, ToContentName(mood))) {
            character = std::move(inThatMood);
        }
    }
    // Also spares the hop when another mood leads to the same picture.
    if (character == GetSprite()) {
        return;
    }
    SetSprite(std::move(character));
    PlaceLids();
    if (GetObject().IsActiveInHierarchy()) {
        _hop->PlayFromStart();
    }
}

// Both pictures have their origin where the figure stands.
void CharacterImage::PlaceLids() {
    // Looks for the lids of the picture now shown, so a sprite named "character/jane-worried"
    // needs "character/jane-worried-blink".
    const auto lids = GetSprite() ? FindVariant(*GetSprite(), "blink") : nullptr;
    _lids->GetObject().SetActive(lids != nullptr);
    if (!lids) {
        return;
    }
    const engine::Rect whole = GetSprite()->GetBounds(), part = lids->GetBounds();
    const auto share = [&](float x, float y) {
        return engine::Vector2{(x - whole.x) / whole.width, (y - whole.y) / whole.height};
    };
    _lids->SetSprite(lids);
    auto& rect = engine::RectTransform::GetOrAdd(_lids->GetObject());
    // Anchors are shares of the whole picture. If that spans x from -50 to 50 and the lids from
    // -10 to 10, they go from 0.4 to 0.6. With the offsets at zero the lids then grow and shrink
    // with the figure.
    rect.SetAnchors({share(part.x, part.y), share(part.x + part.width, part.y + part.height)});
    rect.SetOffsetMin({});
    rect.SetOffsetMax({});
}

void CharacterImage::OnStart() {
    // A random start in each loop keeps figures on one screen from breathing and blinking
    // together.
    for (const auto& loop : {_breath, _blink}) {
        loop->PlayWithOffset(engine::Application::Get().GetRandom().Range(0.0f, loop->GetAnimationTime()));
    }
}

} // namespace vtl
