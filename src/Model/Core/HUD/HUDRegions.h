/*
 * Describes sets of display regions as bits of one 64-bit number, and the requests that hide such
 * sets. A region converts to a set with a single bit, and the operators combine sets without
 * changing their operands. The named groups at the end are built from regions and from earlier
 * groups, so a change in a small group carries into the larger ones. A hide request holds its
 * source and its set unchanged for its whole life and announces its end from the destructor.
 */
#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"

#include <cstdint>
#include <initializer_list>

namespace vtl {

// The parts of the head-up display that come and go on their own. Scenes store the numbers.
ENUM(HUDRegionType, None, Level, CurrencyBars, PopulationBars, OngoingQuests, BundleOfferSaleEventButton, RoadsButton,
     MapButton, WheelOfFortuneButton, SocialButton, EventIslandHUDEventBanner, SettingsButton, MagnifyingGlassButton,
     UpgradesButton, URBOfferEventButton, WarehouseButton, HUDEventIslandButton, HUDCatchingCrooksButton, PresentsBar,
     PresentsEventButton, HUDIAPButtons, IslandVisitingHUDHeader, IslandSaleEventButton, StarterPackButton,
     UpgradeSaleEventButton, DoubleXpEventButton, CurrencyExchangeEventButton, AdventCalendarEventButton,
     WeeklyChallengesEventButton, BuildingPackSaleEventButton, BuildingSaleEventButton, HUDVideoButton, PhotoModeButton,
     ExpansionSaleEventButton, CraneOfferHUDButton, IslandVisitingHUDFooter, CranesOverviewButton,
     HUDLeaderboardEventIslandButton, BuildingOfferSaleEventButton, BuildingMicroPackSaleEventButton,
     HUDGoldPassEventIslandButton, NoAdsSaleEventButton, IAPShopButton, BuildingShopButton, CitydexButton, DailyQuests,
     AssetPackDownloadButtons, WelcomeBackOfferButton, OneTapCollect, MissionToMarsEventButton)

// A set of regions.
class HUDRegionFlags {
public:
    // The default is the empty set.
    constexpr HUDRegionFlags() = default;
    // The conversion is implicit on purpose: it lets a region stand wherever a set is expected, as
    // in the lists and operators below. MapButton is 7, so it becomes 1 << 7 = 128. The one is
    // widened to 64 bits before the shift because regions from PhotoModeButton (32) on would not
    // fit an int. A region numbered 64 or more would have no bit.
    constexpr HUDRegionFlags(HUDRegionType type) : _flags(std::uint64_t(1) << int(type)) {}
    // The elements are sets, so a list may mix single regions with whole groups. {RoadsButton,
    // MapButton} gives 64 | 128 = 192. Repeated or overlapping parts do no harm, since the bits
    // are only or-ed.
    constexpr HUDRegionFlags(std::initializer_list<HUDRegionFlags> parts) {
        for (const auto part : parts) {
            _flags |= part._flags;
        }
    }

    constexpr std::uint64_t GetFlags() const { return _flags; }
    // HUDRegionType::None has a bit of its own, bit 0. A set made from it is therefore not empty
    // and differs from HUDRegionFlags::None.
    constexpr bool Contains(HUDRegionType type) const { return (_flags & HUDRegionFlags(type)._flags) != 0; }
    constexpr bool IsEmpty() const { return _flags == 0; }

    constexpr bool operator==(const HUDRegionFlags&) const = default;
    constexpr HUDRegionFlags operator|(HUDRegionFlags other) const { return FromBits(_flags | other._flags); }
    constexpr HUDRegionFlags operator&(HUDRegionFlags other) const { return FromBits(_flags & other._flags); }
    // Flips all 64 bits, including those that belong to no region.
    constexpr HUDRegionFlags operator~() const { return FromBits(~_flags); }
    constexpr HUDRegionFlags operator+(HUDRegionType type) const { return *this | type; }
    // Clears one bit and keeps the rest; taking away a region that is not in the set changes
    // nothing. 192 without MapButton (128) leaves 64, which is RoadsButton.
    constexpr HUDRegionFlags operator-(HUDRegionType type) const { return *this & ~HUDRegionFlags(type); }

    // Only declared here, because the class is still incomplete at this point and cannot have
    // constexpr members of its own type. The values follow below the class.
    static const HUDRegionFlags All, None, TopLeftEventButtons, TopLeftButtons, TopRightButtons, BottomLeft,
        BottomRight, TopLeft, TopRight, TopButtons, TopButtonsAndBanners, Bottom, Top, LiveOpsEventButtons;

private:
    // Goes through the default constructor and sets the bits directly, so that no public
    // constructor takes a raw number that could be mixed up with a region.
    static constexpr HUDRegionFlags FromBits(std::uint64_t bits) {
        HUDRegionFlags result;
        result._flags = bits;
        return result;
    }

    std::uint64_t _flags = 0;
};

// The values are given by hand and leave out 2, so they cannot be taken as a gapless index.
ENUM(HUDRegionHideRequestSource, WorldMap = 0, Popup = 1, IslandCinematic = 3, Tutorial = 4, BuildingOrRoadEditMode = 5,
     CatchingCrooks = 6, Dialog = 7)

// One reason to hide regions, in force from its filing to its withdrawal. Every request is its own: two with the same
// content are two reasons.
class HUDRegionHideRequest {
public:
    HUDRegionHideRequest(HUDRegionHideRequestSource source, HUDRegionFlags regions)
        : _source(source),
          _regions(regions) {}
    // The members are still alive while the event is raised, so subscribers can read the source
    // and the regions. They must not keep the reference, which dangles right after. A subscriber
    // must not let an exception out either, since a destructor that throws ends the program.
    ~HUDRegionHideRequest() { EndedEvent.Raise(*this); }
    // A copy would raise an end of its own when destroyed. Declaring these also rules out moving,
    // so the address of a request stays the same for its whole life.
    HUDRegionHideRequest(const HUDRegionHideRequest&) = delete;
    HUDRegionHideRequest& operator=(const HUDRegionHideRequest&) = delete;

    // Mutable, so that those who hold only a const request can still subscribe.
    mutable engine::Event<const HUDRegionHideRequest&> EndedEvent;

    HUDRegionHideRequestSource GetSource() const { return _source; }
    HUDRegionFlags GetRegions() const { return _regions; }

private:
    HUDRegionHideRequestSource _source;
    HUDRegionFlags _regions;
};

// These constants are evaluated at compile time from top to bottom, so a group has to stand below
// the groups it uses.
inline constexpr HUDRegionFlags HUDRegionFlags::None;
// Has all 64 bits set, so it also covers regions added later. It is not equal to the union of the
// named regions.
inline constexpr HUDRegionFlags HUDRegionFlags::All = ~None;
// A new event button belongs in this list: from here it reaches TopLeftButtons, TopLeft,
// TopButtons, TopButtonsAndBanners, Top and LiveOpsEventButtons.
inline constexpr HUDRegionFlags HUDRegionFlags::TopLeftEventButtons = {
    HUDRegionType::IslandSaleEventButton,        HUDRegionType::WeeklyChallengesEventButton,
    HUDRegionType::BuildingPackSaleEventButton,  HUDRegionType::BuildingMicroPackSaleEventButton,
    HUDRegionType::PresentsEventButton,          HUDRegionType::DoubleXpEventButton,
    HUDRegionType::CurrencyExchangeEventButton,  HUDRegionType::BuildingSaleEventButton,
    HUDRegionType::ExpansionSaleEventButton,     HUDRegionType::AdventCalendarEventButton,
    HUDRegionType::HUDEventIslandButton,         HUDRegionType::HUDLeaderboardEventIslandButton,
    HUDRegionType::HUDGoldPassEventIslandButton, HUDRegionType::UpgradeSaleEventButton,
    HUDRegionType::NoAdsSaleEventButton,         HUDRegionType::BundleOfferSaleEventButton,
    HUDRegionType::URBOfferEventButton,          HUDRegionType::BuildingOfferSaleEventButton,
    HUDRegionType::WelcomeBackOfferButton,       HUDRegionType::MissionToMarsEventButton};
inline constexpr HUDRegionFlags HUDRegionFlags::TopLeftButtons = {
    HUDRegionType::OngoingQuests,        HUDRegionType::DailyQuests,
    HUDRegionType::WheelOfFortuneButton, HUDRegionType::HUDVideoButton,
    HUDRegionType::StarterPackButton,    HUDRegionType::HUDCatchingCrooksButton,
    HUDRegionType::CraneOfferHUDButton,  TopLeftEventButtons};
inline constexpr HUDRegionFlags HUDRegionFlags::TopRightButtons = {
    HUDRegionType::SettingsButton, HUDRegionType::PhotoModeButton,      HUDRegionType::MagnifyingGlassButton,
    HUDRegionType::UpgradesButton, HUDRegionType::CranesOverviewButton, HUDRegionType::AssetPackDownloadButtons,
    HUDRegionType::OneTapCollect};
inline constexpr HUDRegionFlags HUDRegionFlags::BottomLeft = {HUDRegionType::BuildingShopButton,
                                                              HUDRegionType::IAPShopButton, HUDRegionType::RoadsButton,
                                                              HUDRegionType::MapButton};
inline constexpr HUDRegionFlags HUDRegionFlags::BottomRight = {
    HUDRegionType::CitydexButton, HUDRegionType::SocialButton, HUDRegionType::WarehouseButton};
// Adds the level, the bars and the purchase buttons to TopLeftButtons. Code that wants to keep
// those visible takes the smaller group.
inline constexpr HUDRegionFlags HUDRegionFlags::TopLeft = {HUDRegionType::Level, HUDRegionType::CurrencyBars,
                                                           HUDRegionType::PresentsBar, HUDRegionType::HUDIAPButtons,
                                                           TopLeftButtons};
inline constexpr HUDRegionFlags HUDRegionFlags::TopRight = {HUDRegionType::PopulationBars, TopRightButtons};
inline constexpr HUDRegionFlags HUDRegionFlags::TopButtons = {TopLeftButtons, TopRightButtons};
// TopButtons plus the event banner and the visiting header. The level, currency and population
// bars stay out; they come in only with Top.
inline constexpr HUDRegionFlags HUDRegionFlags::TopButtonsAndBanners = {
    HUDRegionType::EventIslandHUDEventBanner, HUDRegionType::IslandVisitingHUDHeader, TopLeftButtons, TopRightButtons};
// The visiting footer is in neither of the two corner groups, so hiding both corners does not hide
// it.
inline constexpr HUDRegionFlags HUDRegionFlags::Bottom = {HUDRegionType::IslandVisitingHUDFooter, BottomLeft,
                                                          BottomRight};
inline constexpr HUDRegionFlags HUDRegionFlags::Top = {HUDRegionType::EventIslandHUDEventBanner,
                                                       HUDRegionType::IslandVisitingHUDHeader, TopLeft, TopRight};
// A second name for the same bits, so the two compare equal.
inline constexpr HUDRegionFlags HUDRegionFlags::LiveOpsEventButtons = TopLeftEventButtons;

} // namespace vtl
