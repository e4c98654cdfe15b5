#pragma once

#include "Engine/Network/WebRequest.h"
#include "Foundation/Currencies/Currencies.h"

#include <string>

namespace vtl {

// Whether the request brought no good answer; one that still runs has none yet.
inline bool IsError(const engine::WebRequest& request) {
    return request.GetResult() != engine::WebRequestResult::Success;
}

// The beginning of an answer that can't be used, fit for the log.
std::string Excerpt(std::string_view answer);

// Logs how the request went.
void LogState(const engine::WebRequest& request);

// The amount of one currency, as a whole number.
inline void AddField(engine::WebForm& form, std::string key, const Currencies& currencies, const CurrencyName& name) {
    form.AddField(std::move(key), currencies.GetValue(name));
}

} // namespace vtl
