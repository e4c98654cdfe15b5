#pragma once

#include "Engine/Base/Event.h"
#include "Model/Core/Dialogs/DialogSettings.h"

#include <memory>

namespace vtl {

// One conversation. It ends once: with its last line, skipped, or quit.
class Dialog : public std::enable_shared_from_this<Dialog> {
public:
    struct Options {
        engine::Callback<> onFinished; // also when it is skipped
        bool canSkip = false;
        engine::Callback<> onQuit;
        bool canQuit = false;
    };

    Dialog(DialogType type, std::shared_ptr<const DialogSettingsAsset> settings, Options options)
        : _type(type),
          _settings(std::move(settings)),
          _options(std::move(options)) {}

    engine::Event<Dialog&> DialogUpdatedEvent;  // the next line
    engine::Event<Dialog&> DialogFinishedEvent; // in whatever way
    engine::Event<Dialog&> DialogQuitEvent;

    DialogType GetDialogType() const { return _type; }
    const DialogSettingsAsset& GetSettings() const { return *_settings; }
    LocalizedString GetBannerLocalization() const;               // may be none
    const DialogLineSettingsAsset* GetCurrentDialogLine() const; // null after the end
    bool IsAtFirstLine() const { return _lineIndex == 0; }
    bool CanSkipDialog() const { return _options.canSkip; }
    bool CanQuitDialog() const { return _options.canQuit; }

    void TryNextDialogLine();
    void SkipDialog() { End(false); }
    void QuitDialog() { End(true); }

private:
    void End(bool hasQuit);

    DialogType _type;
    std::shared_ptr<const DialogSettingsAsset> _settings;
    Options _options;
    std::size_t _lineIndex = 0;
};

} // namespace vtl
