#pragma once

#include "Model/Services/Diagnostics/UpdateCheckManager.h"

namespace vtl {

// The store has a newer game while the file app-update.txt beside the save holds its version code.
class DesktopAppUpdates : public IAppUpdateManager {
public:
    void GetAppUpdateInfo(engine::Callback<const AppUpdateInfo&> onInfo) override;
    void StartUpdate(engine::Callback<bool> onDone) override;
    void CompleteUpdate(engine::Callback<const std::string&> onError) override;
};

} // namespace vtl
