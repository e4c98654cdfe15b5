/*
 * Reacts whenever the standing between this city and the cloud's changes. In the game scene a
 * dispute becomes a question to the player. Keeping the local city reports the conflict as
 * resolved; taking the cloud's one downloads it and loads the scene anew, and the game is started
 * from it during the switch. If that start fails, the resolver of the new scene learns of it from
 * the last scene request. _question and _isAnswered see to it that a question stays until it is
 * answered or withdrawn.
 */
#include "Views/Screens/Account/SceneCloudSaveResolver.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Model/Session/Model.h"
#include "Views/Screens/Account/CloudStorageConflictPopup.h"
#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SceneRequest.h"

#include <string>
#include <utility>

namespace vtl {

using Localization::Key;

namespace {

// The game is replaced while no scene shows it.
class CloudSaveSceneRequest : public GameSceneRequest {
public:
    CloudSaveSceneRequest(Model& model, StorageDictionary cloudSave)
        : GameSceneRequest(model),
          _cloudSave(std::move(cloudSave)) {}

    bool HasFailed() const { return _hasFailed; }

private:
    engine::Routine LoadDuringSceneSwitch() override {
        // The result is only noted here. GameSceneCloudSaveResolver::Initialize reads it once the
        // new scene is up and can show a popup.
        _hasFailed = !GetModel()->StartGameFromCloud(_cloudSave);
        co_return;
    }

    // Held by the request itself, because it is needed after the download callback that delivered
    // it has returned.
    StorageDictionary _cloudSave;
    bool _hasFailed = false;
};

// The popup comes without buttons and cannot be dismissed, so the caller has to add at least one
// before requesting it.
std::shared_ptr<GenericPopupRequest> MakeCloudProblem(std::string screenName, LocalizedString title,
                                                      LocalizedString body) {
    auto problem = std::make_shared<GenericPopupRequest>(std::move(screenName));
    problem->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetDismissable(PopupDismissableType::None)
        .SetTexts(std::move(title), std::move(body));
    return problem;
}

} // namespace

void SceneCloudSaveResolver::Initialize(Model& model) {
    // Has to be set first, as GetCloudStorage reaches the storage through it.
    _model = &model;
    GetCloudStorage().StandingChangedEvent.Subscribe(this, &SceneCloudSaveResolver::OnStandingChanged);
    // The standing may have been settled before this scene opened, and the event tells of later
    // changes only. The call is virtual, so in the game scene this may already ask the player.
    OnStandingChanged();
}

CloudStorage& SceneCloudSaveResolver::GetCloudStorage() const {
    return _model->GetForever().GetGameServer().GetCloudStorage();
}

void SceneCloudSaveResolver::OnStandingChanged() {
    engine::Log::Info("[SceneCloudSaveResolver] OnConflictResolutionComplete: {}",
                      engine::ToText(GetCloudStorage().GetStanding()));
    if (GetCloudStorage().GetStanding() == Standing::Agreed) {
        _model->GetStorageController().Save(SaveContext::CloudLoaded);
    }
}

void GameSceneCloudSaveResolver::Initialize(Model& model, SceneLoader& sceneLoader) {
    // Another kind of scene request gives null here, which counts as no failure.
    const auto* request = dynamic_cast<const CloudSaveSceneRequest*>(Loader::GetLastSceneRequest());
    _hasJustFailed = request && request->HasFailed();
    _sceneLoader = &sceneLoader;
    model.GetGame()->Get<PopupManager>().PopupClosedEvent.Subscribe(this, &GameSceneCloudSaveResolver::OnPopupClosed);
    // Comes last because it calls OnStandingChanged at once, which already reads _hasJustFailed.
    SceneCloudSaveResolver::Initialize(model);
}

PopupManager& GameSceneCloudSaveResolver::GetPopups() const {
    return GetModel().GetGame()->Get<PopupManager>();
}

void GameSceneCloudSaveResolver::OnStandingChanged() {
    // An open question was about the former standing, so it goes first. If the dispute goes on,
    // AskPlayer puts a new one with fresh data.
    WithdrawQuestion();
    SceneCloudSaveResolver::OnStandingChanged();
    const Standing standing = GetCloudStorage().GetStanding();
    if (standing == Standing::Disputed) {
        // The exchange clears the flag, so a failed start is told once and the next dispute is
        // asked as usual. No retry is offered then, and the completion is empty as no conflict
        // popup is open.
        std::exchange(_hasJustFailed, false) ? OnPickCloudError(false, {}) : AskPlayer();
    } else if (standing == Standing::CloudIsNewer && !std::exchange(_hasToldOfNewerVersion, true)) {
        TellOfNewerVersion();
    }
}

void GameSceneCloudSaveResolver::AskPlayer(bool atOnce) {
    auto question = std::make_shared<CloudStorageConflictPopupRequest>();
    question->localAction = {this, &GameSceneCloudSaveResolver::PickLocal};
    question->remoteAction = {this, &GameSceneCloudSaveResolver::PickCloud};
    question->displayName = GetCloudStorage().GetDisplayName();
    question->utcSaveTime = GetCloudStorage().GetUTCSaveTime();
    question->remoteGameState = GetCloudStorage().GetLastCloudGameState();
    // Remembered so that OnPopupClosed can tell this popup from the others that close.
    _question = question;
    _isAnswered = false;
    GetPopups().RequestPopup(question, atOnce);
}

// A visit that has loaded, say, closes all popups. Without an answer the city would no longer reach the cloud.
void GameSceneCloudSaveResolver::OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool) {
    // An answer sets _isAnswered before the popup closes, and a withdrawal clears _question first,
    // so neither brings the question back.
    if (request == _question && !_isAnswered) {
        AskPlayer(false);
    }
}

// An answer to it would be one about a city that may no longer be there.
void GameSceneCloudSaveResolver::WithdrawQuestion() {
    if (const auto question = std::exchange(_question, nullptr)) {
        // The conflict popup may have its own warnings above it. They go first, or they would be
        // left asking about a choice that no longer exists.
        GetPopups().CloseAllPopupsOnTopOf(question, true);
        GetPopups().RemovePopupRequest(question, true);
    }
}

void GameSceneCloudSaveResolver::TellOfNewerVersion() {
    const auto notice = MakeCloudProblem("cloudstorage_conflict_game_version", Key("conflict_gameversion_title"),
                                         Key("conflict_gameversion_body"));
    notice->SetLeftOkButton();
    GetPopups().RequestInActiveSequence(notice);
}

void GameSceneCloudSaveResolver::PickLocal(const Completion& completion) {
    // Has to come before the completion, which closes the popup. Otherwise OnPopupClosed would
    // take the question for unanswered and ask again.
    _isAnswered = true;
    completion();
    GetCloudStorage().ConflictResolved();
}

// After a success the spinner goes with the scene.
void GameSceneCloudSaveResolver::PickCloud(const Completion& completion) {
    _isAnswered = true;
    const auto spinner =
        std::make_shared<SpinnerPopupRequest>("cloudstorage_conflict_loading_cloudsave", Key("download_in_progress"));
    // The completion is handed on rather than called, so the conflict popup stays until the player
    // has dealt with the error.
    const auto onError = [this, spinner, completion](bool canRetry) {
        OnPickCloudError(canRetry, completion);
        GetPopups().RemovePopupRequest(spinner, false);
    };
    GetPopups().RequestInActiveSequence(spinner);
    GetCloudStorage().LoadLastCloudSaveGame({this, &GameSceneCloudSaveResolver::OnPickCloudSuccess}, {this, onError});
}

void GameSceneCloudSaveResolver::OnPickCloudSuccess(const StorageDictionary& cloudSave) {
    _sceneLoader->LoadScene(std::make_shared<CloudSaveSceneRequest>(GetModel(), cloudSave));
}

void GameSceneCloudSaveResolver::OnPickCloudError(bool canRetry, const Completion& completion) {
    const Standing standing = GetCloudStorage().GetStanding();
    if (standing == Standing::Unknown) {
        AskAnew();
    }
    // A dispute is the one case that goes on to the error popup. Unknown has been dealt with by
    // AskAnew, and with any other standing there is nothing left to choose.
    if (standing != Standing::Disputed) {
        return;
    }
    const auto error =
        MakeCloudProblem("cloudstorage_conflict_error", Key("oops_something_went_wrong"), Key("QVP_ERROR"));
    // Playing on closes the conflict popup and puts the question off. It does not settle it, as
    // neither city has been picked.
    const engine::Callback<> playOn(this, [this, completion] {
        completion();
        GetCloudStorage().PostponeQuestion();
    });
    if (canRetry) {
        // The same completion goes through each new try, so the means to close the conflict popup
        // is not lost however often the download fails.
        const auto retry = [this, completion] { PickCloud(completion); };
        error->SetLeftButton({.text = Key("download_manager_retry"), .action = {this, retry}})
            .SetRightButton(Key("ok"), playOn);
    } else {
        error->SetLeftOkButton(playOn);
    }
    GetPopups().RequestInActiveSequence(error);
}

// Another device has saved since the question was asked. It comes again as soon as the cloud has told of that city.
void GameSceneCloudSaveResolver::AskAnew() {
    const auto notice =
        MakeCloudProblem("cloudstorage_conflict_error", Key("conflict_choose_title"), Key("conflict_saved_meanwhile"));
    // The pull waits for the OK, so the player has seen this notice before the pull can bring the
    // next question.
    notice->SetLeftOkButton({this, [this] { GetCloudStorage().Pull(); }});
    GetPopups().RequestInActiveSequence(notice);
}

} // namespace vtl
