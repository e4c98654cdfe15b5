#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Audio/Clip.h"
#include "Views/World/Plings/Pling.h"

#include <optional>
#include <vector>

namespace vtl {

class Currencies;

// The template of each bears its name: plings/building-property.
ENUM(PlingType, Currency, BuildingProperty, Text)

// Lets plings rise from its object. Their parent lies on a canvas: mostly it is the overlay layer.
class PlingManager : public engine::Component {
public:
    static constexpr float PlingOffset = 30;
    static constexpr int Crowd = 7; // among so many one more isn't seen

    static Pling& CreatePling(PlingType type, engine::SceneObject& parent, engine::Vector3 position); // hidden

    // For the caller to fill. Null if the template holds another class.
    template <class T>
    static T* ShowPling(PlingType type, engine::SceneObject& parent, engine::Vector3 position) {
        Pling& pling = CreatePling(type, parent, position);
        pling.Show();
        return pling.GetPlingComponent<T>();
    }
    template <class T>
    T* ShowPling(PlingType type, engine::SceneObject& parent) const {
        return ShowPling<T>(type, parent, GetPlingPosition());
    }

    // By how much what arrives there is multiplied; nothing while the last one is still there.
    static void ShowMultiplier(const engine::Decimal& multiplier, engine::SceneObject& parent);

    // One after the other, for each that is above 0.
    void ShowCurrencyPlings(engine::SceneObject& parent, const Currencies& currencies,
                            const engine::Decimal& xpMultiplier, std::optional<Clip> clip = {});
    void ShowCurrencyPlings(engine::SceneObject& parent, const Currency& currency, const engine::Decimal& xpMultiplier,
                            std::optional<Clip> clip = {});
    static engine::Routine ShowPlings(std::vector<engine::Ref<Pling>> plings);

    // Whether a pling is worth making: a whole island of homes may have something to say at once.
    bool CanBeSeen(const engine::SceneObject& parent) const;

    virtual engine::Vector3 GetPlingPosition() const = 0; // in the world
};

// From the middle of an image.
class ImagePlingManager : public PlingManager {
public:
    FIELDS(PlingManager, _image)

    engine::Vector3 GetPlingPosition() const override;

private:
    engine::Ref<engine::UIImage> _image;
};

// From the top of a sprite.
class SpriteRendererPlingManager : public PlingManager {
public:
    FIELDS(PlingManager, _renderer)

    engine::Vector3 GetPlingPosition() const override;

private:
    engine::Ref<engine::SpriteRenderer> _renderer;
};

} // namespace vtl
