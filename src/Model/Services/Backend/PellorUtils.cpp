/*
 * Keeps one username and hashed password in the player's storage file and checks what is typed
 * into the sign-in form. Saving and deleting both go through ReplaceAccount, which rebuilds the
 * file from nothing.
 */
#include "Model/Services/Backend/PellorUtils.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Storage/Lifecycles.h"
#include "Storage/Storage.h"

#include <utility>

namespace vtl::PellorUtils {

namespace {

constexpr std::string_view AccountStorageKey = "PellorAccountStorage";

Storage OpenAccountFile() {
    return Storage(Lifecycles::GetPath(StorageLifecycle::Player));
}

// The files of earlier days go too, or they would keep the old password.
void ReplaceAccount(StorageDictionary account) {
    Storage file = OpenAccountFile();
    file.Delete();
    file.GetRoot().Set(AccountStorageKey, account);
    file.Save();
}

} // namespace

Account LoadAccountFromStorage() {
    Account account;
    // Both values are read before the account is assigned, so a read that throws leaves it empty
    // and not half filled.
    engine::Guard("PellorUtils", [&account] {
        const StorageDictionary stored = OpenAccountFile().GetDictionary(AccountStorageKey);
        account = {stored.Get("Username", ""), stored.Get("Password", "")};
    });
    return account;
}

void SaveAccountToStorage(const Account& account) {
    StorageDictionary stored;
    stored.Set("Username", account.username);
    stored.Set("Password", account.hashedPassword);
    ReplaceAccount(stored);
}

void DeleteAccountFromStorage() {
    // The key stays with an empty dictionary, from which LoadAccountFromStorage reads two empty
    // strings.
    ReplaceAccount({});
}

std::optional<LocalizedString> ValidateUsernamePasswordInput(std::string_view username, std::string_view password,
                                                             bool termsAccepted) {
    using Localization::Key;
    // Counted in UTF-16 units, so an emoji outside the basic plane takes two. Surrounding spaces
    // count here, though a name of nothing but spaces is reported as empty.
    const std::size_t nameLength = engine::LengthInUtf16(username);
    const std::pair<bool, LocalizedString> checks[] = {
        {!termsAccepted, Key("QVP_TOS_ACCEPT")},
        {engine::Trim(username).empty(), Key("QVP_USERNAME_EMPTY")},
        {nameLength < MinUserNameLength || nameLength > MaxUserNameLength, Key("QVP_NAME_LENGTH_ERROR")},
        {password.empty(), Key("QVP_PASSWORD_EMPTY")},
        {engine::LengthInUtf16(password) < MinPasswordLength, Key("QVP_PASSWORD_LENGTH_ERROR")},
    };
    // The order of the checks picks the message, as only the first problem is returned. An empty
    // password is also too short, so its own check has to come before the length check.
    for (const auto& [isWrong, text] : checks) {
        if (isWrong) {
            return text;
        }
    }
    return std::nullopt;
}

} // namespace vtl::PellorUtils
