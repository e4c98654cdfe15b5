/*
 * Decides which share buttons may show, and shares a picture of the screen when one is tapped. The
 * tap goes from the button to the single view, whose routine sets the screenshot toggles for the
 * picture, waits for the sharing routine and sets them back. One share runs at a time.
 */
#include "Views/UI/Sharing/NativeSharingView.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Outreach/NativeSharing.h"

#include <utility>

namespace vtl {

namespace {

void SetScreenshotToggles(bool isInScreenshot) {
    for (const auto* toggle : engine::Application::Get().GetScenes().FindComponents<NativeSharingScreenshotToggle>()) {
        toggle->SetInScreenshot(isInScreenshot);
    }
}

} // namespace

void NativeSharingView::Initialize(const FeatureFlagProperties& flags, const NativeSharingButtonProperties& buttons) {
    _flags = &flags;
    _buttons = &buttons;
}

// The order matters: both pointers are null until Initialize, so _flags is tested before anything
// is read through it or _buttons.
bool NativeSharingView::IsButtonEnabled(NativeSharingButtonType type) {
    const NativeSharingView* view = IsAvailable() ? GetInstance() : nullptr;
    return view && view->_flags && NativeSharing::IsAvailable() && view->_flags->nativeSharingButtonsEnabled &&
           view->_buttons->buttonEnabledStatus.at(type);
}

void NativeSharingView::CreateAndShareScreenshot(std::string body) {
    // The exchange sets the mark and returns its former value, so a call during a running share is
    // dropped along with its text.
    if (!std::exchange(_isSharing, true)) {
        StartRoutine(ShareScreenshotRoutine(std::move(body)));
    }
}

engine::Routine NativeSharingView::ShareScreenshotRoutine(std::string body) {
    SetScreenshotToggles(true);
    co_yield NativeSharing::CreateAndShareScreenshotFromScreenRoutine(std::move(body));
    SetScreenshotToggles(false);
    // Cleared last, so a new share can't begin before the toggles are back.
    _isSharing = false;
}

void NativeSharingButton::OnEnabled() {
    if (!NativeSharingView::IsButtonEnabled(_buttonType)) {
        GetObject().SetActive(false);
    }
}

void NativeSharingButton::SetButtonType(NativeSharingButtonType type) {
    _buttonType = type;
    // Unlike OnEnabled, which only hides, this also brings back a button that an earlier type had
    // hidden.
    GetObject().SetActive(NativeSharingView::IsButtonEnabled(type));
}

void NativeSharingButton::OnShareButtonClicked() {
    const auto now = engine::Application::Get().GetClock().GetUtcNow().ToLocalTime();
    NativeSharingView::GetInstance()->CreateAndShareScreenshot(
        Localization::Translate(Localization::Date(now, DateFormatting::Time)));
}

} // namespace vtl
