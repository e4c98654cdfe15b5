#pragma once

#include "Model/Services/Consent/ConsentManager.h"

namespace vtl {

// Asks on a sheet, and keeps the time of the answer in the preferences.
class DesktopConsentRequester : public IConsentRequester {
public:
    bool HasConsent() const override { return GetConsentRequestTimeStamp() > 0; }
    std::int64_t GetConsentRequestTimeStamp() const override;
    void ShowConsentDialog(const ConsentDialog& dialog, engine::Callback<bool> onAnswer) override;
};

} // namespace vtl
