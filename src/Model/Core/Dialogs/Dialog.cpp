/*
 * Steps through the lines of a conversation by an index and tells listeners of each step and of
 * the end. An index equal to the number of lines means that it is over.
 */
#include "Model/Core/Dialogs/Dialog.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

LocalizedString Dialog::GetBannerLocalization() const {
    const std::string& key = _settings->bannerLocalizationKey;
    return key.empty() ? LocalizedString() : Localization::Key(key);
}

const DialogLineSettingsAsset* Dialog::GetCurrentDialogLine() const {
    return _lineIndex < _settings->lines.size() ? &_settings->lines[_lineIndex] : nullptr;
}

void Dialog::TryNextDialogLine() {
    if (_lineIndex + 1 >= _settings->lines.size()) {
        return End(false);
    }
    // A listener may let go of the last other reference to this dialog, so it holds itself until
    // the event is through.
    const auto alive = shared_from_this();
    ++_lineIndex;
    DialogUpdatedEvent.Raise(*this);
}

void Dialog::End(bool hasQuit) {
    if (!GetCurrentDialogLine()) {
        return;
    }
    const auto alive = shared_from_this();
    // Set before anybody is told, so that a callback which ends the dialog again returns at the
    // check above.
    _lineIndex = _settings->lines.size();
    engine::Guard("Dialog", [&] { (hasQuit ? _options.onQuit : _options.onFinished)(); });
    DialogFinishedEvent.Raise(*this);
    if (hasQuit) {
        DialogQuitEvent.Raise(*this);
    }
}

} // namespace vtl
