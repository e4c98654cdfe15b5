#pragma once

#include "Engine/Base/Ref.h"
#include "Model/Core/Device/NativeBindings.h"

namespace engine {
class SceneObject;
}

namespace vtl {

// A computer has no ids for advertisers and no store, and who leaves a program there wants it to end. The ids are
// invented, that of the click on an advertisement, too, so that one can see who gets them.
class DesktopPlugins : public INativePlugins {
public:
    std::string GetAdvertisingId() override { return "desktop-advertising-id"; }
    std::string GetAppSetId() override { return "desktop-app-set-id"; }
    std::string GetInstallReferrer() override { return "gclid=desktop-click-id"; }
    bool HasPackage(const std::string& packageName) override; // a file of that name in "apps" beside the save

    void SetSpinnerVisible(bool visible) override;
    void OpenStore(const std::string& address) override;
    void MoveTaskToBack() override;

private:
    engine::Ref<engine::SceneObject> _spinner;
};

} // namespace vtl
