#pragma once

#include "Model/Services/Backend/Records/AccountRecords.h"

#include <string>
#include <string_view>
#include <vector>

namespace vtl::PellorUserAdminUtils {

// How accounts sign in and are linked, as a diagram in the language DOT. Links to accounts that aren't given are left
// out.
std::string GetGraphVizText(const MasterAccountMetadata& user, std::vector<MasterAccountMetadata> relatedAccounts);
// Opens the diagram in an editor, which then knows the accounts too: it must be one of the maker's own.
std::string GetGraphVizUrl(const std::string& editorAddress, const MasterAccountMetadata& user,
                           const std::vector<MasterAccountMetadata>& relatedAccounts);

bool IsValid(const AccountLinkMetadata& link, bool ignoreUnlinkedTimestamp);
std::string_view GetGameColor(std::string_view gameId);

} // namespace vtl::PellorUserAdminUtils
