/*
 * Registers the managers for social login, Facebook and the newsletter. Adding a row builds
 * nothing yet: a factory needs a Game to run, from which it takes other managers, sections of
 * properties and the surroundings. What comes from the surroundings, such as the game server,
 * outlives the single game.
 */
#include "Definitions/Start/NewsletterProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/Newsletter/NewsletterManager.h"
#include "Model/Services/ServerGifts/ServerGifts.h"
#include "Model/Services/SocialNetwork/FacebookGameManager.h"

#include <memory>

namespace vtl {

namespace {

// The web service belongs to the game server and stays when the game is replaced. The popups,
// gifts and runner are this game's own.
std::unique_ptr<NewsletterManager> MakeNewsletter(Game& game, StorageDictionary storage) {
    return std::make_unique<NewsletterManager>(
        storage, NewsletterManager::Dependencies{.properties = GetSection<NewsletterProperties>(game),
                                                 .xpLevel = game.Get<XPLevel>(),
                                                 .webService = game.GetSurroundings().gameServer.GetWebService(),
                                                 .popups = game.Get<PopupManager>(),
                                                 .gifts = game.Get<ServerGifts>(),
                                                 .runner = game.Get<RoutineRunner>()});
}

} // namespace

void AddAccountRows(GameRows& rows) {
    // The storage has no name here because this manager isn't given any; the same goes for the
    // Facebook row.
    rows.Add<SocialLoginManager>("SocialLoginManager", [](Game& game, StorageDictionary) {
        const GameSurroundings& around = game.GetSurroundings();
        return std::make_unique<SocialLoginManager>(around.gameServer.GetPellorServer(), game.Get<PopupManager>(),
                                                    around.device.GetSettings(),
                                                    around.gameServer.GetSocialServicesManager());
    });
    rows.Add<FacebookGameManager>("FacebookGameManager", [](Game& game, StorageDictionary) {
        // The manager receives only the controller's event, not the controller. That event lives
        // on the server side, so it is still there after this manager's game has ended.
        auto& controller = game.GetSurroundings().gameServer.GetPellorServer().GetAuthenticationController();
        return std::make_unique<FacebookGameManager>(controller.SocialAuthenticationToggledEvent);
    });
    rows.Add<NewsletterManager>("NewsletterManager", MakeNewsletter);
}

} // namespace vtl
