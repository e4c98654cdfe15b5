#pragma once

#include "Model/Features/WeeklyChallenges/WeeklyChallenge.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

// Offers every challenge once, in any order, before it repeats one; at every start all that no slot holds are new
// again.
class WeeklyChallengesPool : public IStorable {
public:
    WeeklyChallengesPool(StorageDictionary storage, const WeeklyChallengesEventProperties& properties,
                         const WeeklyChallenge::Dependencies& forChallenges);
    StorageDictionary Serialize() override;

    // Both are null if none can be made.
    std::shared_ptr<WeeklyChallenge> PopChallenge();
    std::shared_ptr<WeeklyChallenge> CreateChallenge(const StorageDictionary& storage,
                                                     const std::string& identifier) const;
    void PushChallenge(const std::string& identifier); // no slot holds it any more

    double GetCooldownHours() const; // for discarding one now: the fewer are held, the longer

private:
    using Identifiers = std::vector<std::string>;

    Identifiers ReadValid(std::string_view key);
    Identifiers GetResting() const; // neither new nor held

    StorageDictionary _storage;
    const WeeklyChallengesEventProperties& _properties;
    WeeklyChallenge::Dependencies _forChallenges;
    Identifiers _valid, _new, _active;
};

} // namespace vtl
