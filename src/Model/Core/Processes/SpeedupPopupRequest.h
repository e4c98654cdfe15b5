/*
 * Carries a running process together with the looks of the popup that offers to shorten it. The
 * setters return the request, so they can be chained after construction, and the getters hand the
 * values to whoever shows it. Validity is asked of the process itself, which therefore must not be
 * null.
 */
#pragma once

#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Processes/UpspeedableProcess.h"

#include <memory>
#include <string>
#include <utility>

namespace vtl {

// Shows a running process with the ways to shorten it.
class SpeedupPopupRequest : public PopupRequest {
public:
    SpeedupPopupRequest(std::shared_ptr<UpspeedableProcess> process, std::string analyticsScreenName,
                        GameContext context)
        : PopupRequest({.context = context}),
          _process(std::move(process)),
          _analyticsScreenName(std::move(analyticsScreenName)) {}

    // Sets both texts: a later call with only a title empties the subtitle.
    SpeedupPopupRequest& SetTexts(LocalizedString title, LocalizedString subtitle = {}) {
        _title = {std::move(title)};
        _subtitle = {std::move(subtitle)};
        return *this;
    }
    SpeedupPopupRequest& SetIcon(std::shared_ptr<IIconSettings> icon) {
        _icon = std::move(icon);
        return *this;
    }
    SpeedupPopupRequest& SetHeader(PopupHeaderStyleType style) {
        _headerStyle = style;
        return *this;
    }

    const std::shared_ptr<UpspeedableProcess>& GetUpspeedableProcess() const { return _process; }
    const std::string& GetAnalyticsScreenName() const { return _analyticsScreenName; }
    PopupHeaderStyleType GetPopupHeaderStyleType() const { return _headerStyle; }
    const TextSettings& GetTitle() const { return _title; }
    const TextSettings& GetSubtitle() const { return _subtitle; }
    const std::shared_ptr<IIconSettings>& GetIconSettings() const { return _icon; }

    // A cancelled process counts as finished too, so its request is no longer valid.
    bool IsValid() const override { return !_process->IsFinished(); }
    bool IsStillValid() const override { return true; } // it shows how the time runs down, and closes by itself
    bool SellsForIsland() const override { return true; }

private:
    // Shared, so the process stays alive as long as the request does, even if its owner lets go of
    // it.
    std::shared_ptr<UpspeedableProcess> _process;
    std::string _analyticsScreenName;
    PopupHeaderStyleType _headerStyle = PopupHeaderStyleType::Rounded_White;
    TextSettings _title, _subtitle;
    std::shared_ptr<IIconSettings> _icon;
};

} // namespace vtl
