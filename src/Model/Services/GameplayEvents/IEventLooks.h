#pragma once

#include "Engine/Scene/Application.h"
#include "Foundation/Assets/RemoteAssets.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/Popups/SimplePopupRequests.h"

#include <memory>
#include <string>

namespace vtl {

// Takes the pictures and names with which an event dresses parts of the game. A service of the application that the
// views add; ask for it with TellIfThere.
class IEventLooks {
public:
    using Picture = std::shared_ptr<const engine::Sprite>;

    virtual ~IEventLooks() = default;
    virtual void SetCurrency(CurrencyType type, const RemoteCurrencyAssets& assets) = 0;
    virtual void SetCharacter(CharacterType type, Picture picture) = 0;
    virtual void SetFeature(GameplayFeatureType type, Picture icon, Picture smallIcon, LocalizedString name) = 0;

    // Within one part of the game, until an empty one takes it back.
    virtual void SetLoadingScreen(GameContext context, const std::string& templateName) = 0;
    virtual void SetBuildingProperty(BuildingProperty property, GameContext context,
                                     const RemoteBuildingPropertyAssetSettings& assets) = 0;
};

} // namespace vtl
