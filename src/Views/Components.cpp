/*
 * Fills one registry with the engine's components and then those of each game folder listed here.
 * No header declares the folder functions: the macro declares each one just before calling it, so
 * a new folder needs a function of the matching name and a line in this list.
 */
#include "Views/Components.h"

#include "Engine/Components.h"

// Each function stands in the Components.cpp of its folder.
#define ADD_COMPONENTS(folder)                                                                                         \
    void Add##folder##Components(engine::ComponentRegistry&);                                                          \
    Add##folder##Components(registry)

namespace vtl {

// ADD_COMPONENTS(UI) declares and calls AddUIComponents. The declaration belongs to the enclosing
// namespace vtl, so the definition has to stand there too, and a wrong name shows up only when
// linking. The macro uses the parameter by its name, registry.
void AddAllComponents(engine::ComponentRegistry& registry) {
    engine::AddComponents(registry);
    ADD_COMPONENTS(UI);
    ADD_COMPONENTS(World);

    ADD_COMPONENTS(Hud);
    ADD_COMPONENTS(Cranes);
    ADD_COMPONENTS(VideoButton);
    ADD_COMPONENTS(Ads);
    ADD_COMPONENTS(Common);
    ADD_COMPONENTS(Warehouse);
    ADD_COMPONENTS(BuildingShop);
    ADD_COMPONENTS(Buildings);
    ADD_COMPONENTS(CatchingCrooks);
    ADD_COMPONENTS(Chests);
    ADD_COMPONENTS(Wheel);
    ADD_COMPONENTS(Trader);
    ADD_COMPONENTS(DailyProgress);
    ADD_COMPONENTS(AdventCalendar);
    ADD_COMPONENTS(OneTapCollect);
    ADD_COMPONENTS(Islands);
    ADD_COMPONENTS(Account);
    ADD_COMPONENTS(Settings);
    ADD_COMPONENTS(Welcome);
    ADD_COMPONENTS(Placing);
    ADD_COMPONENTS(Quests);
    ADD_COMPONENTS(Presents);
    ADD_COMPONENTS(WeeklyChallenges);
    ADD_COMPONENTS(Citydex);
    ADD_COMPONENTS(Leaderboards);
    ADD_COMPONENTS(League);
    ADD_COMPONENTS(Visiting);
    ADD_COMPONENTS(Land);
    ADD_COMPONENTS(Offers);
    ADD_COMPONENTS(BuildingPacks);
    ADD_COMPONENTS(IAPShop);
    ADD_COMPONENTS(EventIslands);
    ADD_COMPONENTS(Mission);
    ADD_COMPONENTS(GoldPass);
    ADD_COMPONENTS(Photos);
    ADD_COMPONENTS(Downloads);
    ADD_COMPONENTS(CrossPromo);
    ADD_COMPONENTS(Tutorials);
}

} // namespace vtl
