#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// The sound effects. Each has a file of its name in content/sounds.
ENUM(Clip, None = -1, LevelUp, PlaceBuilding, PlaceRoad, ButtonClick, QuestComplete, Demolish, Speedup, UpgradeBuilding,
     CollectXP, LiftBuilding, DropBuilding, MoveBuilding, NewBuilding, FlipBuilding, SceneryDestroy, ChestAppear,
     ChestHitFloor, ChestCoins, ChestClose, ChestDisappear, ChestCollect, Woosh, ToWorldMap, ToIsland, PopupOpen,
     PopupClose, IAPCompleted, CollectCoinsCash, ToggleClick, ConstructionFinished, CoinsCashSpent, SplashQuorvane,
     TreasureChestBurstOpen, TreasureChestBurstOpen2, TreasureChestClose, TreasureChestEnter, TreasureChestIdleWiggle,
     TreasureChestLeaveRegular, TreasureChestShake, TreasureChestTap1, TreasureChestTap2, TreasureChestTap3, ShowReward,
     WheelOfFortuneTick, WheelOfFortuneSuccess, WheelOfFortuneCollect, LEI_RankUp_Small, RewardPling,
     TreasureChestOpenTap, TreasureChestItemDrop, CurrencyFountain, Click = 59, LEI_RankUp_Big, FogHorn, CapturePhoto,
     SplashScreen, CatchingCrooksSiren = 65, CrookGrunt, SuccesPling, LEI_RankDown_Small, LEI_RankDown_Big,
     GPEI_Lock_Open, Tooltip, FrameClick, RocketLaunch)

// Of those that are asked for, the last in this list plays.
ENUM(MusicScene, None, Game, Welcome, EventIsland, CatchingCrooks)

ENUM(AudioTypeFlags, None = 0, SoundEffect = 1, Music = 2, All = -1)
ENUM_FLAGS(AudioTypeFlags)

} // namespace vtl
