/*
 * Builds the texts and links that depend on the running game, the device or the player. The
 * version text is reused in support mails, and the gift link takes its base address from the
 * server list before it falls back to the constant.
 */
#include "Foundation/Utilities/VTLGameConstants.h"

#include "Engine/Network/WebForm.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Utilities/URLBuilder.h"
#include "Foundation/Utilities/VTLGameVersion.h"

#include <fmt/format.h>

namespace vtl::VTLGameConstants {

float GetCurrentDPI() {
    const float reported = engine::Application::Get().GetDevice().GetFacts().dotsPerInch;
    // Zero or less counts as unknown, so callers can divide by the result.
    return reported > 0 ? reported : ReferenceDPI;
}

std::string GetVersionString() {
#ifdef NDEBUG
    // Release builds define NDEBUG and show "6.3.1 (Build 116482)"; others show "6.3.1 (Debug
    // Build 116482)".
    constexpr auto kind = "";
#else
    constexpr auto kind = "Debug ";
#endif
    return fmt::format("{} ({}Build {})", ToText(VTLGameVersion::Current), kind, BuildNumber);
}

LocalizedString GetSocialName(PellorAuthenticationType type) {
    switch (type) {
    case PellorAuthenticationType::UsernamePassword:
        return Localization::Key("your_account");
    case PellorAuthenticationType::GooglePlay:
        return Localization::Literal("Google Play");
    case PellorAuthenticationType::GameCenter:
        return Localization::Literal("Game Center");
    // Takes in None, and also SignInWithApple and Facebook, which have no name here.
    default:
        return Localization::Literal("NOT AVAILABLE");
    }
}

std::string GetSupportEmailString(const std::string& playerId, const std::string& feedback) {
    using Localization::Translate, Localization::Key;
    const std::string body =
        fmt::format("{}\n\n{}\n\n###{}###\nPlayerId: {}\nGame Version: {}\n\n", Translate(Key("dear_customer_support")),
                    feedback, Translate(Key("dont_remove_support_ids")), playerId, GetVersionString());
    // Subject and body are escaped separately, after they are put together. The line breaks and
    // "###" of the body, or an '&' in the feedback, would otherwise break the link apart.
    return fmt::format("mailto:{}?subject={}&body={}", SupportEmailAddress,
                       engine::EscapeForUrl(fmt::format("{} Support Request", GameTitle)), engine::EscapeForUrl(body));
}

std::string GetGiftCodeUrl(const std::string& friendCode, const std::string& giftCode) {
    const std::string server = GetServerAddress("gifts");
    URLBuilder url(server.empty() ? GiftCodesUrl : server);
    url.AddParameter(FriendCodeId, friendCode);
    // Without a gift code the key is left out entirely, so the link carries the friend code alone.
    if (!giftCode.empty()) {
        url.AddParameter(GiftCodeId, giftCode);
    }
    return url.Build();
}

} // namespace vtl::VTLGameConstants
