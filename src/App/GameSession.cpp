/*
 * Opens the player's city and holds it for as long as the session lives. The constructor fills the
 * rows, builds and starts the model from them, subscribes to its events, and last describes the
 * city in the log. After that the session only reacts: a failed save changes what IsSaved tells,
 * and a popup is logged and closed.
 */
#include "App/GameSession.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Session/AllRows.h"
#include "Model/Session/Model.h"

namespace vtl {

using engine::Log::Info;

GameSession::GameSession() {
    // The rows must be complete before OpenModel, which builds the model from them.
    AddAllRows(_rows);
    OpenModel();
    // Both subscriptions reach through _model, so they can't come before OpenModel.
    _model->GetStorageController().SaveFailedEvent.Subscribe(this, &GameSession::OnSaveFailed);
    _model->GetGame()->Get<PopupManager>().PopupOpenedEvent.Subscribe(this, &GameSession::OnPopupOpened);
    DescribeGame();
}

// Defined here because the header only declares Model, and the unique_ptr needs the whole type to
// delete it.
GameSession::~GameSession() = default;

void GameSession::OpenModel() {
    try {
        _model = std::make_unique<Model>(_rows);
        _model->StartGame();
    } catch (const std::exception&) {
        // The caught exception travels along as the cause, so the reason isn't lost behind the
        // text for the player.
        throw engine::Error(
            "Your city can't be opened. It was left as it is; maybe a newer version of the game saved it.",
            std::current_exception());
    }
}

void GameSession::DescribeGame() const {
    const Game& game = *_model->GetGame();
    const auto& balance = game.Get<Balance>();
    const auto& stats = game.Get<GameStats>();
    Info("[GameSession] {}: level {}, {} cash, {} gold.",
         stats.NumberOfTimesPlayed.GetValue() == 1 ? "A new city" : "Welcome back", game.Get<XPLevel>().GetLevel(),
         balance.GetValue(CurrencyType::Cash), balance.GetValue(CurrencyType::Gold));
    Info("[GameSession] Session {}, {} hours after the one before; {} minutes played in all.",
         stats.NumberOfTimesPlayed.GetValue(), stats.GetHoursSinceLastPlayed(),
         game.Get<GameState>().TotalMinutesPlayed.GetValue());
}

void GameSession::OnSaveFailed(SaveContext context) {
    _isSaved = context != SaveContext::QuitGame; // whatever an earlier save missed, the last one has it
}

// Until popups are drawn, the log shows them and the player closes them at once.
void GameSession::OnPopupOpened(const std::shared_ptr<PopupRequest>& request) {
    // Other kinds of request make the cast null; they are closed without a line in the log.
    if (const auto* message = dynamic_cast<const GenericPopupRequest*>(request.get())) {
        Info("[GameSession] {}: {}", Localization::Translate(message->GetTitle().text),
             Localization::Translate(message->GetBody().text));
    }
    _model->GetGame()->Get<PopupManager>().ClosePopup(request, true);
}

} // namespace vtl
