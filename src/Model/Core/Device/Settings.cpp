/*
 * Holds the player's choices and carries each change to those who depend on it. The constructor
 * reads them from the save, repairs an unknown language and applies the rest; later changes come
 * through the Toggle methods and SwitchLanguage. These act only on a real change: they store the
 * new value, report it to analytics and raise SettingChangedEvent last, so listeners already find
 * the new state.
 */
#include "Model/Core/Device/Settings.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/GameAnalytics.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// The sound reads these as long as no game is loaded.
void SetAudioPreference(std::string_view key, bool enabled) {
    engine::Application::Get().GetPreferences().SetBool(key, enabled);
}
void SetMusicPreference(bool enabled) {
    SetAudioPreference("Music_Enabled", enabled);
}
void SetSoundEffectsPreference(bool enabled) {
    SetAudioPreference("SFX_Enabled", enabled);
}

const std::string& GetDefaultLanguage() {
    return Localization::GetDefaultCulture().GetIdentifier();
}

} // namespace

Settings::Settings(StorageDictionary storage)
    : _storage(std::move(storage)),
      _musicEnabled(_storage.Get("MusicEnabled", true)),
      _soundEffectsEnabled(_storage.Get("SoundEffectsEnabled", true)),
      _notificationsEnabled(_storage.Get("NotificationsEnabled", true)),
      _socialAuthenticationAllowed(_storage.Get("SocialAuthenticationAllowed", false)),
      _cultureIdentifier(_storage.Get("CultureIdentifier", GetDefaultLanguage())) {
    // The save wins: whatever the preferences held before is overwritten on loading.
    SetMusicPreference(_musicEnabled);
    SetSoundEffectsPreference(_soundEffectsEnabled);
    // Must come before the switch below, which ignores unknown identifiers: the bad one would stay
    // in the field and be saved again.
    if (!Localization::ContainsCulture(_cultureIdentifier)) {
        engine::Log::Error("Deserialized invalid CultureIdentifier: {}. The identifier '{}' will be used instead.",
                           _cultureIdentifier, GetDefaultLanguage());
        _cultureIdentifier = GetDefaultLanguage();
    }
    // Not reported, since loading a save is no choice of the player.
    SwitchLanguage(_cultureIdentifier, false);
}

StorageDictionary Settings::Serialize() {
    // Written into the dictionary the settings were read from, so entries under other keys stay.
    _storage.Set("MusicEnabled", _musicEnabled);
    _storage.Set("SoundEffectsEnabled", _soundEffectsEnabled);
    _storage.Set("NotificationsEnabled", _notificationsEnabled);
    _storage.Set("CultureIdentifier", _cultureIdentifier);
    _storage.Set("SocialAuthenticationAllowed", _socialAuthenticationAllowed);
    return _storage;
}

void Settings::ToggleMusic(bool enabled) {
    // Takes the wanted state and doesn't flip the old one. With music on, true does nothing, while
    // false updates the preference, reports and raises the event.
    if (std::exchange(_musicEnabled, enabled) != enabled) {
        SetMusicPreference(enabled);
        GameAnalytics::SettingsMusicChanged(enabled);
        SettingChangedEvent.Raise(SettingType::Music);
    }
}

void Settings::ToggleSoundEffects(bool enabled) {
    if (std::exchange(_soundEffectsEnabled, enabled) != enabled) {
        SetSoundEffectsPreference(enabled);
        GameAnalytics::SettingsSFXChanged(enabled);
        SettingChangedEvent.Raise(SettingType::SoundEffects);
    }
}

void Settings::ToggleNotifications(bool enabled) {
    // Unlike music and effects, this has no copy in the preferences to keep in step.
    if (std::exchange(_notificationsEnabled, enabled) != enabled) {
        GameAnalytics::SettingsNotificationsChanged(enabled);
        SettingChangedEvent.Raise(SettingType::Notifications);
    }
}

void Settings::ToggleSocialAuthenticationAllowed(bool allowed) {
    if (std::exchange(_socialAuthenticationAllowed, allowed) != allowed) {
        GameAnalytics::SocialAuthenticationChanged(allowed);
        SettingChangedEvent.Raise(SettingType::SocialAuthentication);
    }
}

void Settings::SwitchLanguage(const std::string& identifier, bool isReported) {
    const auto& cultures = Localization::GetSupportedCultures();
    // Needs an exact match; an identifier that isn't supported changes nothing and raises no
    // event.
    const auto found = std::ranges::find(cultures, identifier, &LocalizationCulture::GetIdentifier);
    if (found != cultures.end()) {
        SwitchLanguage(*found, isReported);
    }
}

void Settings::SwitchLanguage(const LocalizationCulture& culture, bool isReported) {
    // Compared with the language in use, not with the saved field. The second check is for callers
    // that hand in a culture directly, without the search above.
    const bool isCurrent = culture.GetIdentifier() == Localization::GetCurrentCulture().GetIdentifier();
    if (isCurrent || !Localization::ContainsCulture(culture)) {
        return;
    }
    // The culture and the field change before the event, so that listeners who fetch their texts
    // again get the new language.
    Localization::SetCulture(culture);
    _cultureIdentifier = culture.GetIdentifier();
    if (isReported) {
        GameAnalytics::SettingsLanguageChanged(_cultureIdentifier);
    }
    SettingChangedEvent.Raise(SettingType::Language);
}

} // namespace vtl
