/*
 * Builds the model of this installation from one saved dictionary, each part from its own
 * sub-dictionary. Serialize has the parts write their state and adds the values kept here. From
 * construction until Release the application's low-memory event is counted.
 */
#include "Model/Core/Device/Device.h"

#include "Engine/Scene/Application.h"
#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {

Device::Device(StorageDictionary storage)
    : _storage(std::move(storage)),
      _firstInstallVersion(GetVersion(_storage, "FirstInstallVersion")),
      _user(_storage.GetStorageDict("Device")),
      _settings(_storage.GetStorageDict("Settings")),
      _localAbTestManager(_storage.GetStorageDict("LocalAbTestManager")),
      _deviceIds(_storage.GetStorageDict("DeviceIds")),
      _numberOfLowMemoryWarnings(_storage.Get("NumberOfLowMemoryWarnings", 0)) {
    engine::Application::Get().LowMemoryEvent.Subscribe(this, &Device::OnLowMemory);
}

void Device::Serialize() {
    _user.Serialize();
    _settings.Serialize();
    _localAbTestManager.Serialize();
    // The count goes on from the saved value: 3 read at the start and two more warnings are saved
    // as 5.
    _storage.Set("NumberOfLowMemoryWarnings", _numberOfLowMemoryWarnings);
    _storage.Set("FirstInstallVersion", vtl::Serialize(_firstInstallVersion));
    _deviceIds.Serialize();
}

void Device::Release() {
    engine::Application::Get().LowMemoryEvent.Unsubscribe(this, &Device::OnLowMemory);
    _user.Release();
}

} // namespace vtl
