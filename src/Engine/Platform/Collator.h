#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// Puts texts in the order of a culture's dictionaries.
class Collator {
public:
    explicit Collator(const std::string& locale); // "en" or "pt-BR"
    ~Collator();

    int Compare(std::string_view a, std::string_view b) const; // below 0 if a comes first

private:
    struct Rules;

    std::unique_ptr<Rules> _rules;
};

} // namespace engine
