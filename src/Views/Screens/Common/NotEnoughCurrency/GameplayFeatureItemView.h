#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

namespace vtl {

class Game;
class GameplayFeatureImage;
class IGameplayFeatureWithCurrency;
class LevelIconView;
class MaterialSetter;

// A row for something that earns a currency: with a button that leads there, or with the level that opens it.
class GameplayFeatureItemView : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnCallToActionClicked)

    void Initialize(IGameplayFeatureWithCurrency& feature, CurrencyType currencyType, AnimationBuilder way, Game& game);
    void Deinitialize() override;

    float GetPreferredHeight() const;
    void OnCallToActionClicked();

private:
    engine::Ref<GameplayFeatureImage> _featureImage;
    engine::Ref<MaterialSetter> _materialSetter;
    engine::Ref<engine::SceneObject> _callToActionButton;
    engine::Ref<LevelIconView> _levelIcon;

    Game* _game = nullptr;
    IGameplayFeatureWithCurrency* _feature = nullptr; // goes with its event, if it has one
    CurrencyType _currencyType = CurrencyType::Unknown;
    AnimationBuilder _way; // to that feature
};

} // namespace vtl
