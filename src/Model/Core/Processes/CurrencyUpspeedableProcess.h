/*
 * Answers the questions about availability that UpspeedableProcess leaves open. The base combines
 * them with CanSpeedup, so the answers here needn't check whether the process has ended. Each
 * class has one constructor for a new process and one that restores it from the save; the settings
 * aren't saved and are passed in both times.
 */
#pragma once

#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// Each of the balance values may be absent.
struct CurrencyUpspeedableProcessSettings : UpspeedableProcessSettings {
    // Not owned: the properties have to outlive each process that holds these settings.
    const PersistentProperty<bool>* canHalfTimeWithVideo = nullptr;
    const PersistentProperty<int>* maximumHalvingTimes = nullptr;
    const PersistentProperty<double>* minimumDurationSeconds = nullptr;
};

// Can always be ended for gold, never for a video; halving for a video is up to the balance data.
class CurrencyUpspeedableProcess : public UpspeedableProcess {
public:
    CurrencyUpspeedableProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType,
                               SpeedupPayment payment, const CurrencyUpspeedableProcessSettings& settings)
        : UpspeedableProcess(timing, duration, deltaTimeType, payment, settings),
          _settings(settings) {}
    CurrencyUpspeedableProcess(StorageDictionary storage, const Timing& timing, SpeedupPayment payment,
                               const CurrencyUpspeedableProcessSettings& settings)
        : UpspeedableProcess(std::move(storage), timing, payment, settings),
          _settings(settings) {}

protected:
    bool IsSpeedUpWithCurrencyAvailable() const override { return true; }
    // VideoSpeedup therefore logs an error and returns false, unless a derived class overrides
    // this.
    bool IsSpeedupWithVideoAvailable() const override { return false; }
    bool IsHalfTimeWithVideoAvailable() const override;
    std::string GetVideoHalfTimeLog() const override;

private:
    // The base copies only its own part of the settings, so the three balance pointers would be
    // lost without this full copy.
    CurrencyUpspeedableProcessSettings _settings;
};

// The work of a crane on a building.
class CraneUpspeedableProcess : public CurrencyUpspeedableProcess {
public:
    CraneUpspeedableProcess(const Timing& timing, double duration, DeltaTimeType deltaTimeType, SpeedupPayment payment,
                            const CurrencyUpspeedableProcessSettings& settings, bool isUsingTemporaryCrane)
        : CurrencyUpspeedableProcess(timing, duration, deltaTimeType, payment, settings),
          _isUsingTemporaryCrane(isUsingTemporaryCrane) {}
    // The storage has been moved into the base by the time the flag is read, hence GetStorage(). A
    // save without the key gives false.
    CraneUpspeedableProcess(StorageDictionary storage, const Timing& timing, SpeedupPayment payment,
                            const CurrencyUpspeedableProcessSettings& settings)
        : CurrencyUpspeedableProcess(std::move(storage), timing, payment, settings),
          _isUsingTemporaryCrane(GetStorage().Get("IsUsingTemporaryCrane", false)) {}

    // One that was hired for some hours only.
    bool IsUsingTemporaryCrane() const { return _isUsingTemporaryCrane; }

protected:
    // Has to use the same key as the restoring constructor, or the flag is lost on loading.
    void Write(StorageDictionary& storage) const override;

private:
    bool _isUsingTemporaryCrane;
};

} // namespace vtl
