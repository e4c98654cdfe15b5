#pragma once

#include "Engine/Base/Callback.h"

#include <string>
#include <utility>
#include <vector>

namespace vtl {

// Those who wait for one and the same sign-in. They hear of it in the order in which they came.
class SignInQueue {
public:
    using ErrorAction = engine::Callback<const std::string&>;

    bool IsEmpty() const { return _waiting.empty(); }
    void Add(engine::Callback<> onSuccess, ErrorAction onError) {
        _waiting.emplace_back(std::move(onSuccess), std::move(onError));
    }

    void Succeed() {
        for (const auto& [onSuccess, onError] : std::exchange(_waiting, {})) {
            onSuccess();
        }
    }

    void Fail(const std::string& error) {
        for (const auto& [onSuccess, onError] : std::exchange(_waiting, {})) {
            onError(error);
        }
    }

private:
    std::vector<std::pair<engine::Callback<>, ErrorAction>> _waiting;
};

} // namespace vtl
