/*
 * Declares the IEventLooks implementation, which has no fields of its own because its results live
 * in static collections.
 */
#pragma once

#include "Model/Services/GameplayEvents/IEventLooks.h"

namespace vtl {

// Puts what events bring into the collections of the views.
class EventLooks : public IEventLooks {
public:
    void SetCurrency(CurrencyType type, const RemoteCurrencyAssets& assets) override;
    void SetCharacter(CharacterType type, Picture picture) override;
    void SetFeature(GameplayFeatureType type, Picture icon, Picture smallIcon, LocalizedString name) override;
    void SetLoadingScreen(GameContext context, const std::string& templateName) override;
    // Assets without a default icon remove the override for this property and context instead of
    // setting one.
    void SetBuildingProperty(BuildingProperty property, GameContext context,
                             const RemoteBuildingPropertyAssetSettings& assets) override;
};

} // namespace vtl
