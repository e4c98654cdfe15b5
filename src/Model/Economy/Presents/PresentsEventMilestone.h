#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>

namespace vtl {

class Balance;
struct PresentsEventMilestoneProperties;

// A reward for so many tickets. Its progress is what the wallet holds.
class PresentsEventMilestone : public IStorable {
public:
    PresentsEventMilestone(const PresentsEventMilestoneProperties& properties, Balance& balance);
    PresentsEventMilestone(StorageDictionary storage, Balance& balance);
    StorageDictionary Serialize() override;

    engine::Event<PresentsEventMilestone&> CollectedEvent;

    std::int64_t GetMilestone() const { return _milestone; }
    const Currency& GetReward() const { return _reward; }
    std::int64_t GetProgress() const;
    std::int64_t GetRemaining() const { return _milestone - GetProgress(); } // negative once it is passed
    bool IsReached() const { return GetRemaining() <= 0; }
    bool IsCollected() const { return _isCollected; }
    bool CanCollect() const { return IsReached() && !_isCollected; }

    bool TryCollect(const engine::Ref<engine::Subscriber>& earnSource);
    void ForceCollect(const engine::Ref<engine::Subscriber>& earnSource); // reached or not, but only once

private:
    Balance& _balance;
    std::int64_t _milestone;
    Currency _reward;
    bool _isCollected = false;
};

} // namespace vtl
