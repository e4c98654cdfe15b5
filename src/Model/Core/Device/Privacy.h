#pragma once

#include <string_view>

namespace vtl {

// What may be sent now, and under which id? Whatever leaves the device asks here, and those who ask the player tell
// what was answered. Until they do, the answer is no.
//
// A server that must recognise the device knows it by NativeBindings::GetUniqueID, which is the game's own.
class Privacy {
public:
    static Privacy& Get();

    // Anything at all of the player, the device or the game: not before the player's first answer.
    bool MayReport() const { return _hasAnswered; }
    // The ids by which others know the device, too, and the name that its owner has given it: with consent.
    bool MayTellDevice() const { return _hasConsent && !_refusesTracking; }
    // By what name and ids the player is known elsewhere: with consent, and while signed in.
    bool MayTellAccount() const { return MayTellDevice() && _isSignedIn; }
    // A value of an event, or a property that goes with all events, by its name: as of now, when it is sent.
    bool MayTell(std::string_view event, std::string_view value) const;
    bool MayTellProperty(std::string_view property) const { return MayTell({}, property); }

    void SetAnswered(bool hasAnswered) { _hasAnswered = hasAnswered; }
    void SetConsent(bool hasConsent) { _hasConsent = hasConsent; }
    void SetRefusesTracking(bool refuses) { _refusesTracking = refuses; } // where the system asks for that, too
    void SetSignedIn(bool isSignedIn) { _isSignedIn = isSignedIn; }       // from the moment the player wants to be

private:
    bool _hasAnswered = false;
    bool _hasConsent = false;
    bool _refusesTracking = false;
    bool _isSignedIn = false;
};

} // namespace vtl
