#pragma once

#include "Definitions/Outreach/OutreachProperties.h"
#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/SceneObjects/SingletonBehaviour.h"

#include <string>

namespace vtl {

struct FeatureFlagProperties;

// Shares the screen for the buttons on popups of rewards.
class NativeSharingView : public SingletonBehaviour<NativeSharingView> {
public:
    void Initialize(const FeatureFlagProperties& flags, const NativeSharingButtonProperties& buttons);

    static bool IsButtonEnabled(NativeSharingButtonType type);
    void CreateAndShareScreenshot(std::string body);

private:
    engine::Routine ShareScreenshotRoutine(std::string body);

    const FeatureFlagProperties* _flags = nullptr;
    const NativeSharingButtonProperties* _buttons = nullptr;
    bool _isSharing = false;
};

// Hides itself unless the balance wants buttons of its type. Begin with sharing/button.
class NativeSharingButton : public engine::Component {
public:
    FIELDS(engine::Component, _buttonType)
    METHODS(engine::Component, OnShareButtonClicked)

    void SetButtonType(NativeSharingButtonType type); // in a popup that shows rewards of several kinds
    void OnShareButtonClicked();

protected:
    void OnEnabled() override;

private:
    NativeSharingButtonType _buttonType = NativeSharingButtonType::FortuneSpinner;
};

// Its `target` shows only in shared pictures, as a logo does, or never in them, as a button.
class NativeSharingScreenshotToggle : public engine::Component {
public:
    FIELDS(engine::Component, _target, _activeInScreenshot)

    void SetInScreenshot(bool isInScreenshot) const { _target->SetActive(isInScreenshot == _activeInScreenshot); }

private:
    engine::Ref<engine::SceneObject> _target;
    bool _activeInScreenshot = false;
};

} // namespace vtl
