/*
 * Decides which challenge a slot gets next. Each configured identifier is new, active or resting;
 * only new and active are stored, and resting is what remains. Drawing moves an identifier to
 * active, and handing it back makes it rest until the new ones run out or the pool is built again.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallengesPool.h"

#include "Foundation/Collections/Queries.h"
#include "Foundation/Collections/WeightedList.h"

#include <algorithm>
#include <utility>

namespace vtl {

WeeklyChallengesPool::WeeklyChallengesPool(StorageDictionary storage, const WeeklyChallengesEventProperties& properties,
                                           const WeeklyChallenge::Dependencies& forChallenges)
    : _storage(std::move(storage)),
      _properties(properties),
      _forChallenges(forChallenges) {
    // Must come first, because ReadValid keeps only identifiers found in _valid. One that has left
    // the configuration thus drops out of the saved lists.
    std::ranges::transform(properties.challengeProperties, std::back_inserter(_valid), &QuestProperties::identifier);
    _new = ReadValid("NewChallenges");
    _active = ReadValid("ActiveChallengeIdentifiers");
    // With A, B, C and D configured, B saved as new and C as active, A and D are resting and _new
    // becomes B, A, D.
    std::ranges::copy(GetResting(), std::back_inserter(_new));
}

WeeklyChallengesPool::Identifiers WeeklyChallengesPool::ReadValid(std::string_view key) {
    Identifiers stored = _storage.GetList<std::string>(key);
    std::erase_if(stored, [this](const std::string& identifier) { return !QuorLinq::Contains(_valid, identifier); });
    return stored;
}

StorageDictionary WeeklyChallengesPool::Serialize() {
    _storage.Set("NewChallenges", _new);
    _storage.Set("ActiveChallengeIdentifiers", _active);
    return _storage;
}

WeeklyChallengesPool::Identifiers WeeklyChallengesPool::GetResting() const {
    Identifiers resting = _valid;
    std::erase_if(resting, [this](const std::string& identifier) {
        return QuorLinq::Contains(_new, identifier) || QuorLinq::Contains(_active, identifier);
    });
    return resting;
}

// Draws from the new ones, then from the resting ones, and from all if both are empty, so a held
// challenge can then come up twice. An identifier that yields no challenge leaves its list and
// another is tried, ten times at most.
std::shared_ptr<WeeklyChallenge> WeeklyChallengesPool::PopChallenge() {
    constexpr int MaxAttempts = 10;
    Identifiers resting = GetResting();
    for (int attempt = 0; attempt < MaxAttempts; ++attempt) {
        Identifiers& unheld = _new.empty() ? resting : _new;
        const std::string identifier = QuorLinq::PickRandom(unheld.empty() ? _valid : unheld);
        std::erase(unheld, identifier);
        if (auto challenge = CreateChallenge({}, identifier)) {
            _active.push_back(identifier);
            return challenge;
        }
    }
    return nullptr;
}

// Does not touch _active, so restoring a saved challenge does not count it twice.
std::shared_ptr<WeeklyChallenge> WeeklyChallengesPool::CreateChallenge(const StorageDictionary& storage,
                                                                       const std::string& identifier) const {
    const auto& all = _properties.challengeProperties;
    const auto found = std::ranges::find(all, identifier, &QuestProperties::identifier);
    return found == all.end() ? nullptr : WeeklyChallenge::Create(storage, *found, _forChallenges);
}

void WeeklyChallengesPool::PushChallenge(const std::string& identifier) {
    // Erases one entry only, as the same identifier may be held by two slots. An unknown one is
    // ignored.
    if (const auto held = std::ranges::find(_active, identifier); held != _active.end()) {
        _active.erase(held);
    }
}

// Counts from the end of the list, which must not be empty. With durations 2, 4 and 8, three
// active challenges give 2 hours, two give 4, and one or none give 8. More than three still give
// 2.
double WeeklyChallengesPool::GetCooldownHours() const {
    const auto& hours = _properties.cooldownDurationsHours;
    return hours[hours.size() - std::clamp<std::size_t>(_active.size(), 1, hours.size())];
}

} // namespace vtl
