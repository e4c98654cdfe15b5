/*
 * Maps a kind of social media page to its fixed address and opens that address through the
 * application's device. The address is looked up first, so a type without a page fails before
 * anything is shown or logged.
 */
#include "Model/Core/Device/SocialMediaLinks.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"

#include <fmt/format.h>

namespace vtl::SocialMediaLinks {

std::string GetUrl(SocialMediaType type) {
    switch (type) {
    case SocialMediaType::Instagram:
        return "https://instagram.vantreel.example";
    case SocialMediaType::Facebook:
        return "https://facebook.vantreel.example";
    case SocialMediaType::FacebookFanGroup:
        return "https://facebook.vantreel.example/fans";
    case SocialMediaType::X:
        return "https://x.vantreel.example";
    case SocialMediaType::YouTube:
        return "https://youtube.vantreel.example";
    case SocialMediaType::Discord:
        return "https://discord.vantreel.example";
    }
    // Reached only by a value that no case above names, since the switch has no default.
    throw engine::Error(fmt::format("There is no social media page of type {}.", engine::ToText(type)));
}

void OpenUrl(SocialMediaType type) {
    engine::Application::Get().GetDevice().OpenAddress(GetUrl(type));
    Analytics::LogEvent("social_media_link_opened", {{"social_media_type", engine::ToText(type)}});
}

} // namespace vtl::SocialMediaLinks
