#pragma once

#include <string>

namespace vtl {

// What only the phone's own code can tell or do. A service of the application; without one nothing is known and
// nothing happens.
class INativePlugins {
public:
    virtual ~INativePlugins() = default;

    // Empty if there is none; they may also fail.
    virtual std::string GetAdvertisingId() = 0;
    virtual std::string GetAppSetId() = 0; // the same for all games of one maker
    virtual std::string GetInstallReferrer() = 0;
    virtual void RequestInstallReferrer() {}                                  // of a store that takes its time
    virtual bool HasPackage(const std::string& packageName) { return false; } // of another app; may fail
    virtual std::string GetAppIconName() { return {}; } // where the player can choose among several

    virtual void SetSpinnerVisible(bool visible) = 0; // over the whole screen
    virtual void OpenStore(const std::string& address) = 0;
    virtual void MoveTaskToBack() = 0; // the player leaves; a phone keeps the process
};

// How the device and this installation are known to servers.
namespace NativeBindings {

std::string GetCountryCode(); // empty if unknown
std::string GetDeviceOSVersion();
inline std::string GetAttributionToken() {
    return {};
}

// Made here, and the same for as long as the game is installed: for servers that must recognise the device.
std::string GetUniqueID();
// Others know the device by these, so they are empty without consent (see Privacy).
std::string GetDeviceUUID();
std::string GetAdvertisingID(); // also where the system withholds it
std::string GetVendorID();
std::string GetReferrer(); // of the advertisement that led to the installation: it holds the id of the click

std::string GetAppIconName(); // empty for the usual icon

void ShowSpinner(); // see SpinnerManager
void HideSpinner();
void RateThisApp(const std::string& storeId);

} // namespace NativeBindings

namespace InstallChecker {

bool IsAppInstalled(const std::string& appId); // by its package name, in any letter case; false if nobody can tell

} // namespace InstallChecker

// Leaving the game. Both happen between two frames.
namespace VTLApp {

void Quit();      // to the background, from where the player finds all as it was
void ForceQuit(); // saves and ends the process

} // namespace VTLApp

} // namespace vtl
