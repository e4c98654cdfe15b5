/*
 * Fills three labels from plain values, so that two cities can stand side by side in the same form
 * and a linked account can be shown the same way without a date.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/UI/Text/VTLText.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// A saved city, by its owner, its level and when it was saved.
class CloudStorageConflictGroupView : public engine::Component {
public:
    FIELDS(Component, _level, _owner, _date)

    void Initialize(const std::string& displayName, std::int32_t level, std::optional<engine::DateTime> utcTime = {}) {
        _owner->SetLocalizedString(ToPlayerName(displayName));
        _level->SetLocalizedString(Localization::Integer(level));
        // The time comes in as UTC and is shown as local time. Without one the label gets empty
        // text, so no earlier date stays on it.
        _date->SetLocalizedString(utcTime ? Localization::Date(utcTime->ToLocalTime(), DateFormatting::DateHourMinute)
                                          : Localization::LiteralEmpty());
    }

private:
    engine::Ref<VTLText> _level, _owner, _date;
};

} // namespace vtl
