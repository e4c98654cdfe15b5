#include "Views/Components.h"

#include "Engine/Animation/Components.h"
#include "Engine/Audio/Components.h"
#include "Engine/Graphics/Components.h"
#include "Engine/Interface/Components.h"

// Each function stands in the Components.cpp of its folder.
#define ADD_COMPONENTS(folder)                                                                                         \
    void Add##folder##Components(engine::ComponentRegistry&);                                                          \
    Add##folder##Components(registry)

namespace vtl {

void AddAllComponents(engine::ComponentRegistry& registry) {
    engine::AddAnimationComponents(registry);
    engine::AddAudioComponents(registry);
    engine::AddGraphicsComponents(registry);
    engine::AddInterfaceComponents(registry);

    ADD_COMPONENTS(Text);
    ADD_COMPONENTS(Buttons);
    ADD_COMPONENTS(Widgets);
    ADD_COMPONENTS(Frames);
    ADD_COMPONENTS(Layout);
    ADD_COMPONENTS(Images);
    ADD_COMPONENTS(Lists);
    ADD_COMPONENTS(Bars);
    ADD_COMPONENTS(Ladders);
    ADD_COMPONENTS(Tooltips);
    ADD_COMPONENTS(Tabs);
    ADD_COMPONENTS(Effects);
    ADD_COMPONENTS(Tweens);
    ADD_COMPONENTS(AnimatedSprites);
    ADD_COMPONENTS(Audio);
    ADD_COMPONENTS(Ads);
    ADD_COMPONENTS(Levels);
    ADD_COMPONENTS(GameplayFeatures);
    ADD_COMPONENTS(Characters);
    ADD_COMPONENTS(PopupHeaders);
    ADD_COMPONENTS(Popups);
    ADD_COMPONENTS(Input);
    ADD_COMPONENTS(HUD);
    ADD_COMPONENTS(Flights);
    ADD_COMPONENTS(CurrencyBars);
    ADD_COMPONENTS(HUDFrame);
    ADD_COMPONENTS(FlyingIcons);
    ADD_COMPONENTS(CityStats);
    ADD_COMPONENTS(MainHUD);
    ADD_COMPONENTS(Cranes);
    ADD_COMPONENTS(VideoButton);
    ADD_COMPONENTS(AdScreens);
    ADD_COMPONENTS(Currencies);
    ADD_COMPONENTS(Store);
    ADD_COMPONENTS(LiveOps);
    ADD_COMPONENTS(UI);
    ADD_COMPONENTS(CommonPopups);
    ADD_COMPONENTS(CommonShop);
    ADD_COMPONENTS(CommonWarehouse);
    ADD_COMPONENTS(Warehouse);
    ADD_COMPONENTS(BuildingShop);
    ADD_COMPONENTS(BuildingPopup);
    ADD_COMPONENTS(Walkers);
    ADD_COMPONENTS(Traffic);
    ADD_COMPONENTS(Weather);
    ADD_COMPONENTS(CatchingCrooks);
    ADD_COMPONENTS(RewardImages);
    ADD_COMPONENTS(Rewards);
    ADD_COMPONENTS(NotEnoughCurrency);
    ADD_COMPONENTS(Chests);
    ADD_COMPONENTS(Wheel);
    ADD_COMPONENTS(Trader);
    ADD_COMPONENTS(TraderTile);
    ADD_COMPONENTS(DailyProgress);
    ADD_COMPONENTS(AdventCalendar);
    ADD_COMPONENTS(OneTapCollect);
    ADD_COMPONENTS(Dialogs);
    ADD_COMPONENTS(Scenes);
    ADD_COMPONENTS(IslandPopup);
    ADD_COMPONENTS(Account);
    ADD_COMPONENTS(Settings);
    ADD_COMPONENTS(Welcome);
    ADD_COMPONENTS(Renderers);
    ADD_COMPONENTS(BuildingImages);
    ADD_COMPONENTS(WorldInput);
    ADD_COMPONENTS(Cameras);
    ADD_COMPONENTS(Backgrounds);
    ADD_COMPONENTS(Grid);
    ADD_COMPONENTS(Tiles);
    ADD_COMPONENTS(BuildingView);
    ADD_COMPONENTS(Roads);
    ADD_COMPONENTS(Islands);
    ADD_COMPONENTS(Map);
    ADD_COMPONENTS(Overworld);
    ADD_COMPONENTS(Plings);
    ADD_COMPONENTS(Overlays);
    ADD_COMPONENTS(Yards);
    ADD_COMPONENTS(Builders);
    ADD_COMPONENTS(Placing);
    ADD_COMPONENTS(Quests);
    ADD_COMPONENTS(Presents);
    ADD_COMPONENTS(WeeklyChallenges);
    ADD_COMPONENTS(Citydex);
    ADD_COMPONENTS(Leaderboards);
    ADD_COMPONENTS(League);
    ADD_COMPONENTS(Visiting);
    ADD_COMPONENTS(Fixtures);
    ADD_COMPONENTS(Land);
    ADD_COMPONENTS(Offers);
    ADD_COMPONENTS(BuildingPacks);
    ADD_COMPONENTS(IAPShop);
    ADD_COMPONENTS(EventIslandScreens);
    ADD_COMPONENTS(Mission);
    ADD_COMPONENTS(GoldPass);
    ADD_COMPONENTS(Processes);
    ADD_COMPONENTS(Sharing);
    ADD_COMPONENTS(Photos);
    ADD_COMPONENTS(Downloads);
    ADD_COMPONENTS(CrossPromo);
    ADD_COMPONENTS(Tutorials);
}

} // namespace vtl
