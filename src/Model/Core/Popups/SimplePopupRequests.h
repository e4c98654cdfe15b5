/*
 * Plain carriers of what a popup needs to know; nothing in them opens or closes one. A popup that
 * departs from the defaults of PopupRequest names just the options that differ, and the rest keep
 * their default. Arguments are moved into private fields and read back through getters. The
 * classes with an empty body differ in nothing but their type, so the type alone says which popup
 * is meant.
 */
#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <string>
#include <utility>

// Popups that are asked for with a few words, or with none at all.
namespace vtl {

ENUM(CharacterType, Jane, WheelOfFortune, PresentsEvent, WeeklyChallengesEvent, CurrencyTrader, EventIslandEvent,
     LeaderboardEventIslandEvent, GoldPassEventIslandEvent, M2MEvent)
ENUM(SettingsTabs, None, Settings, Community, MoreGames)

class PellorRegisterPopupRequest : public PopupRequest {};
class PellorUserPassLoginPopupRequest : public PopupRequest {};
class LinkDevicePopupRequest : public PopupRequest {};
class LinkUseCodePopupRequest : public PopupRequest {};
class NewsletterPopupRequest : public PopupRequest {};
class LanguageSelectPopupRequest : public PopupRequest {};
class AboutUsPopupRequest : public PopupRequest {};
class DailyQuestsPopupRequest : public PopupRequest {};
class OngoingQuestsPopupRequest : public PopupRequest {};

// Can only be closed with its own buttons.
class SupportFormPopupRequest : public PopupRequest {
public:
    SupportFormPopupRequest() : PopupRequest({.dismissable = PopupDismissableType::None}) {}
};

// Covers the whole screen.
class LeaderboardPopupRequest : public PopupRequest {
public:
    // Only the HUD regions are named, so the background and the way of dismissing stay as
    // PopupRequest has them.
    LeaderboardPopupRequest() : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}) {}
};

class PhotoModePopupRequest : public PopupRequest {
public:
    // Designated initializers must follow the order in which the options are declared, so these
    // two can't be swapped.
    PhotoModePopupRequest() : PopupRequest({.showModalBackground = false, .hiddenHudRegions = HUDRegionFlags::All}) {}
};

class SettingsPopupRequest : public PopupRequest {
public:
    // Explicit, so that a bare SettingsTabs value doesn't turn into a request by itself.
    explicit SettingsPopupRequest(SettingsTabs tab = SettingsTabs::None) : _tab(tab) {}

    SettingsTabs GetTab() const { return _tab; } // None: the first one

private:
    SettingsTabs _tab;
};

// Shows that something takes its time. Only whoever asked for it closes it.
class SpinnerPopupRequest : public PopupRequest {
public:
    // The player gets no way out of this popup, so each path of the requester, failure included,
    // has to end in closing it.
    SpinnerPopupRequest(std::string analyticsScreenName, LocalizedString text)
        : PopupRequest({.dismissable = PopupDismissableType::None}),
          _analyticsScreenName(std::move(analyticsScreenName)),
          _text(std::move(text)) {}

    const std::string& GetAnalyticsScreenName() const { return _analyticsScreenName; }
    const LocalizedString& GetText() const { return _text; }

private:
    std::string _analyticsScreenName;
    LocalizedString _text;
};

// Somebody has something to say.
class CharacterWithMessagePopupRequest : public PopupRequest {
public:
    // The mirror flag comes last, so a caller that wants it has to pass a button text too, if only
    // {}.
    CharacterWithMessagePopupRequest(LocalizedString title, LocalizedString body, CharacterType character,
                                     LocalizedString buttonText = {}, bool mirrorCharacter = false)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _title(std::move(title)),
          _body(std::move(body)),
          _buttonText(std::move(buttonText)),
          _character(character),
          _mirrorCharacter(mirrorCharacter) {}

    const LocalizedString& GetTitleText() const { return _title; }
    const LocalizedString& GetBodyText() const { return _body; }
    const LocalizedString& GetButtonText() const { return _buttonText; } // none: "OK"
    CharacterType GetCharacterType() const { return _character; }
    bool IsCharacterMirrored() const { return _mirrorCharacter; }

private:
    LocalizedString _title, _body, _buttonText;
    CharacterType _character;
    bool _mirrorCharacter;
};

// Asks the player to sign in, for a reason.
class LoginPopupRequest : public PopupRequest {
public:
    // The callback is only kept here. Calling it after the login is up to the code that handles
    // the request.
    LoginPopupRequest(UISpriteType icon, LocalizedString description, engine::Callback<> loggedInCallback)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _icon(icon),
          _description(std::move(description)),
          _loggedInCallback(std::move(loggedInCallback)) {}

    UISpriteType GetIconType() const { return _icon; }
    const LocalizedString& GetDescriptionText() const { return _description; }
    // A reference into the request: copy the callback if it has to outlive it.
    const engine::Callback<>& GetLoggedInCallback() const { return _loggedInCallback; }

private:
    UISpriteType _icon;
    LocalizedString _description;
    engine::Callback<> _loggedInCallback;
};

} // namespace vtl
