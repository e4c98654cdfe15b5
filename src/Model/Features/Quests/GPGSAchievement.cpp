/*
 * Hands the progress of one achievement to the games service, once in the constructor and then at
 * each change that the progressor raises.
 */
#include "Model/Features/Quests/GPGSAchievement.h"

#include "Definitions/Quests/QuestProperties.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Services/GamesService/GooglePlayGamesService.h"

#include <utility>

namespace vtl {

GPGSAchievement::GPGSAchievement(const GPGSAchievementProperties& properties,
                                 std::unique_ptr<QuestProgressor> progressor, GPGSAchievements& service)
    : _properties(properties),
      _progressor(std::move(progressor)),
      _service(service) {
    ReportProgress();
    _progressor->ProgressChangedEvent.Subscribe(this, &GPGSAchievement::OnProgressChanged);
}

void GPGSAchievement::ReportProgress() {
    // Passes the whole progress, not the increase, so a repeated report at the next start adds
    // nothing to the number handed over.
    _service.SetProgress(_properties.identifier, _properties.achievementId, _properties.IsIncremental(),
                         VTLUtilities::ToInt(_progressor->GetProgress()));
}

} // namespace vtl
