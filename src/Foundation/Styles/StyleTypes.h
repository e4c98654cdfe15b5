#pragma once

#include "Engine/Base/Enum.h"

// The looks that texts, buttons and popups ask for by name. Settings and scenes store the numbers.
namespace vtl {

// None leaves a text as it is.
ENUM(TextStyleType, None = -1, Default_White, Default_Black, Default_Red, Default_Green, Default_Blue, Default_Purple,
     Default_BlueDark, Button_Green, Button_Red, Button_Blue, Button_Gray, Button_Gold, Button_Purple, Button_BlueGray,
     Button_Orange, Button_Sky, Button_White, Shadow_BlueOnBlue, Gradient_XpStarBrown, Button_Social,
     Gradient_EventYellow = 21, Shadow_WhiteOnBlack, Outline_BlackOnWhite, Shadow_WhiteOnPurple, Shadow_WhiteOnOrange,
     Shadow_WhiteOnDarkBlue, Shadow_WhiteOnGreen, Shadow_WhiteOnLightBlue, Shadow_GreyOnBlack, Shadow_WhiteOnRed,
     DailyProgress_TitlePending, DailyProgress_TitleCollected, Gradient_UltraRarePurple, Default_Pink, Button_Black,
     Default_Sky, Outline_WhiteOnBlack, Outline_GreenOnDarkGreen, Outline_RedOnDarkRed, Outline_YellowOnOrange,
     Shadow_BlueOnBlack, Outline_VibrantPurpleOnBlack, Gradient_UltraRareWhitePurple, BuildingPack_Winter,
     BuildingPack_Pirate, BuildingPack_AmericanFootball, BuildingPack_StreetVendor, BuildingPack_Easter,
     BuildingPack_Circus, BuildingPack_MiniGolf, BuildingPack_SummerHoliday, LEI_BronzeLeague, LEI_SilverLeague,
     LEI_GoldLeague, LEI_DiamondLeague, BuildingPack_Wedding, BuildingPack_StreetPerformers, GPEI_GoldPass,
     Gradient_EventYellowTitle, Shadow_Gold, Gradient_PopupHeaderBrown, BuildingPack_CreepyCemetery, BuildingPack_Farm,
     BuildingPack_Foliage, Outline_BlueOnBlack, Citydex_Title, Citydex_Text, Citydex_TextLocked,
     BuildingPack_BlockParty, BuildingPack_ChinaTown, Title_WhiteOnBlue, BuildingPack_VillageLife,
     BuildingPack_WinterWonderland, BuildingPack_Campus, BuildingPack_Tarvessa, BuildingPack_FireworksFestival,
     BuildingPack_Valentines, BuildingPack_WinterGames, BuildingPack_WildWildWest, BuildingPack_BunnyBlossom,
     BuildingPack_MaharajasTreasure, M2M_Title, Default_BlueLight, BuildingPack_PastelPromenade, BuildingPack_SoccerCup,
     BuildingPack_ToyLife)

// None leaves a button as it is.
ENUM(ButtonStyleType, None = -1, RectangleLarge_Green, RectangleLarge_Red, RectangleLarge_Blue, RectangleLarge_Gray,
     RectangleLarge_Gold, RectangleLarge_Purple, RectangleLarge_BlueGray, RectangleLarge_Orange, RectangleLarge_Sky,
     RectangleLarge_White, RectangleSmall_Green, RectangleSmall_Red, RectangleSmall_Blue, RectangleSmall_Gray,
     RectangleSmall_Gold, RectangleSmall_Purple, RectangleSmall_BlueGray, RectangleSmall_Orange, RectangleSmall_Sky,
     RectangleSmall_White, RectangleLarge_Social, RectangleSmall_Social, Misc_CloseRound, Round_Empty_Blue,
     Round_Selected, Misc_CloseSquare, Tab_Side_Deselected, Tab_Side_Selected, Misc_Toggle, Misc_Info,
     Misc_BlackTransparent, ViewOptions_Filter, ViewOptions_Reset, ViewOptions_Sort, ViewOptions_Filter_Selected,
     ViewOptions_Sort_Selected, ViewOptions_Filter_Changed, ViewOptions_Sort_Changed, Toggle_Round, Misc_Discard,
     RectangleLarge_Play, StraightSmall_Default, StraightSmall_Blue, StraightSmall_Green, StraightSmall_Visit,
     GoldPass_Round_Active, GoldPass_Round_ActiveRadial, GoldPass_Round_Inactive, Misc_Notify_On, Misc_Notify_Off,
     Misc_GoTo, Round_Empty_White)

ENUM(PopupHeaderStyleType, Rounded_White, Rounded_Blue, Rounded_Purple, Rounded_Red, Rounded_Orange, Rounded_Gold,
     Square_White, Square_Gray, Square_Blue, Square_Orange, Fancy_Orange, Square_Purple, Square_Red, Square_Gold,
     Fancy_Blue, Fancy_Purple, Fancy_Gold, Square_LevelUp, Rounded_Event, Fancy_Calendar, Fancy_OfferGold, Square_Event,
     Album_Yellow, Album_Red, Album_Purple, FullScreen_Blue, FullScreen_Yellow)

// None leaves a graphic or renderer as it is.
ENUM(MaterialType, None = -1, UI_Transparent, UI_Clip, UI_ClipGreyscale, Sprite_Transparent, Sprite_GreyScale,
     Sprite_AddColor, Sprite_GreyscaleTint, UI_TransparentGreyscale, Sprite_TransparentColorable)

ENUM(ProgressBarType, None = -1, Default_Green, Default_Blue, Default_Orange, Inset_Green, Inset_Blue, Inset_Orange,
     DailyProgress_Start, DailyProgress_Center, DailyProgress_End, Building_Green, Building_Blue, Building_Red,
     Inset_Red, DailyProgress_EndRound)

ENUM(GradientFrameStyleType, None = -1, Currency_Cash, Currency_Gold, Currency_DiamondChest, Currency_GoldChest,
     Currency_SilverChest, Currency_WoodenChest, Currency_Generic, Rarity_Rare, Rarity_Legendary, Surface_Grass,
     Surface_Beach, Surface_Water, Surface_Sand, Surface_Rock, Surface_Mud, Surface_Snow, Surface_Any, Locked_Square,
     Locked_Curved, InfoPanel_Green, InfoPanel_Gold, InfoPanel_Purple, BuildingPack_Default)

ENUM(SpriteFrameStyleType, None = -1, Currency_Cash, Currency_Gold, Currency_Generic, TreasureChest_Wood,
     TreasureChest_Silver, TreasureChest_Gold, TreasureChest_Diamond, Rarity_Common, Rarity_Rare, Rarity_Legendary,
     Sale_StarterPack, Sale_NoAds, Walker)

ENUM(FrameGradientType, None = -1, Default_Invalid, Default_Blue, Background_Blue, Background_Currency_DiamondChest,
     Background_Currency_GoldChest, Background_Currency_SilverChest, Background_Currency_WoodenChest, Quest_InProgress,
     Quest_Achieved, Quest_Completed, FrameTop_InfoPanel_Green, FrameTop_InfoPanel_Gold, FrameTop_InfoPanel_Purple,
     Warehouse_Locked, Warehouse_Empty, FrameTop_Currency_Generic, FrameTop_Gray, Island_Blue, FrameTop_Rarity_Rare,
     FrameTop_Rarity_Legendary, FrameTop_Currency_Cash, FrameTop_Currency_Gold, FrameTop_Currency_DiamondChest,
     FrameBottom_Currency_DiamondChest = 24, FrameBottom_Currency_GoldChest, FrameBottom_Currency_SilverChest,
     FrameBottom_Currency_WoodenChest = 28, FrameBottom_Currency_Generic, FrameBottom_Currency_Cash,
     FrameTop_Surface_Grass, FrameTop_Surface_Beach, FrameTop_Surface_Water, FrameTop_Surface_Sand,
     FrameTop_Surface_Rock, FrameTop_Surface_Mud, FrameTop_Surface_Snow, FrameTop_Surface_Any, WheelOfFortune_Blue = 41,
     WheelOfFortune_Green, WheelOfFortune_Orange, WheelOfFortune_Purple, WheelOfFortune_Red, WheelOfFortune_Yellow,
     WheelOfFortune_Silver, WeeklyChallenge_InProgress, WeeklyChallenge_Achieved, FrameBottom_Currency_Gold = 54,
     FrameBottom_Rarity_Rare = 56, FrameBottom_Rarity_Legendary, FrameBottom_Black, FrameTop_Currency_GoldChest,
     FrameTop_Currency_SilverChest, FrameTop_Currency_WoodenChest)

ENUM(EdgeBannerStyleType, None = -1, Red, Blue, Magenta, Gold)
ENUM(BannerGradientType, None = -1, Default_Black, CatchingCrooks_DarkBlue)
ENUM(IapBannerType, None, BestValue, PopularChoice, GreatValue)

// Pictures of the interface that stand for something.
ENUM(UISpriteType, LeaveApp, Alert, Support, WorldMap, Demolish, Wait, Upgrade, WheelOfFortune, ExclamationMark,
     WarehouseSlot, Leaderboard, LEI_Leaderboard, Notifications, OneTapCollect, Newsletter, TemporaryCrane)

} // namespace vtl
