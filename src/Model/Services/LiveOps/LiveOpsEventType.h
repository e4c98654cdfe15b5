#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// The numbers stand in save files, the names in logs and analytics.
ENUM(LiveOpsEventType, Unknown = -1, SingleIAP = 0, MultiCurrencyIAP, Expansion, Island, Building, ExtraXP, Upgrade,
     CurrencyExchange, LeaderboardEventIsland, Presents, WeeklyChallenges, Announcement, GoldPassEventIsland,
     AdventCalendar, DeepLink, NoAdsSale, BuildingPackSale, EventIsland, BundleOfferSale, URBOfferSale,
     BuildingOfferSale, MissionToMars)

} // namespace vtl
