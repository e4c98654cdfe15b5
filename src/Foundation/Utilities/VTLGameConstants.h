#pragma once

#include "Engine/Base/Enum.h"

#include <string>

namespace vtl {

class LocalizedString;

ENUM(PlatformType, Playstore, IOS, WSA)

// How a player is signed in to the game's backend.
ENUM(PellorAuthenticationType, None, UsernamePassword, GooglePlay, GameCenter, SignInWithApple, Facebook)

// Who this game is, and where its pages are.
namespace VTLGameConstants {

inline constexpr char GameTitle[] = "Vantreel 6";
inline constexpr char GameShortcode[] = "VTL6";
inline constexpr int BuildNumber = 116482;

inline constexpr char CurrentPlatform[] = "PLAYSTORE"; // as servers know it
inline constexpr PlatformType CurrentPlatformType = PlatformType::Playstore;
inline constexpr bool SocialServiceSupported = true;

// What a publisher fills in.
inline constexpr char AppID[] = "example.vantreel.city6";
inline constexpr char UpdateUrl[] = "https://store.vantreel.example/apps?id=example.vantreel.city6";
inline constexpr char CompanyWebsite[] = "https://www.vantreel.example";
inline constexpr char TermsOfServiceUrl[] = "https://www.vantreel.example/terms-of-service/";
inline constexpr char PrivacyPolicyUrl[] = "https://www.vantreel.example/privacy-policy/";
inline constexpr char GiftCodesUrl[] = "https://gifts.vantreel.example";
inline constexpr char DeepLinkingDomain[] = "link.vantreel.example";
inline constexpr char DeepLinkingDevDomain[] = "link-staging.vantreel.example";
inline constexpr char SupportEmailAddress[] = "support@vantreel.example";

// Query keys of links that bring gifts.
inline constexpr char FriendCodeId[] = "friendcode";
inline constexpr char GiftCodeId[] = "giftcode";

inline constexpr float ReferenceDPI = 96;
float GetCurrentDPI(); // dots per inch of the screen, the reference if the device doesn't know

std::string GetVersionString(); // "6.3.1 (Build 116482)"

// The name that players know a way to sign in by.
LocalizedString GetSocialName(PellorAuthenticationType type);

// Opens a mail to the support, with what it needs to know of the player.
std::string GetSupportEmailString(const std::string& playerId, const std::string& feedback);

// The page where friends pick up a gift.
std::string GetGiftCodeUrl(const std::string& friendCode, const std::string& giftCode = {});

} // namespace VTLGameConstants
} // namespace vtl
