#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace engine {

// The root of all failures we raise ourselves. Keeps what caused it, if another failure did.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message, std::exception_ptr cause = nullptr);

    const std::exception_ptr& GetCause() const { return _cause; }

private:
    std::exception_ptr _cause;
};

// The message of a failure followed by those of its causes, the last one at the end.
std::string Describe(const std::exception& error);
std::string Describe(const std::exception_ptr& error);

} // namespace engine
