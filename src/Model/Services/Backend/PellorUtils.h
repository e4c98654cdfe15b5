#pragma once

#include "Foundation/Localizations/LocalizedString.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// The account of a player who signs in by name and password.

namespace vtl::PellorUtils {

inline constexpr std::size_t MinUserNameLength = 3;
inline constexpr std::size_t MaxUserNameLength = 25;
inline constexpr std::size_t MinPasswordLength = 5;

struct Account {
    std::string username;
    std::string hashedPassword; // as good as the password
};

// It has a file of its own, which only the player can read, and is never part of a save.
Account LoadAccountFromStorage(); // with empty texts if there is none
void SaveAccountToStorage(const Account& account);
void DeleteAccountFromStorage();

// What is wrong with what the player typed, if anything is.
std::optional<LocalizedString> ValidateUsernamePasswordInput(std::string_view username, std::string_view password,
                                                             bool termsAccepted);

} // namespace vtl::PellorUtils
