/*
 * Fits icons, sizes, buttons, frames and texts to a currency. Components that also depend on the
 * amount keep what they need from Initialize in a field and end it with SetAmount, so both calls
 * share one path. The others inherit the empty SetAmount, and a new amount alone leaves them as
 * they are. The two price buttons pass their prices on to the views on their own object.
 */
#include "Views/UI/Currencies/CurrencyViewComponents.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Text/VTLText.h"

#include <algorithm>

namespace vtl {

void CurrencyIconView::Initialize(CurrencyType currencyType, std::int64_t) {
    const auto sprite = CurrencySpriteAssetCollection::GetCurrencySprite(currencyType, _currencySpriteType);
    GetOwn<engine::UIImage>().SetSprite(sprite);
    // Set both ways, so a view used again for a currency with a picture gets its image back.
    GetOwn<engine::UIImage>().SetEnabled(sprite != nullptr);
}

void CurrencySizeView::Initialize(CurrencyType currencyType, std::int64_t) {
    // The first entry for the category wins; without one the default size applies.
    const auto found =
        std::ranges::find(_categorySizeOverrides, ToCurrencyCategoryType(currencyType), &Config::categoryType);
    GetOwn<engine::RectTransform>().SetSize(found == _categorySizeOverrides.end() ? _defaultSize : found->size);
}

void ButtonCurrencyViewComponent::Initialize(CurrencyType currencyType, std::int64_t value) {
    // Without settings the button keeps its former style, but what follows still applies.
    if (const auto settings = CurrencySpriteAssetCollection::GetAsset(currencyType)) {
        const engine::Ref<VTLButton> button = GetObject().GetComponentInParents<VTLButton>();
        button->SetInteractableStyle(settings->GetButtonStyle(_largeButton));
    }
    // Must come before SetAmount, which reads it.
    _isDear = currencyType == CurrencyType::Gold;
    SetAmount(value);
}

void ButtonCurrencyViewComponent::SetAmount(std::int64_t value) {
    const engine::Ref<VTLButton> button = GetObject().GetComponentInParents<VTLButton>();
    // Gold at a price of 0 doesn't count as paying, and neither does a button that only leads on.
    button->SetPays(_paysAtOnce && _isDear && value > 0);
    button->SetLeadsOn(!_paysAtOnce);
}

void CurrencyBackgroundView::Initialize(CurrencyType currencyType, std::int64_t) {
    if (const auto settings = CurrencySpriteAssetCollection::GetAsset(currencyType)) {
        GetOwn<FrameGradient>().ApplyStyle(
            GradientFrameStyleSettingsAssetCollection::GetAsset(settings->gradientFrame)->bodyGradient);
    }
}

void CurrencyViewFrameComponent::Initialize(CurrencyType currencyType, std::int64_t) {
    GetOwn<GradientFrameViewBase>().ApplyStyle(currencyType);
}

void CurrencyNameView::Initialize(CurrencyType currencyType, std::int64_t value) {
    // Holding the settings keeps them alive, but also means that remote assets applied later show
    // only after the next Initialize.
    _currencyAssetSettings = CurrencySpriteAssetCollection::GetAsset(currencyType);
    SetAmount(value);
}

void CurrencyNameView::SetAmount(std::int64_t value) {
    // This is also reached from Initialize when the currency has no settings; the text then stays
    // as it was.
    if (!_currencyAssetSettings) {
        engine::Log::Error("Cannot UpdateText before Initialize");
        return;
    }
    // Values below 2, so 0 as well as 1, take the singular, the same limit as in
    // CurrencyAssetSettings::GetLocalization.
    const bool isSingular = _pluralHandling == PluralHandling::AlwaysSingular ||
                            (_pluralHandling == PluralHandling::BasedOnValue && value < 2);
    GetOwn<VTLText>().SetLocalizedString(isSingular ? _currencyAssetSettings->GetSingularName()
                                                    : _currencyAssetSettings->GetPluralName());
}

void TemporaryCraneDurationViewComponent::Initialize(CurrencyType currencyType, std::int64_t) {
    const int hours = GetCraneTypeToHours(currencyType);
    GetObject().SetActive(hours > 0);
    if (hours > 0) {
        // Exactly 24 hours still counts in hours, while 48 becomes 2 days. The division drops any
        // rest, so 36 would give 1 day.
        const bool inDays = hours > 24;
        const int count = inDays ? hours / 24 : hours;
        engine::Ref<VTLText>(GetObject().GetComponentInChildren<VTLText>())
            ->SetLocalizedString(
                Localization::Format(Localization::PluralKey(inDays ? "daysExclamation" : "hoursExclamation", count),
                                     {Localization::Integer(count)}));
    }
}

void VisibilityCurrencyViewComponent::Initialize(CurrencyType currencyType, std::int64_t value) {
    _category = ToCurrencyCategoryType(currencyType);
    SetAmount(value);
}

void VisibilityCurrencyViewComponent::SetAmount(std::int64_t value) {
    // With UnlessOneThing, a value of 1 hides a crane but not a basic currency. Where one isn't
    // shown, 0 isn't either, since the value must then be above 1.
    const bool isThing = _category != CurrencyCategoryType::Basic && _category != CurrencyCategoryType::Event;
    const bool showsOne = _valueVisibility == CurrencyValueVisibility::Always ||
                          (_valueVisibility == CurrencyValueVisibility::UnlessOneThing && !isThing);
    // The category's number picks its bit: 3 gives 1 << 3 = 8, which is TreasureChest. A category
    // added or moved in one enum therefore needs the same change in the other.
    GetObject().SetActive(EnumExtensions::Contains(_typeVisibility, CurrencyTypeVisibility(1 << int(_category))) &&
                          (showsOne || value > 1));
}

void CurrencyButton::Initialize(const Currency& price, bool interactable) {
    engine::Ref<CurrencyView>(GetObject().GetComponent<CurrencyView>())->Initialize(price);
    engine::Ref<VTLButton>(GetObject().GetComponent<VTLButton>())->SetInteractable(interactable);
}

// Both prices have the same type, so the compiler won't notice a swap: the new one comes first,
// here and in ComparisonCurrencyViews.
void CurrencySaleButton::Initialize(const Currency& price, const Currency& oldPrice, bool interactable) {
    engine::Ref<ComparisonCurrencyViews>(GetObject().GetComponent<ComparisonCurrencyViews>())
        ->Initialize(price, oldPrice);
    engine::Ref<VTLButton>(GetObject().GetComponent<VTLButton>())->SetInteractable(interactable);
}

} // namespace vtl
