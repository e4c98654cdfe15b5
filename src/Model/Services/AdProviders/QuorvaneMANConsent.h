#pragma once

// One of the networks behind the ads asks the phone, and not the ad service, whether it may follow the player. Phones
// of this platform aren't asked.
namespace vtl::QuorvaneMANConsent {

inline void SetAdvertiserTrackingEnabled(bool isEnabled) {}

} // namespace vtl::QuorvaneMANConsent
