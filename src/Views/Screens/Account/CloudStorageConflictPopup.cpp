/*
 * Shows both cities, then leads a click on either through one or two questions before its action
 * runs. Both click handlers pack their side into a Choice, so the later steps need not know which
 * city it is. Input goes off with the click and comes back when a question is cancelled. After the
 * last OK the action is handed the closer and decides when the popup goes.
 */
#include "Views/Screens/Account/CloudStorageConflictPopup.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <fmt/format.h>

#include <memory>
#include <utility>

namespace vtl {

using Localization::Key;

namespace {

void ReportCloudConflictAction(const std::string& action, std::int32_t level, engine::DateTime utc) {
    // Month comes before day and the parts are padded with zeros, so month 3, day 5 is written
    // 03/05. The offset is fixed text, so the time passed in has to be UTC.
    const auto time = fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02} +00:00", utc.GetMonth(), utc.GetDay(),
                                  utc.GetYear(), utc.GetHour(), utc.GetMinute(), utc.GetSecond());
    Analytics::LogEvent(
        "cloud_conflict",
        {{"cloud_conflict_action", action}, {"cloud_conflict_level", level}, {"cloud_conflict_time_stamp", time}});
}

} // namespace

void CloudStorageConflictPopup::OnPopupOpen(CloudStorageConflictPopupRequest& request) {
    const CloudGameState& remote = request.remoteGameState;
    _local->Initialize(request.displayName, GetLocalLevel(), request.utcSaveTime);
    _remote->Initialize(remote.displayName, remote.playerLevel, remote.pushedDateTime);
}

std::int32_t CloudStorageConflictPopup::GetLocalLevel() const {
    // Read from the running game at each call, since the request carries no level for the local
    // city.
    return GetGame().Get<XPLevel>().GetLevel();
}

void CloudStorageConflictPopup::OnLocalClicked() {
    const Request& request = GetRequest();
    Choose({"local", Key("conflict.keep_local_warning"), GetLocalLevel(), request.remoteGameState.playerLevel,
            request.utcSaveTime, request.localAction});
}

void CloudStorageConflictPopup::OnRemoteClicked() {
    const Request& request = GetRequest();
    Choose({"remote", Key("conflict.load_remote_warning"), request.remoteGameState.playerLevel, GetLocalLevel(),
            request.remoteGameState.pushedDateTime, request.remoteAction});
}

void CloudStorageConflictPopup::Choose(const Choice& choice) {
    SetInteractable(false);
    // The level warning comes first only if the chosen city is the lower one: 12 against 30 asks
    // twice, while 30 against 12 or 12 against 12 goes straight to the last question.
    if (choice.level >= choice.otherLevel) {
        Confirm(choice);
        return;
    }
    // The choice is captured by value, because the handler's temporary is gone by the time the
    // player answers.
    Ask("cloudstorage_conflict_level_warning",
        Localization::Format(choice.levelWarning,
                             {Localization::Integer(choice.level), Localization::Integer(choice.otherLevel)}),
        Key("cannot_be_undone"), {this, [this, choice] { Confirm(choice); }});
}

void CloudStorageConflictPopup::Confirm(const Choice& choice) {
    // Logged when the last question is put, not when it is answered, so a choice cancelled there
    // is reported too.
    ReportCloudConflictAction(choice.name, choice.level, choice.time);
    Ask("cloudstorage_conflict_confirm", Key("confirmspend.sure"), Key("conflict.warning"),
        [action = choice.action, close = GetCloser()] { action(close); });
}

void CloudStorageConflictPopup::Ask(std::string screenName, LocalizedString first, LocalizedString second,
                                    engine::Callback<> onOk) {
    auto question = std::make_shared<GenericPopupRequest>(std::move(screenName));
    // With no way to dismiss it, the question ends by one of its two buttons. Cancel has to turn
    // on the input that Choose turned off, or the conflict popup would stay dead.
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetDismissable(PopupDismissableType::None)
        .SetTexts(Key("conflict_title"),
                  Localization::Join(Localization::LiteralNewLine(), {std::move(first), std::move(second)}))
        .SetLeftOkButton(std::move(onOk))
        .SetRightCancelButton({this, [this] { SetInteractable(true); }});
    GetPopupManager().RequestInActiveSequence(question);
}

} // namespace vtl
