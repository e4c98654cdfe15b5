#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Views/World/RewardImages/RewardImageData.h"

#include <vector>

namespace vtl {

class PopupManager;
class RewardImageClickComponent;
class RewardImageComponent;

// Any kind of reward, shown by those of the components below it that know the kind. A tap on a building tells more
// about it. Templates: rewards/card with a frame and a name, rewards/image without.
class RewardImage : public engine::Component, public IObjectPoolElement {
public:
    METHODS(engine::Component, OnClicked)

    void Initialize(const RewardImageData& data, PopupManager& popups); // again at any time
    void Deinitialize() override;

    void OnClicked();

private:
    engine::Ref<RewardImageComponent> _activeComponent; // the last that took the data
};

// Shows one kind of reward with its object, and switches that off for other kinds.
class RewardImageComponent : public engine::Component {
public:
    bool TryInitialize(const RewardImageData& data, PopupManager& popups); // whether it knows the kind
    virtual void Deinitialize() {}

    virtual bool IsClickable() const { return false; }
    virtual void OnClicked() {}

protected:
    virtual bool Accepts(const RewardImageData& data) const = 0;
    virtual void Initialize(const RewardImageData& data, PopupManager& popups) = 0;
};

ENUM(RewardImageDisableType, DisableSceneObject, DisableComponent, SetUninteractable)

// Switches the button of its object off while the reward can't be tapped.
class RewardImageClickComponent : public engine::Component {
public:
    FIELDS(engine::Component, _disableType)

    void Toggle(bool active);

private:
    RewardImageDisableType _disableType = RewardImageDisableType::DisableSceneObject;
};

} // namespace vtl
