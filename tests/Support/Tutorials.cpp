/*
 * Writes the switch-off flag into the game's stored TutorialManager section, without touching a
 * running manager.
 */
#include "Support/Tutorials.h"

#include "Model/Session/Model.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Storage/StorageController.h"

namespace tests {

void SwitchTutorialsOff(vtl::Model& model) {
    auto root = model.GetStorageController().GetGameRoot();
    root.GetStorageDict("TutorialManager").Set(vtl::TutorialManager::IsSwitchedOffKey, true);
}

} // namespace tests
