/*
 * Answers questions about road types from one fixed table and from the bits of the enum values.
 * FindBaseRoadTypeData does the lookup for the data getters and for IsRoadAvailableFor; they
 * differ in what a missing row leads to: an error, a log entry with null, or just false.
 * IsBaseRoadType and IsCrossing don't use the table.
 */
#include "Definitions/Roads/BaseRoadTypes.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"

#include <bit>

namespace vtl {

namespace {

const BaseRoadTypeData* FindBaseRoadTypeData(RoadType type) {
    using enum RoadType;
    using Flags = RoadPathingFlags;
    namespace Contexts = GameContextExtensions;
    // Static because the Tunnel row holds only a span of it, which must not outlive the array.
    static constexpr GameContext MarsOnly[] = {GameContext::MissionToMarsEvent};
    static const BaseRoadTypeData table[] = {
        {None, None, Flags::None, Contexts::All(), "Roads"},
        {Road, Road, Flags::None, Contexts::AllExceptM2M(), "Roads"},
        {OneWayRoad, Road, Flags::OneWayMoveDirection, Contexts::AllExceptM2M(), "Roads"},
        {Path, Path, Flags::None, Contexts::AllExceptM2M(), "Roads"},
        {MuddyPath, Path, Flags::None, Contexts::None(), "Roads"},
        {SnowyPath, Path, Flags::None, Contexts::None(), "Roads"},
        {River, River, Flags::DisallowMoveToCrossings, Contexts::AllExceptM2M(), "Roads"},
        {Railroad, Railroad, Flags::DisallowCornersAtFourWay, Contexts::DefaultOnly(), "Roads"},
        {Tunnel, Tunnel, Flags::None, MarsOnly, "GridObjects"},
    };
    return QuorLinq::FindBy(table, &BaseRoadTypeData::roadType, type);
}

std::string DescribeMissingRoadType(RoadType type) {
    return fmt::format("There is no BaseRoadTypeData available for RoadType '{}'", engine::ToText(type));
}

} // namespace

const BaseRoadTypeData& GetBaseRoadTypeData(RoadType type) {
    const BaseRoadTypeData* data = FindBaseRoadTypeData(type);
    // A throw as the other operand keeps this an lvalue, so the reference is to the static row and
    // not to a copy.
    return data ? *data : throw engine::Error(DescribeMissingRoadType(type));
}

const BaseRoadTypeData* TryGetBaseRoadTypeData(RoadType type) {
    const BaseRoadTypeData* data = FindBaseRoadTypeData(type);
    if (!data) {
        engine::Log::Error("{}", DescribeMissingRoadType(type));
    }
    return data;
}

// A single kind has one bit set. None has no bit and fails here, although it has a row in the
// table.
bool IsBaseRoadType(RoadType type) {
    return std::has_single_bit(std::uint32_t(type)) && engine::IsDefined(type);
}

// A crossing is the sum of its two kinds: RoadOverWater is 5, Road 1 plus River 4. All (-1, 32
// bits) and Any (255, 8 bits) fail the count.
bool IsCrossing(RoadType type) {
    return std::popcount(std::uint32_t(type)) == 2 && engine::IsDefined(type);
}

bool IsRoadAvailableFor(RoadType type, GameContext context) {
    const BaseRoadTypeData* data = FindBaseRoadTypeData(type);
    return data && QuorLinq::Contains(data->availableForContexts, context);
}

} // namespace vtl
