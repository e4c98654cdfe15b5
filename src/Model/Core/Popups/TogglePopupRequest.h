#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <string>

namespace vtl {

// A question that is answered with a switch. Each change is told at once.
struct TogglePopupRequest : PopupRequest {
    TogglePopupRequest(bool on, LocalizedString title, LocalizedString body, engine::Callback<bool> onChanged,
                       std::string screenName)
        : isOn(on),
          titleText(std::move(title)),
          bodyText(std::move(body)),
          valueChangedCallback(std::move(onChanged)),
          analyticsScreenName(std::move(screenName)) {}

    bool isOn;
    LocalizedString titleText, bodyText;
    engine::Callback<bool> valueChangedCallback;
    std::string analyticsScreenName;
};

} // namespace vtl
