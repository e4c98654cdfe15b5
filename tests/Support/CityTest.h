#pragma once

#include "Support/Islands.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

#include <memory>
#include <string_view>

namespace tests {

// For tests of single buildings, in a city where money is no object. Its free meadow has the tiles 16 to 31 both ways.
class CityTest : public testing::Test, public PlayedCity {
protected:
    CityTest() { Earn({vtl::Currency::CashCurrency(10'000'000), vtl::Currency::GoldCurrency(10'000)}); }

    void Earn(const vtl::Currencies& currencies) const { GetMayor().Earn(currencies); }
    std::int64_t Has(vtl::CurrencyType type) const { return Get<vtl::Balance>().GetValue(type); }
    const vtl::BuildingProperties& GetKind(std::string_view kind) const { return GetMayor().GetKind(kind); }

    vtl::AnyBuilding* Buy(std::string_view kind, vtl::GridIndex place) const { return GetMayor().Buy(kind, place); }
    template <class T = vtl::AnyBuilding>
    T& Build(std::string_view kind, vtl::GridIndex place) const {
        return GetMayor().Build<T>(kind, place);
    }
    // An error unless there is one.
    template <class T = vtl::AnyBuilding>
    T& At(vtl::GridIndex tile) const {
        return GetObjectAt<T>(GetIsland(), tile);
    }

    // Null unless the top popup is of that class. It is closed, and the caller answers it.
    template <class T>
    std::shared_ptr<T> TakePopup() const {
        auto request = std::dynamic_pointer_cast<T>(Get<vtl::PopupManager>().GetTopPopupRequest());
        if (request) {
            Get<vtl::PopupManager>().ClosePopup(request, true);
        }
        return request;
    }

    void Play(int seconds) const { game->app.RunSecondsCoarsely(seconds); }
    // For timers only.
    void Skip(double seconds) const {
        game->app.clock.Advance(seconds);
        game->app.RunFrames(2);
    }
};

} // namespace tests
