/*
 * Describes the pieces a process display is put together from: buttons, time, progress bar, icon
 * and texts. Their common base keeps the process, and they differ in which part of the state they
 * read in UpdateVisuals. OnInitialized runs once per process and is where remembered prices and
 * seconds are cleared, since a view may be given one process after another.
 */
#pragma once

#include "Views/Screens/Common/Popups/GenericPopupBody.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Text/VTLText.h"

#include <optional>

namespace vtl {

class PopupManager;
class PopupRequest;

// A button. It switches its own object on and off.
class UpspeedableProcessButtonView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _button)

    void UpdateVisuals(const State& state) override { _button->SetInteractable(state.interactable); }

private:
    engine::Ref<VTLButton> _button;
};

// Cancels the process, after a confirmation popup if cancelling would lose the price. An open
// question has to go when the process ends or the view is released, hence the overrides of both
// UpdateVisuals and Deinitialize.
class UpspeedableProcessCancelButtonView : public UpspeedableProcessButtonView {
public:
    FIELDS(UpspeedableProcessButtonView, _cancelled)
    METHODS(UpspeedableProcessButtonView, OnCancelClicked)

    void Deinitialize() override;
    void UpdateVisuals(const State& state) override;
    void OnCancelClicked();

protected:
    void OnInitialized(const std::shared_ptr<IIconSettings>&) override;

private:
    void Cancel(UpspeedableProcess& process);
    void Ask();
    PopupManager& GetPopups() const;
    void DropQuestion();

    engine::Event<> _cancelled;
    // Null until a question is asked; DropQuestion sets it back to null.
    std::shared_ptr<PopupRequest> _question;
};

// Offers a speedup for currency and shows its price, which is redrawn only when the amount
// changes.
class UpspeedableProcessCurrencySpeedupButtonView : public UpspeedableProcessButtonView {
public:
    FIELDS(UpspeedableProcessButtonView, _currencyView)
    METHODS(UpspeedableProcessButtonView, OnSpeedupClicked)

    void UpdateVisuals(const State& state) override;
    void OnSpeedupClicked();

protected:
    // Without the reset, a new process that is finished already would keep the price of the one
    // before.
    void OnInitialized(const std::shared_ptr<IIconSettings>&) override { _shownCost.reset(); }

private:
    engine::Ref<CurrencyView> _currencyView;
    std::optional<std::int64_t> _shownCost;
};

// Closes the popup in which the process is shown.
class UpspeedableProcessWaitButtonView : public UpspeedableProcessButtonView {
public:
    FIELDS(UpspeedableProcessButtonView, _showIfVideoAvailable, _showIfCanCancel)
    METHODS(UpspeedableProcessButtonView, OnWaitClicked)

    void UpdateVisuals(const State& state) override;
    void OnWaitClicked();

private:
    // While false, hides the button as long as a video is offered; the next flag does the same for
    // a process that can be cancelled.
    bool _showIfVideoAvailable = false;
    bool _showIfCanCancel = false;
};

// Ends the process for a video, or halves its time.
class UpspeedableProcessVideoButtonView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _watchVideoButton, _speedupType)

    void Deinitialize() override;
    void UpdateVisuals(const State& state) override;

protected:
    void OnInitialized(const std::shared_ptr<IIconSettings>& icon) override;

private:
    engine::Ref<WatchVideoButton> _watchVideoButton;
    // Copied into the click callback in OnInitialized but read afresh for visibility at each
    // update, so a change while a process is shown would set the two apart.
    SpeedupType _speedupType = SpeedupType::Instant;
};

// Shows the time left in whole seconds: 59.9 and 59.2 both count as 59 and need no new text.
class UpspeedableProcessTimeLeftView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _text)

    void UpdateVisuals(const State& state) override;

protected:
    void OnInitialized(const std::shared_ptr<IIconSettings>&) override { _shownSeconds.reset(); }

private:
    engine::Ref<VTLText> _text;
    std::optional<int> _shownSeconds;
};

// Remembers nothing: the bar is given the progress at each update.
class UpspeedableProcessProgressBarView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _progressBar)

    void UpdateVisuals(const State& state) override { _progressBar->SetProgress(state.completionPercentage); }

private:
    engine::Ref<ProgressBar> _progressBar;
};

// Switches a text between two styles as the process is paused and resumed.
class UpspeedableProcessTextStyle : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _text, _defaultStyle, _pausedStyle)

    void UpdateVisuals(const State& state) override;

private:
    engine::Ref<VTLText> _text;
    TextStyleType _defaultStyle = TextStyleType::Outline_WhiteOnBlack;
    TextStyleType _pausedStyle = TextStyleType::Outline_RedOnDarkRed;
    // Empty before the first update, so that one sets a style whichever value comes. It is not
    // reset for a new process, as it still tells which style was applied last.
    std::optional<bool> _wasPaused;
};

class UpspeedableProcessIconView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _image)

protected:
    void OnInitialized(const std::shared_ptr<IIconSettings>& icon) override { _image->ApplySettings(icon.get()); }

private:
    engine::Ref<GenericPopupImage> _image;
};

// Says the price in a sentence.
class UpspeedableProcessSpeedupPopupBodyView : public UpspeedableProcessComponentView {
public:
    FIELDS(UpspeedableProcessComponentView, _bodyText)

    void UpdateVisuals(const State& state) override;

protected:
    void OnInitialized(const std::shared_ptr<IIconSettings>&) override { _shownCost.reset(); }

private:
    engine::Ref<VTLText> _bodyText;
    // The amount in the sentence on show. It outlasts the end of the process, so the sentence does
    // not change to the cost of an ended one.
    std::optional<std::int64_t> _shownCost;
};

} // namespace vtl
