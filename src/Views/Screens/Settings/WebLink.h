/*
 * Each click handler gives one constant address to the static Open, which passes it to the device.
 * The component holds no state, so it needs no setup before a click.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Utilities/VTLGameConstants.h"

namespace vtl {

// For buttons that lead to one of the maker's pages.
class WebLink : public engine::Component {
public:
    METHODS(Component, OnTermsOfServiceClicked, OnPrivacyPolicyClicked, OnWebsiteClicked)

private:
    void OnTermsOfServiceClicked() { Open(VTLGameConstants::TermsOfServiceUrl); }
    void OnPrivacyPolicyClicked() { Open(VTLGameConstants::PrivacyPolicyUrl); }
    void OnWebsiteClicked() { Open(VTLGameConstants::CompanyWebsite); }
    static void Open(const char* address) { engine::Application::Get().GetDevice().OpenAddress(address); }
};

} // namespace vtl
