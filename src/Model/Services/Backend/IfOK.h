#pragma once

#include "Model/Services/Backend/Records/PellorResponse.h"

#include <utility>

namespace vtl {

// For callers to whom an answer with another code than OK, or with none, is a failure like any other.
template <class Function>
auto IfOK(Function onOK, OnPellorError onError) {
    return [onOK = std::move(onOK), onError = std::move(onError)](const auto& response) {
        response.IsOK() ? onOK(response) : onError(response.ToError());
    };
}

} // namespace vtl
