/*
 * Switches a badge by whether the key deals require attention. Initialize hides first, so that a
 * former manager is unsubscribed from before the new one replaces it and is followed.
 */
#include "Views/Screens/BuildingShop/KeyDealsBadge.h"

#include "Model/Features/KeyDeals/KeyDealsManager.h"

namespace vtl {

void KeyDealsBadge::Initialize(KeyDealsManager& keyDeals) {
    Hide();
    _keyDeals = &keyDeals;
    Show();
}

void KeyDealsBadge::ShowInternal() {
    _keyDeals->AttentionRequiredChangedEvent.Subscribe(this, &KeyDealsBadge::UpdateBadge);
    UpdateBadge();
}

void KeyDealsBadge::HideInternal() {
    if (_keyDeals) {
        _keyDeals->AttentionRequiredChangedEvent.Unsubscribe(this, &KeyDealsBadge::UpdateBadge);
    }
}

void KeyDealsBadge::UpdateBadge() {
    _badge->SetActive(_keyDeals->RequiresAttention());
}

} // namespace vtl
