/*
 * Creates plings, places them and shows them. CreatePling serves every path: it takes a spare or
 * instantiates a template and returns the pling hidden at its position. Currency plings are all
 * created and filled first, then shown one by one by a routine of the manager. The subclasses only
 * supply the point from which plings rise.
 */
#include "Views/World/Plings/PlingManager.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Currencies/Currencies.h"
#include "Views/UI/Audio/AudioManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

Pling& PlingManager::CreatePling(PlingType type, engine::SceneObject& parent, engine::Vector3 position) {
    const bool comesAllDay = type == PlingType::BuildingProperty;
    Pling* pling = comesAllDay ? Pling::TakeSpare(parent) : nullptr;
    if (!pling) {
        auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
        pling = &templates.Instantiate<Pling>("plings/" + ToContentName(type), parent);
    }
    if (comesAllDay) {
        // Without this the pling would be destroyed after its rise, and TakeSpare would find
        // nothing for the next one.
        pling->KeepAsSpare();
    }
    pling->GetTransform().SetPosition(position);
    pling->HideInstant();
    return *pling;
}

void PlingManager::ShowMultiplier(const engine::Decimal& multiplier, engine::SceneObject& parent) {
    const auto isPling = [](const auto& child) {
        // A destroyed child may still be in the list and must not block a new pling. Otherwise a
        // pling of whatever type under this parent does.
        return !child->IsDestroyed() && child->template GetComponent<Pling>();
    };
    if (multiplier > 1 && std::ranges::none_of(parent.GetChildren(), isPling)) {
        ShowPling<TextPling>(PlingType::Text, parent, parent.GetTransform().GetPosition())
            ->Initialize(multiplier, TextStyleType::None);
    }
}

void PlingManager::ShowCurrencyPlings(engine::SceneObject& parent, const Currencies& currencies,
                                      const engine::Decimal& xpMultiplier, std::optional<Clip> clip) {
    if (!GetObject().IsActiveInHierarchy() || !parent.IsActiveInHierarchy()) {
        return; // nobody would show them
    }
    std::vector<engine::Ref<Pling>> plings;
    for (const Currency& currency : currencies.OnlyPositive().ToCurrencyList()) {
        // The size is read before the new pling is added, so the offsets are 0, -30, -60 and so
        // on, each pling below the one before.
        const engine::Vector3 offset{0, -PlingOffset * float(plings.size())};
        Pling& pling = CreatePling(PlingType::Currency, parent, GetPlingPosition() + offset);
        // Only XP is split into base and extra; a multiplier of 1 leaves the other currencies
        // whole. The template has to hold a CurrencyPling, as the result is used without a check.
        pling.GetPlingComponent<CurrencyPling>()->Initialize(
            currency, currency.IsMatchingName(CurrencyType::XP) ? xpMultiplier : engine::Decimal(1));
        plings.emplace_back(&pling);
    }
    // One clip for the whole group, and none if no amount was positive.
    if (clip && !plings.empty()) {
        AudioManager::PlayClip(*clip);
    }
    StartRoutine(ShowPlings(std::move(plings)));
}

void PlingManager::ShowCurrencyPlings(engine::SceneObject& parent, const Currency& currency,
                                      const engine::Decimal& xpMultiplier, std::optional<Clip> clip) {
    ShowCurrencyPlings(parent, Currencies(currency), xpMultiplier, clip);
}

// Takes the vector by value, so that the coroutine owns it across its waits. Three plings appear
// at 0, 0.5 and 1 second. One destroyed before its turn is skipped, but its half second still
// passes.
engine::Routine PlingManager::ShowPlings(std::vector<engine::Ref<Pling>> plings) {
    for (const auto& pling : plings) {
        if (pling) {
            pling->Show();
        }
        co_yield engine::Seconds(0.5);
    }
}

bool PlingManager::CanBeSeen(const engine::SceneObject& parent) const {
    const auto* layer = parent.GetComponentInParents<engine::CanvasRaycaster>();
    const engine::Camera* camera = layer ? layer->GetWorldCamera() : nullptr;
    // Spares don't count towards the crowd: with 6 plings in use another is allowed, with 7 it
    // isn't. Without a raycaster above the parent, or without a camera on it, the visible area
    // isn't checked.
    return GetObject().IsActiveInHierarchy() && parent.IsActiveInHierarchy() && Pling::GetCount() < Crowd &&
           (!camera || camera->GetVisibleArea().Contains(GetPlingPosition().GetXY()));
}

engine::Vector3 ImagePlingManager::GetPlingPosition() const {
    return _image->GetTransform().ToWorld(_image->GetRectTransform().GetRect().GetCenter());
}

engine::Vector3 SpriteRendererPlingManager::GetPlingPosition() const {
    const engine::Rect bounds = _renderer->GetBounds();
    // The bounds are flat, so the depth comes from the transform.
    return {bounds.GetCenter().x, bounds.GetTop(), _renderer->GetTransform().GetPosition().z};
}

} // namespace vtl
