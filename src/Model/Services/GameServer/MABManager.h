#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Engine/Network/WebForm.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <optional>
#include <string>
#include <string_view>

namespace vtl {

class User;
class WebService;

// Asks a server in which test groups the player is, and which balance values come with them. The last answer holds
// until there is a new one.
class MABManager : public engine::Subscriber, public IPropertyOverrideProvider {
public:
    MABManager(StorageDictionary storage, WebService& webService, const User& user, const std::string& saveGuid);
    void Serialize();

    engine::Routine SyncWithServer();

    std::string_view GetName() const override { return "MABManager"; }
    const PropertyLines* GetPropertyOverrides() const override { return &_properties.GetOverrideProperties(); }

private:
    using Groups = engine::OrderedMap<std::string, std::string>; // the number of each test with the letter of its group

    engine::WebForm CreateForm() const;
    void HandleResponse(const std::string& response);
    void CheckForNewGroups(std::string_view text);
    static std::optional<Groups> ParseGroups(std::string_view text); // "12a3b"; empty for what names none

    StorageDictionary _storage;
    WebService& _webService;
    const User& _user;
    const std::string& _saveGuid; // of whichever city is played
    std::string _lastResponse;
    std::optional<std::string> _groupText; // empty until the first answer
    Groups _groups;
    ServerProperties _properties;
};

} // namespace vtl
