/*
 * Draws a group of accounts as DOT text. For each account it writes boxes for the ways of signing
 * in, then the account's own node, then arrows to the accounts it is linked to. Validity and game
 * decide the label and colour of an arrow. Nothing is kept between calls.
 */
#include "Model/Services/Backend/Client/PellorUserAdminUtils.h"

#include "Engine/Base/Text.h"
#include "Engine/Network/WebForm.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace vtl::PellorUserAdminUtils {

namespace {

// Opens the graph; GetGraphVizText adds the closing brace. It is appended as it stands, so its
// braces need no doubling for the formatter.
constexpr auto DiagramHead = R"dot(digraph {
fontname="Helvetica,Arial,sans-serif"
node [fontname="Helvetica,Arial,sans-serif",fontsize=20,style="filled,setlinewidth(2)"]
edge [fontname="Helvetica,Arial,sans-serif",fontsize=20,style="filled,setlinewidth(2)"]
)dot";

// The account's ID is part of the node's name, so that accounts don't share a box: kind GPGS and
// ID 42 give the node auth-GPGS-42, joined to node 42.
constexpr auto SignInNode =
    R"dot("auth-{0}-{1}" [label="{0}",shape=rectangle,fontsize=10,style="filled",color="#F0F0F0",fontcolor="#888888"]
"auth-{0}-{1}" -> "{1}" [arrowhead=none,style="filled,setlinewidth(1)"]
)dot";

std::string Escape(const std::string& text) {
    using engine::ReplaceAll;
    // Backslashes go first. Were quotes done before them, the backslash added to a quote would
    // itself be doubled and the quote would end the DOT string early.
    return ReplaceAll(ReplaceAll(ReplaceAll(text, "\\", "\\\\"), "\"", "\\\""), "\n", "\\n");
}

void AppendAuth(std::string& text, const MasterAccountMetadata& account) {
    for (const auto& [hasIt, kind] :
         {std::pair(account.hasUsernamePasswordAuth, "UserPass"), std::pair(account.hasGooglePlayAuth, "GPGS"),
          std::pair(account.hasGameCenterAuth, "GC")}) {
        if (hasIt) {
            text += fmt::format(SignInNode, kind, Escape(account.userId));
        }
    }
}

void AppendLinks(std::string& text, const MasterAccountMetadata& account,
                 const std::vector<MasterAccountMetadata>& accounts) {
    for (const auto& [gameId, link] : account.linkedToAccounts) {
        const auto target = std::ranges::find(accounts, link.linkedAccountId, &MasterAccountMetadata::userId);
        // Passing true checks only for a blank ID, so links that were undone are still drawn, with
        // a cross in the label instead of a chain.
        if (!IsValid(link, true) || target == accounts.end()) {
            continue;
        }
        // The link is mutual if the target lists this account among its incoming links for the
        // same game. That fills the arrow's tail; otherwise it is hollow.
        const auto* back = target->linkedFromAccounts.Find(gameId);
        const bool isMutual =
            back && std::ranges::count(*back, account.userId, &AccountLinkMetadata::linkedAccountId) > 0;
        text +=
            fmt::format("\"{}\" -> \"{}\" [label=\"{}{}\",fontcolor={},dir=both,arrowtail=\"{}\"]\n",
                        Escape(account.userId), Escape(target->userId), IsValid(link, false) ? "\U0001F517" : "\u2717",
                        Escape(gameId), GetGameColor(gameId), isMutual ? "inv" : "invempty");
    }
}

} // namespace

std::string GetGraphVizText(const MasterAccountMetadata& user, std::vector<MasterAccountMetadata> relatedAccounts) {
    // The user joins the list so that links to it from the others find their target. It should not
    // be in the list already, since an account present twice has its arrows drawn twice.
    relatedAccounts.push_back(user);
    std::string text = DiagramHead;
    for (const MasterAccountMetadata& account : relatedAccounts) {
        AppendAuth(text, account);
        text += fmt::format("\"{0}\" [label=\"{1}\\n{0}\",fillcolor={2}]\n", Escape(account.userId),
                            Escape(account.displayName), account.userId == user.userId ? "yellow" : "cyan");
        AppendLinks(text, account, relatedAccounts);
    }
    return text + "}\n";
}

std::string GetGraphVizUrl(const std::string& editorAddress, const MasterAccountMetadata& user,
                           const std::vector<MasterAccountMetadata>& relatedAccounts) {
    // The path is appended directly, so the address must end with a slash. Escaping keeps the
    // quotes, line breaks and colour signs of the text from breaking the URL.
    return editorAddress +
           "graphviz-visual-editor/?dot=" + engine::EscapeForUrl(GetGraphVizText(user, relatedAccounts));
}

// A timestamp of 0 means the link still stands.
bool IsValid(const AccountLinkMetadata& link, bool ignoreUnlinkedTimestamp) {
    return !engine::Trim(link.linkedAccountId).empty() && (ignoreUnlinkedTimestamp || link.unlinkedAtTimestamp == 0);
}

// The result is pasted into DOT without quotes, so hex colours bring their own. An unknown game
// gets black. The views point to literals and stay valid.
std::string_view GetGameColor(std::string_view gameId) {
    constexpr std::pair<std::string_view, std::string_view> Colors[] = {
        {"vtl5", "red"}, {"vtl6", "blue"}, {"vtl4", "green"}, {"vtl3", "\"#FF00FF\""}, {"vtl2", "\"#008b8b\""}};
    const auto* found = std::ranges::find_if(Colors, [gameId](const auto& color) { return color.first == gameId; });
    return found == std::end(Colors) ? "black" : found->second;
}

} // namespace vtl::PellorUserAdminUtils
