/*
 * Picks the properties whose names start with "gift." out of each answer of the server, and
 * remembers by name which of those gifts are over. The constructor runs the handler once by hand,
 * so properties that the web service already holds count like a new answer. ListedEvent is raised
 * last, when both lists agree.
 */
#include "Model/Services/ServerGifts/ListedGifts.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/GameServer/WebService.h"

#include <algorithm>
#include <iterator>
#include <ranges>
#include <utility>

namespace vtl {

ListedGifts::ListedGifts(StorageDictionary storage, WebService& webService) : _storage(std::move(storage)) {
    if (_storage.Contains("Over")) {
        _over = _storage.GetList<std::string>("Over");
    }
    webService.PullRequestCompletedEvent.Subscribe(this, &ListedGifts::OnPullRequestCompleted);
    OnPullRequestCompleted(webService.GetProperties());
}

StorageDictionary ListedGifts::Serialize() {
    _storage.SetOrRemove("Over", _over);
    return _storage;
}

void ListedGifts::OnPullRequestCompleted(const PropertyLines& properties) {
    constexpr std::string_view Prefix = "gift.";
    if (!QuorLinq::FindBy(properties, &PropertyLines::value_type::first, "userId")) {
        return; // the server has never answered
    }
    PropertyLines gifts;
    std::ranges::copy_if(properties, std::back_inserter(gifts),
                         [&](const auto& line) { return line.first.starts_with(Prefix); });
    _gifts = std::move(gifts);
    const auto names = std::views::keys(_gifts);
    if (!_over) {
        // On the first answer the whole listing counts as over: if gift.a and gift.b are listed
        // then, only a later gift.c is new.
        _over.emplace(names.begin(), names.end());
    }
    std::erase_if(*_over, [&](const std::string& name) { return !QuorLinq::Contains(names, name); });
    ListedEvent.Raise();
}

bool ListedGifts::IsOver(const std::string& name) const {
    return _over && QuorLinq::Contains(*_over, name);
}

void ListedGifts::SetOver(const std::string& name) {
    if (!IsOver(name)) {
        // Needs the first answer, as _over has no value before it. Names taken from GetGifts meet
        // this.
        _over->push_back(name);
    }
}

} // namespace vtl
