/*
 * Names the social media pages that the welcome scene's buttons choose from.
 */
#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

ENUM(SocialMediaType, Instagram, Facebook, FacebookFanGroup, X, YouTube, Discord)

} // namespace vtl
