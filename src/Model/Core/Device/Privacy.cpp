#include "Model/Core/Device/Privacy.h"

#include "Engine/Scene/Application.h"

#include <algorithm>

namespace vtl {
namespace {

struct PrivateValue {
    std::string_view event;   // empty for a property
    std::string_view name;    // empty for all values of the event
    bool isOfAccount = false; // otherwise of the device
};

// All that reports hold of this kind. Whoever adds to it adds a row.
constexpr PrivateValue PrivateValues[] = {
    {"device_uuid", "id"},
    {"uuid", "id"},
    {"advertisers_id", "id"},
    {"vendor_id", "id"},
    {"android_set_install_referrer", ""},
    {"adjust_data", "adid"},
    {"login_googleplaygames", "id", true},
    {"login_gamecenter", "id", true},
    {"login_pellor", "master_account_id", true},
    {"", "advertising_id"},
    {"", "vendor_id"},
    {"", "user_idfv"},
    {"", "adjust_id"},
    {"", "adjust_adid"},
    {"", "device_name"},
};

} // namespace

Privacy& Privacy::Get() {
    return engine::Application::Get().GetOrAddService<Privacy>();
}

bool Privacy::MayTell(std::string_view event, std::string_view value) const {
    const auto* found = std::ranges::find_if(PrivateValues, [&](const PrivateValue& row) {
        return row.event == event && (row.name.empty() || row.name == value);
    });
    return found == std::end(PrivateValues) || (found->isOfAccount ? MayTellAccount() : MayTellDevice());
}

} // namespace vtl
