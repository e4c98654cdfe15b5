/*
 * Carries the packs to show to the popup, and tells whether it is still worth showing.
 */
#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Features/BuildingPacks/BuildingPack.h"

#include <algorithm>

namespace vtl {

class BuildingPacksPopupRequest : public PopupRequest {
public:
    BuildingPacksPopupRequest(BuildingPacks packs, bool showScrollAnimation, bool isSaleRequest)
        : _packs(std::move(packs)),
          _showScrollAnimation(showScrollAnimation),
          _isSaleRequest(isSaleRequest) {}
    // For a single pack outside a sale: it stays valid without any sale event.
    BuildingPacksPopupRequest(BuildingPack& pack, bool showScrollAnimation)
        : BuildingPacksPopupRequest({&pack}, showScrollAnimation, false) {}

    const BuildingPacks& GetBuildingPacks() const { return _packs; }
    bool ShowsScrollAnimation() const { return _showScrollAnimation; }
    bool IsValid() const override {
        // Looked up at each call, so a sale request turns invalid once its last pack loses the
        // sale. An empty list is invalid either way.
        return _isSaleRequest ? std::ranges::any_of(_packs, &BuildingPack::HasSaleEvent) : !_packs.empty();
    }

private:
    // Plain pointers that don't own the packs, which must outlive the request.
    BuildingPacks _packs;
    bool _showScrollAnimation, _isSaleRequest;
};

} // namespace vtl
