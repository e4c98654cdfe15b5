/*
 * Fills a pooled row for one way to earn a currency and plays the animation that leads there when
 * its button is clicked. Initialize stores the feature, the currency and the way; the click
 * handler uses them later, so it needs an initialized row.
 */
#include "Views/Screens/Common/NotEnoughCurrency/GameplayFeatureItemView.h"

#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Levels/LevelIconView.h"

#include <algorithm>
#include <utility>

namespace vtl {

void GameplayFeatureItemView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _featureImage, _materialSetter, _callToActionButton, _levelIcon);
}

void GameplayFeatureItemView::Initialize(IGameplayFeatureWithCurrency& feature, CurrencyType currencyType,
                                         AnimationBuilder way, Game& game) {
    _game = &game;
    _feature = &feature;
    _currencyType = currencyType;
    _way = std::move(way);
    _featureImage->Initialize(feature.GetGameplayFeatureType());

    // A feature without a level requirement counts as unlocked and has no level icon. One with a
    // requirement shows the icon in both cases, but while it is locked it is grey and has no
    // button.
    const auto* gated = dynamic_cast<const IHasLevelRequirement*>(&feature);
    gated ? _levelIcon->Initialize(gated->GetLevelRequirement()) : _levelIcon->Deinitialize();
    const bool isUnlocked = !gated || gated->GetLevelRequirement().IsUnlocked();
    _callToActionButton->SetActive(isUnlocked);
    _materialSetter->SetMaterial(isUnlocked ? MaterialType::UI_Clip : MaterialType::UI_ClipGreyscale);
}

void GameplayFeatureItemView::Deinitialize() {
    _feature = nullptr;
    _levelIcon->Deinitialize();
}

float GameplayFeatureItemView::GetPreferredHeight() const {
    return engine::Ref<engine::LayoutElement>(GetObject().GetComponent<engine::LayoutElement>())->GetPreferredHeight();
}

void GameplayFeatureItemView::OnCallToActionClicked() {
    const auto features = _game->Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(_currencyType);
    // The feature may have gone since the row was filled, so its pointer is only compared with the
    // present list and not followed. If it is no longer there, the click does nothing.
    if (std::ranges::count(features, _feature) > 0) {
        _game->Get<GameAnimationQueue>().PlayAnimation(_way);
    }
}

} // namespace vtl
