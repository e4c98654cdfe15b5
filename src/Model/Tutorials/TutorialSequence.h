#pragma once

#include "Definitions/Tutorials/TutorialType.h"

#include <vector>

namespace vtl {

// The numbers are reported.
ENUM(TutorialSequenceType, None, InitialSequence, UpgradeBuilding, WarehouseSequence, CurrencyConversionSequence,
     ExpansionSequence, BigWarehouseSequence, FortuneSpinnerSequence, WoodenTreasureChestSequence,
     PaidTreasureChestSequence, UncollectedQuestsSequence, OneWayRoads, DragRoads, PortalBuilding, BuildingVariations,
     TrainStation, PresentsConversionSequence, PresentsPopupSequence, WeeklyChallengesSequence,
     EventIslandClassicProfit, LEI_Intro, LEI_CurrencyConversion, GPEI, M2M_BuildARocket, M2M_Intro)

// Tutorials that are taken in order, and quit together.
struct TutorialSequence {
    // An error for a tutorial that is in none.
    static const TutorialSequence& Of(TutorialType type);
    int GetTutorialNumberInSequence(TutorialType type) const; // from 0; -1 if it isn't in this one

    TutorialSequenceType sequenceType;
    std::vector<TutorialType> tutorialTypes;
};

} // namespace vtl
