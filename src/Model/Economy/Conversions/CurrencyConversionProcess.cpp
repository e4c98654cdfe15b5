/*
 * Adds to a timed process the currencies that go in and come out, saves them with it, and decides
 * which speed-ups are open. The manager supplies the mode and the daily count of videos, while the
 * process itself looks at whether its yield would outweigh the cost. OnSpeedup reports a used
 * video back, so the count is shared by the processes of one manager.
 */
#include "Model/Economy/Conversions/CurrencyConversionProcess.h"

#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <fmt/format.h>

#include <utility>

namespace vtl {

CurrencyConversionProcess::CurrencyConversionProcess(const CurrencyConversion& conversion,
                                                     const Dependencies& dependencies)
    : UpspeedableProcess(dependencies.timing, conversion.duration, DeltaTimeType::Game,
                         {dependencies.balance, dependencies.manager.GetRewardedAdsManager()}, dependencies.settings),
      _manager(dependencies.manager),
      _fromCurrencies(conversion.fromCurrency),
      _toCurrencies(conversion.toCurrency) {}

// The currencies are read through GetStorage(), as the parameter has already been moved into the
// base class when these members are set.
CurrencyConversionProcess::CurrencyConversionProcess(StorageDictionary storage, const Dependencies& dependencies)
    : UpspeedableProcess(std::move(storage), dependencies.timing,
                         {dependencies.balance, dependencies.manager.GetRewardedAdsManager()}, dependencies.settings),
      _manager(dependencies.manager),
      _fromCurrencies(GetCurrencies(GetStorage(), "FromCurrencies")),
      _toCurrencies(GetCurrencies(GetStorage(), "ToCurrencies")) {}

void CurrencyConversionProcess::Write(StorageDictionary& storage) const {
    UpspeedableProcess::Write(storage);
    storage.Set("FromCurrencies", _fromCurrencies);
    storage.Set("ToCurrencies", _toCurrencies);
}

bool CurrencyConversionProcess::IsSpeedUpWithCurrencyAvailable() const {
    // If the conversion yields the very currency that the speed-up costs, the cost must stay below
    // the yield: for 10 gold, a cost of 9 is accepted and 10 is not.
    const Currency cost = GetUpspeedCost();
    return _manager.CanSpeedUpWithGold() &&
           (!_toCurrencies.Contains(cost.GetName()) || cost.GetValue() < _toCurrencies.GetValue(cost.GetName()));
}

bool CurrencyConversionProcess::IsSpeedupWithVideoAvailable() const {
    return _manager.CanSpeedUpConversionWithVideo() && !_toCurrencies.Contains(CurrencyType::Gold);
}

void CurrencyConversionProcess::OnSpeedup(SpeedupType type, SpeedupCostType costType) {
    // Only finishing at once for a video uses up the daily allowance.
    if (type == SpeedupType::Instant && costType == SpeedupCostType::Video) {
        _manager.ConversionSpedUpWithVideo();
    }
}

std::string CurrencyConversionProcess::GetVideoSpeedupLog() const {
    return UpspeedableProcess::GetVideoSpeedupLog() +
           fmt::format("CanSpeedupWithVideo: {}\n\tCanSpeedUpConversionWithVideo : {}\n"
                       "\t!ToCurrencies.Contains(CurrencyType.Gold): {}\n",
                       VTLUtilities::ToText(CanSpeedupWithVideo()),
                       VTLUtilities::ToText(_manager.CanSpeedUpConversionWithVideo()),
                       VTLUtilities::ToText(!_toCurrencies.Contains(CurrencyType::Gold)));
}

} // namespace vtl
