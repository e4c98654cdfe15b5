#pragma once

#include "Engine/Base/DateTime.h"

#include <string>

namespace vtl {

struct DrelleAdjustData;

// The maker's own analytics: a sink of `Analytics` that queues events in a file of its own and posts them in batches to
// the server "analytics". Until it is initialised, and in a game without that server, every call does nothing.
namespace DrelleAnalytics {

void Initialize(); // once; an error if its settings are missing
bool IsAvailable();
void StartSending(); // and counting the time that is played; until then events only wait
void SaveNews();     // at once, if there is any
std::string GetSaveFilePath();

void TrySendFirstOpen(); // once for an installation
void TrySendConsent(bool hasConsent, engine::DateTime timeAnswered);
void SetAdjustCampaignUserProperties(const DrelleAdjustData& data);

} // namespace DrelleAnalytics
} // namespace vtl
