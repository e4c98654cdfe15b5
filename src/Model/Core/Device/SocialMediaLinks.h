#pragma once

#include "Definitions/Start/SocialMediaType.h"

#include <string>

namespace vtl {

namespace SocialMediaLinks {

// The game's page there. An error for a number without a page.
std::string GetUrl(SocialMediaType type);

// Shows the page in the device's browser and reports it.
void OpenUrl(SocialMediaType type);

} // namespace SocialMediaLinks
} // namespace vtl
