#pragma once

#include "Engine/Base/DateTime.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// The rules of a language, and perhaps a country, for numbers, dates and letters. For one thread.
class CultureInfo {
public:
    // Such as "en", "en-GB" or "pt_BR". An unknown name follows the rules that all languages share.
    explicit CultureInfo(std::string_view name);
    ~CultureInfo();
    CultureInfo(CultureInfo&&) noexcept;
    CultureInfo& operator=(CultureInfo&&) noexcept;

    const std::string& GetName() const { return _name; }
    bool IsRightToLeft() const;

    // The number comes as plain digits ("-1234.5"). The pattern "N2" separates groups and shows two decimals, "N"
    // the usual two, "0.##" at most two and no groups. Halves are rounded away from zero.
    std::string FormatNumber(std::string_view number, std::string_view pattern) const;

    // The pattern "d" is the short date, "t" the short time. Others are written like "dd MMM yyyy H:mm": so it looks in
    // English, while other cultures put the same parts into their own order. Uses the culture's calendar.
    std::string FormatDate(DateTime date, std::string_view pattern) const;

    std::string ToUpper(std::string_view text) const;
    std::string ToLower(std::string_view text) const;

private:
    struct Rules;

    std::string _name;
    std::unique_ptr<Rules> _rules;
};

} // namespace engine
