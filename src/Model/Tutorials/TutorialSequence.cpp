/*
 * Holds the fixed table that assigns tutorials to sequences, and finds the sequence of a type and
 * the place of a type within it. Of searches the rows with GetTutorialNumberInSequence, the same
 * method that gives a tutorial its reported number.
 */
#include "Model/Tutorials/TutorialSequence.h"

#include "Engine/Base/Error.h"

#include <algorithm>
#include <fmt/format.h>

namespace vtl {

const TutorialSequence& TutorialSequence::Of(TutorialType type) {
    using enum TutorialType;
    using Sequence = TutorialSequenceType;
    // Made once, at the first call, and kept until the program ends, so tutorials can hold
    // references into it. The order within a row sets the numbers: Start is 0 and BuildRoad is 3,
    // so an insertion shifts those behind it.
    static const TutorialSequence sequences[] = {
        {Sequence::InitialSequence,
         {Start, BuildResidential, FinishConstruction, BuildRoad, BuildCommercial, BuildCommunity, Cranes, CraneGift,
          CityStatsBars}},
        {Sequence::UpgradeBuilding, {UpgradeBuilding}},
        {Sequence::WarehouseSequence, {Warehouse}},
        {Sequence::CurrencyConversionSequence, {CurrencyConversion}},
        {Sequence::ExpansionSequence, {Expansion}},
        {Sequence::BigWarehouseSequence, {BigWarehouse}},
        {Sequence::FortuneSpinnerSequence, {FortuneSpinner}},
        {Sequence::WoodenTreasureChestSequence, {FreeTreasureChest}},
        {Sequence::PaidTreasureChestSequence, {PaidTreasureChest}},
        {Sequence::UncollectedQuestsSequence, {UncollectedQuests}},
        {Sequence::OneWayRoads, {OneWayRoads}},
        {Sequence::DragRoads, {DragRoads}},
        {Sequence::PortalBuilding, {PortalBuilding}},
        {Sequence::BuildingVariations, {BuildingVariations}},
        {Sequence::TrainStation, {TrainStation}},
        {Sequence::PresentsConversionSequence, {PresentsEventConversion}},
        {Sequence::PresentsPopupSequence, {PresentsEventPopup}},
        {Sequence::WeeklyChallengesSequence, {WeeklyChallengesPopup}},
        {Sequence::EventIslandClassicProfit, {EventIslandClassicProfit}},
        {Sequence::LEI_Intro, {LEI_Intro}},
        {Sequence::LEI_CurrencyConversion, {LEI_CurrencyConversion}},
        {Sequence::GPEI, {GPEI_Intro}},
        {Sequence::M2M_BuildARocket, {M2M_BuildARocket}},
        {Sequence::M2M_Intro, {M2M_Intro}},
    };
    // The first row with the type wins, so a type should be in one row only.
    for (const TutorialSequence& sequence : sequences) {
        if (sequence.GetTutorialNumberInSequence(type) >= 0) {
            return sequence;
        }
    }
    // Also reached for None. A new tutorial type needs a row above before a tutorial of it can be
    // made.
    throw engine::Error(fmt::format("Tutorial {} is not part of a sequence!", engine::ToText(type)));
}

int TutorialSequence::GetTutorialNumberInSequence(TutorialType type) const {
    const auto found = std::ranges::find(tutorialTypes, type);
    return found == tutorialTypes.end() ? -1 : int(found - tutorialTypes.begin());
}

} // namespace vtl
