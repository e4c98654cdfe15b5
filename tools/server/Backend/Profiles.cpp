/*
 * Reads and changes what is known of a player, for the handlers of other calls. Name and level are
 * columns of accounts, and custom data is one row per key in profile_values.
 */
#include "server/Backend/Profiles.h"

#include "Engine/Base/Text.h"
#include "Model/Services/Backend/PellorUtils.h"

namespace vtl::server {

PellorGameProfile GetProfile(const Call& call, const std::string& userId, const StringList& keys, Code code) {
    const Row account = Require(call.db.First("SELECT name, level FROM accounts WHERE id = ?", userId), code,
                                "There is no such player.");
    PellorGameProfile profile{userId, account.Text(0), account.Int(1)};
    // The keys travel as one JSON parameter, so any number fits the same statement. Keys without a
    // value are left out, and an empty list gives no custom data.
    for (const Row& row : call.db.All(
             "SELECT key, value FROM profile_values WHERE account = ? AND key IN (SELECT value FROM json_each(?))",
             userId, ToJson(keys))) {
        profile.customProfileData.Set(row.Text(0), row.Text(1));
    }
    return profile;
}

void SetProfileValue(Database& db, const std::string& userId, const std::string& key, const std::string& value) {
    db.Run("REPLACE INTO profile_values VALUES (?, ?, ?)", userId, key, value);
}

void SetCallersLevel(const Call& call, std::int32_t level) {
    call.db.Run("UPDATE accounts SET level = ? WHERE id = ?", level, call.user);
}

void RequireGoodName(const std::string& name) {
    // Validity is tested first, so the other two work on proper UTF-8. Length counts UTF-16 units,
    // so most emoji take two.
    Require(engine::IsValidUtf8(name) && !engine::Trim(name).empty() &&
                engine::LengthInUtf16(name) <= PellorUtils::MaxUserNameLength,
            Code::BadRequest, "The name is blank or too long.");
}

} // namespace vtl::server
