/*
 * Answers questions about accounts by id, username or display name, and grants or revokes the
 * administrator's mark. The searches by name first turn the name into an id, and all descriptions
 * are then put together by Inspect from the accounts, logins and links tables. Nothing is kept
 * between calls.
 */
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Services/Backend/Records/AccountRecords.h"
#include "server/Backend/Backend.h"

namespace vtl::server {

namespace {

// Refuses an unknown id before anything else is read, so the later queries can rely on the account
// being there.
MasterAccountMetadata Inspect(const Call& call, const std::string& id) {
    const Row row = Require(call.db.First("SELECT name, created, is_admin FROM accounts WHERE id = ?", id),
                            Code::AccountNotFound, "There is no such account.");
    // A row of any content proves that the login exists, so the query selects a constant.
    const auto has = [&](PellorAuthenticationType type) {
        return call.db.First("SELECT 1 FROM logins WHERE account = ? AND type = ?", id, type).has_value();
    };
    MasterAccountMetadata account{{id, row.Text(0), row.Long(1)}};
    account.hasUsernamePasswordAuth = has(PellorAuthenticationType::UsernamePassword);
    account.hasGooglePlayAuth = has(PellorAuthenticationType::GooglePlay);
    account.hasGameCenterAuth = has(PellorAuthenticationType::GameCenter);
    account.isAdmin = row.Int(2) != 0;
    // A link is one row for both of its ends, so the id is looked for in either column. The row
    // (A, B) shows B under linkedToAccounts when A is inspected, and A under linkedFromAccounts
    // when B is.
    for (const Row& link : call.db.All("SELECT account, target, linked FROM links WHERE ? IN (account, target)", id)) {
        account.hasAccountLinks = true;
        if (link.Text(0) == id) {
            account.linkedToAccounts.Set("vtl6", {link.Text(1), link.Long(2)});
        } else {
            // The list has to exist before Get is asked for it. Several accounts may link to this
            // one, so each is appended.
            account.linkedFromAccounts.TryAdd("vtl6", {});
            account.linkedFromAccounts.Get("vtl6").push_back({link.Text(0), link.Long(2)});
        }
    }
    return account;
}

// Takes the id from the first column, so a search that ends here must select the account's id
// first.
GetMasterAccountMetadataResponse InspectFound(const Call& call, const std::optional<Row>& found) {
    return {.masterAccountMetadata = Inspect(call, found ? found->Text(0) : "")};
}

GetMasterAccountMetadataResponse InspectById(const Call& call) {
    return {.masterAccountMetadata = Inspect(call, call.Text("userId"))};
}

auto InspectByUsername(const Call& call) {
    return InspectFound(call, call.db.First("SELECT account FROM logins WHERE type = ? AND identity = ?",
                                            PellorAuthenticationType::UsernamePassword, call.Text("username")));
}

auto InspectByDisplayName(const Call& call) {
    return InspectFound(call, call.db.First("SELECT id FROM accounts WHERE name = ?", call.Text("displayName")));
}

GetMasterAccountsMetadataResponse InspectWithRelated(const Call& call) {
    GetMasterAccountsMetadataResponse response{.requestedMasterAccountMetadata = Inspect(call, call.Text("userId"))};
    // Picks the other end of each link: for A, the rows (A, B) and (C, A) give B and C. Links of B
    // or C themselves are not followed.
    for (const Row& row :
         call.db.All("SELECT iif(account = ?1, target, account) FROM links WHERE ?1 IN (account, target)",
                     call.Text("userId"))) {
        response.relatedMasterAccounts.push_back(Inspect(call, row.Text(0)));
    }
    return response;
}

// The name guards against a mistyped id.
template <bool IsAdmin>
void SetAdmin(const Call& call) {
    Require(call.db.Run("UPDATE accounts SET is_admin = ? WHERE id = ? AND name = ?", IsAdmin, call.Text("userId"),
                        call.Text("displayName")),
            Code::AccountNotFound, "There is no such account.");
}

} // namespace

// The first administrator is made by hand, in the database.
void AddAdminCalls(Backend& backend) {
    // On takes a plain function pointer, which can't carry an argument, so the new value is part
    // of the handler's type.
    backend.On("POST admin/users/setUserAdmin", SetAdmin<true>, Access::Admin);
    backend.On("POST admin/users/revokeUserAdmin", SetAdmin<false>, Access::Admin);
    backend.On("POST admin/users/getUserMetadataById", InspectById, Access::Admin);
    backend.On("POST admin/users/getUserMetadataByUsername", InspectByUsername, Access::Admin);
    backend.On("POST admin/users/getUserMetadataByDisplayName", InspectByDisplayName, Access::Admin);
    backend.On("POST admin/users/getAllMasterAccountMetadatasById", InspectWithRelated, Access::Admin);
    backend.On("POST admin/users/getAllMasterAccountMetadatasByUsername", InspectByUsername, Access::Admin);
    backend.On("POST admin/users/getAllMasterAccountMetadatasByDisplayName", InspectByDisplayName, Access::Admin);
}

} // namespace vtl::server
