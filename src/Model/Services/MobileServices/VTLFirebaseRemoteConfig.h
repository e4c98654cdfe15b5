#pragma once

#include "Engine/Scene/Routine.h"
#include "Storage/Properties/PropertyOverrides.h"

namespace vtl {

class IMobileSdk;

// Remote values as overrides of the balance: "property2__a__b_c" stands for "a.b_c", "property_a_b" for "a.b". What
// can't be fetched stays as it was.
class VTLFirebaseRemoteConfig : public IPropertyOverrideProvider {
public:
    void Initialize(IMobileSdk& sdk); // with the values of the last run
    engine::Routine SyncWithServer();

    bool GetLastSyncSuccess() const { return _lastSyncSuccess; }
    bool DidConnectWithServer() const { return _didConnectWithServer; }
    const PropertyLines& GetProperties() const { return _properties; } // by their remote keys

    std::string_view GetName() const override { return "VTLFirebaseRemoteConfig"; }
    const PropertyLines* GetPropertyOverrides() const override { return &_propertyOverrides; }

private:
    bool ParseFetchedProperties();

    IMobileSdk* _sdk = nullptr;
    PropertyLines _properties;
    PropertyLines _propertyOverrides;
    bool _lastSyncSuccess = false;
    bool _didConnectWithServer = false;
};

} // namespace vtl
