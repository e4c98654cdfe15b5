/*
 * Fills the contents of plings and keeps count of the plings themselves. Once shown, a pling plays
 * its move tween, the end of the tween hides it, and OnHidden destroys it or puts it among the
 * spares. Count and spares live in one service of the application, so they span all managers and
 * parents.
 */
#include "Views/World/Plings/Pling.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"

#include <algorithm>
#include <cstdlib>
#include <utility>
#include <vector>

namespace vtl {

void CurrencyPling::Initialize(const Currency& currency, const engine::Decimal& multiplier) {
    // The amount already contains the multiplier, so it is divided out: 30 at 1.5 becomes a base
    // of 20 and an extra 10. The test keeps a multiplier of 0 from dividing.
    const Currency base = multiplier > 0 ? currency / multiplier : currency;
    const Currency extra = base * (multiplier - 1);
    _currencyView->Initialize(base);
    _extraCurrencyAmountView->Initialize(extra.ToCurrencyType(), extra.GetValue());
    _multiplierText->GetObject().SetActive(multiplier > 1);
    _multiplierText->SetLocalizedString(Localization::Float(multiplier, 1, false, NumberFormatting::TimesX));
}

void BuildingPropertyPling::Initialize(BuildingProperty property, GameContext context, int difference) {
    // The sign is left to the number format, hence the absolute value below. A difference of 0
    // takes the minus branch.
    const bool isGain = difference > 0;
    _image->SetSprite(BuildingPropertyAssetCollection::GetAsset(property, context)->defaultIcon);
    _text->SetLocalizedString(
        Localization::Integer(std::abs(difference), isGain ? NumberFormatting::PlusX : NumberFormatting::MinusX));
    _text->ApplyStyle(isGain ? TextStyleType::Outline_GreenOnDarkGreen : TextStyleType::Outline_RedOnDarkRed);
}

void TextPling::Initialize(const engine::Decimal& multiplier, TextStyleType style) {
    Initialize(Localization::Float(multiplier, 2, false, NumberFormatting::TimesX), style);
}

void TextPling::Initialize(LocalizedString text, TextStyleType style) {
    _text->SetLocalizedString(std::move(text));
    _text->ApplyStyle(style);
}

namespace {

// A service of the application.
struct PlingCensus {
    int count = 0;
    std::vector<engine::Ref<Pling>> spares;
};

} // namespace

int Pling::GetCount() {
    auto& census = engine::Application::Get().GetOrAddService<PlingCensus>();
    // A destroyed spare has already lowered the count, so its empty reference has to go first or
    // it would be subtracted twice. With 4 plings alive, one of them a spare, and one dead
    // reference, the result is 3, not 2.
    std::erase(census.spares, nullptr);
    return census.count - int(census.spares.size());
}

Pling* Pling::TakeSpare(const engine::SceneObject& parent) {
    auto& spares = engine::Application::Get().GetOrAddService<PlingCensus>().spares;
    const auto found = std::ranges::find_if(
        spares, [&](const auto& spare) { return spare && spare->GetObject().GetParent() == &parent; });
    if (found == spares.end()) {
        return nullptr;
    }
    Pling* pling = found->Get();
    spares.erase(found);
    pling->_moveTweener->StopAndReset(false);
    pling->GetObject().SetSiblingIndex(parent.GetChildren().size());
    return pling;
}

void Pling::OnDestroyed() {
    // Looks the census up without creating it, so that a pling destroyed after the service is gone
    // doesn't bring it back.
    if (auto* census = engine::Application::Get().FindService<PlingCensus>()) {
        --census->count;
    }
}

void Pling::OnCreated() {
    ++engine::Application::Get().GetOrAddService<PlingCensus>().count;
    VisibilityStateMachine::OnCreated();
    _moveTweener->FinishedPlayingEvent.Subscribe(this, &Pling::OnMoved);
}

void Pling::OnHidden() {
    // A new pling is hidden before it is ever shown, and must not be destroyed or stored for that.
    // Resetting the flag also keeps a spare from being stored twice for one showing.
    if (!std::exchange(_isShown, false)) {
        return;
    }
    if (_isKept) {
        engine::Application::Get().GetOrAddService<PlingCensus>().spares.emplace_back(this);
    } else {
        GetObject().Destroy();
    }
}

} // namespace vtl
