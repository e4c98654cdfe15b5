/*
 * Registers the starting currencies, the video button, the record of granted transactions and the
 * server gifts. The record is the centre of it: the store is given it as its city, the server
 * gifts use it too, and it is told who is playing at the start and again whenever the standing of
 * the cloud storage changes. The server, the device and the storage controller come from the
 * game's surroundings, the rest from other rows and property sections.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/HUDVideoButtonProperties.h"
#include "Definitions/Start/StartingCurrenciesProperties.h"
#include "Engine/Base/Encoding.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/GrantedTransactions.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/StartingCurrencies/StartingCurrenciesManager.h"
#include "Model/Economy/VideoButton/HUDVideoButtonManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "Model/Services/ServerGifts/ServerGifts.h"

#include <memory>

namespace vtl {
namespace {

std::unique_ptr<StartingCurrenciesManager> MakeStartingCurrencies(Game& game, StorageDictionary storage) {
    // The dependencies are filled by designated initializers, which C++ accepts only in the order
    // in which the fields are declared. A new field has to go in its declared place here as well.
    return std::make_unique<StartingCurrenciesManager>(
        storage,
        StartingCurrenciesManager::Dependencies{.properties = GetSection<StartingCurrenciesProperties>(game),
                                                .balance = game.Get<Balance>(),
                                                .popups = game.Get<PopupManager>(),
                                                .abTests = game.GetSurroundings().device.GetLocalAbTestManager(),
                                                .tutorial = game.Get<TutorialIntermediary>()});
}

std::unique_ptr<HUDVideoButtonManager> MakeVideoButton(Game& game, StorageDictionary storage) {
    // The button gets only the rewarded ads of the HUDVideo source, not the whole Ads object.
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::HUDVideo);
    return std::make_unique<HUDVideoButtonManager>(
        storage, HUDVideoButtonManager::Dependencies{.properties = GetSection<HUDVideoButtonProperties>(game),
                                                     .flags = GetSection<FeatureFlagProperties>(game),
                                                     .rewardedAds = ads,
                                                     .gameState = game.Get<GameState>(),
                                                     .runner = game.Get<RoutineRunner>(),
                                                     .popups = game.Get<PopupManager>(),
                                                     .tutorials = game.Get<TutorialIntermediary>()});
}

// Of the player's sign-in. It names nobody, for it stays on the device when the account is deleted.
std::string GetMark(const PellorAuthenticationData& player) {
    // The type is hashed together with the identity, so identity "42" under two sign-in types
    // gives two different marks. The first 16 characters of the digest are kept. Changing the
    // input or the length would give the same player a mark that no longer matches a stored one.
    return engine::Sha256(engine::ToText(player.authenticationType) + player.identity).substr(0, 16);
}

// Makes the record, hands it to the store and keeps it informed of the player.
std::unique_ptr<GrantedTransactions> MakeGrantedTransactions(Game& game, StorageDictionary storage) {
    GameServer& server = game.GetSurroundings().gameServer;
    auto granted = std::make_unique<GrantedTransactions>(storage, game.GetSurroundings().storageController);
    server.GetIAPStore().SetCity(*granted);
    // The capture refers to the object and not to the local unique_ptr, which is gone once the
    // function returns. The callback is bound to the same object through its first argument.
    const engine::Callback<> tellWhoPlays(granted.get(), [&server, &granted = *granted] {
        // The sign-in is read afresh on each call, because it can differ from one change to the
        // next. Without a sign-in the pointer is null: the mark and the master account are then
        // passed as empty strings, while the owner of the cloud storage is still passed.
        const auto* player = server.GetPellorServer().GetAPI().GetAuthenticationAPI().GetCurrentAuthenticationData();
        granted.SetPlayer(server.GetCloudStorage().GetOwner(), player ? GetMark(*player) : "",
                          player ? player->masterAccountId : "");
    });
    server.GetCloudStorage().StandingChangedEvent.Subscribe(tellWhoPlays);
    // The event tells of later changes only, so the first call is made here, before anyone
    // receives the record.
    tellWhoPlays();
    return granted;
}

std::unique_ptr<ServerGifts> MakeServerGifts(Game& game, StorageDictionary storage) {
    GameServer& server = game.GetSurroundings().gameServer;
    // Takes the same GrantedTransactions object that the store was given, so that gifts and store
    // purchases share one record.
    return std::make_unique<ServerGifts>(
        storage, ServerGifts::Dependencies{.user = game.GetSurroundings().device.GetUser(),
                                           .listed = server.GetListedGifts(),
                                           .messaging = FirebaseManager::Get().GetMessaging(),
                                           .granted = game.Get<GrantedTransactions>(),
                                           .popups = game.Get<PopupManager>(),
                                           .noAds = game.Get<Ads>().GetNoAdsManager(),
                                           .buildings = GetSection<BuildingPropertiesList>(game),
                                           .store = server.GetIAPStore()});
}

} // namespace

void AddGiftRows(GameRows& rows) {
    rows.Add<StartingCurrenciesManager>("StartingCurrenciesManager", MakeStartingCurrencies);
    rows.Add<HUDVideoButtonManager>("HUDVideoButtonManager", MakeVideoButton);
    rows.Add<GrantedTransactions>("GrantedTransactions", MakeGrantedTransactions);
    rows.Add<ServerGifts>("ServerGifts", MakeServerGifts);
}

} // namespace vtl
