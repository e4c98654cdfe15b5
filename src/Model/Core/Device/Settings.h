#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string>

namespace vtl {

class LocalizationCulture;

ENUM(SettingType, Music, SoundEffects, Notifications, Language, SocialAuthentication)

// What the player chose for this device. It is no part of a cloud save.
class Settings : public IStorable {
public:
    explicit Settings(StorageDictionary storage); // also makes the choices take effect
    StorageDictionary Serialize() override;

    engine::Event<SettingType> SettingChangedEvent;

    bool IsMusicEnabled() const { return _musicEnabled; }
    bool AreSoundEffectsEnabled() const { return _soundEffectsEnabled; }
    bool AreNotificationsEnabled() const { return _notificationsEnabled; }
    bool IsSocialAuthenticationAllowed() const { return _socialAuthenticationAllowed; }
    const std::string& GetCultureIdentifier() const { return _cultureIdentifier; }

    void ToggleMusic(bool enabled);
    void ToggleSoundEffects(bool enabled);
    void ToggleNotifications(bool enabled);
    void ToggleSocialAuthenticationAllowed(bool allowed);
    // Nothing happens for a language that the game doesn't know.
    void SwitchLanguage(const std::string& identifier, bool isReported);
    void SwitchLanguage(const LocalizationCulture& culture, bool isReported);

private:
    StorageDictionary _storage;
    bool _musicEnabled;
    bool _soundEffectsEnabled;
    bool _notificationsEnabled;
    bool _socialAuthenticationAllowed;
    std::string _cultureIdentifier;
};

} // namespace vtl
