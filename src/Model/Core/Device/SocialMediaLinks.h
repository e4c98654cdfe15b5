#pragma once

#include "Engine/Base/Enum.h"

#include <string>

namespace vtl {

ENUM(SocialMediaType, Instagram, Facebook, FacebookFanGroup, X, YouTube, Discord)

namespace SocialMediaLinks {

// The game's page there. An error for a number without a page.
std::string GetUrl(SocialMediaType type);

// Shows the page in the device's browser and reports it.
void OpenUrl(SocialMediaType type);

} // namespace SocialMediaLinks
} // namespace vtl
