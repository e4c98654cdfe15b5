/*
 * Keeps the parts of the save that concern this device and lends them out by reference, so callers
 * change them in place and the next Serialize writes the result. The references hold only as long
 * as this object lives.
 */
#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Device/DeviceIds.h"
#include "Model/Core/Device/Settings.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/LocalAbTest/LocalAbTest.h"

namespace vtl {

// What belongs to this installation and never leaves the device.
class Device : public engine::Subscriber {
public:
    explicit Device(StorageDictionary storage);
    void Serialize();
    void ApplicationPaused(bool paused) { _user.ApplicationPaused(paused); }
    void Release();

    User& GetUser() { return _user; }
    Settings& GetSettings() { return _settings; }
    LocalAbTestManager& GetLocalAbTestManager() { return _localAbTestManager; }
    int GetNumberOfLowMemoryWarnings() const { return _numberOfLowMemoryWarnings; }

private:
    void OnLowMemory() { ++_numberOfLowMemoryWarnings; }

    // Has to stay first: members are built in order of declaration, and the others read from it.
    StorageDictionary _storage;
    VTLGameVersion _firstInstallVersion;
    User _user;
    Settings _settings;
    LocalAbTestManager _localAbTestManager;
    DeviceIds _deviceIds;
    int _numberOfLowMemoryWarnings;
};

} // namespace vtl
