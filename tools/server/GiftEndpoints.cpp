/*
 * Checks gift codes against server/gift-codes.txt and keeps what each player has redeemed in a
 * text file of their own. The page and other callers go through RedeemGiftCode, which appends a
 * line that ListGifts then returns. ForgetGifts rewrites the lines so that the rewards are gone
 * but the codes still count as used.
 */
#include "server/GiftEndpoints.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Letters.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <string_view>
#include <vector>

namespace vtl::server {

namespace {

constexpr std::string_view GiftPrefix = "gift.", UsedPrefix = "used."; // of one length

constexpr auto GiftPage = R"(<!doctype html><meta charset="utf-8"><title>Gift codes</title>
<body style="font: 20px sans-serif; text-align: center; margin: 3em"><h1>Test gift codes</h1><p>{}</p>
<form><input type="hidden" name="friendcode" value="{}"><input name="giftcode" autofocus> <button>Redeem</button></form>)";

// The digest gives a valid file name whatever characters the key holds, and keeps the path inside
// the gifts folder.
std::filesystem::path GetGiftFile(const StandInServer& server, const std::string& userKey) {
    return server.GetDataFolder() + "/gifts/" + engine::Sha256(userKey) + ".txt";
}

// A line for each code that was redeemed: "gift.CODE = reward", or "used.CODE" once its player has been forgotten.
std::vector<std::string> ReadGifts(const StandInServer& server, const std::string& userKey) {
    // Without a file there is nothing to read, so a player who has redeemed nothing gets an empty
    // list.
    std::ifstream file(GetGiftFile(server, userKey));
    std::vector<std::string> lines;
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
    }
    return lines;
}

// Both "gift.ABC = 5" and "used.ABC" give "ABC". Without " = " the search finds nothing and the
// whole line is kept; the prefixes can be cut alike because they are equally long.
std::string GetCode(const std::string& line) {
    return line.substr(0, line.find(" = ")).substr(GiftPrefix.size());
}

// The line "CODE = reward"; empty for a code that there isn't.
std::string FindGiftCode(const StandInServer& server, const std::string& code) {
    std::istringstream lines(server.Read("server/gift-codes.txt"));
    for (std::string line; std::getline(lines, line);) {
        // The " = " belongs to the comparison, so that "AB" doesn't match the line of "ABC".
        if (!line.starts_with('#') && line.starts_with(code + " = ")) {
            return line;
        }
    }
    return {};
}

Answer ShowGiftPage(const StandInServer& server, const Request& request) {
    std::string userKey = request.GetField("friendcode");
    // The key is put into the HTML as it is, so only letters and digits may remain. The parameter
    // is unsigned because isalnum isn't defined for negative values.
    std::erase_if(userKey, [](unsigned char letter) { return !std::isalnum(letter); });
    const std::string code = request.GetField("giftcode");
    const char* message = "Enter a code.";
    if (!code.empty()) {
        message = RedeemGiftCode(server, userKey, code) ? "Your gift waits for the next start of the game."
                                                        : "This code is unknown, or you have had it already.";
    }
    return {fmt::format(GiftPage, message, userKey), 200, "text/html; charset=utf-8"};
}

} // namespace

std::string ListGifts(const StandInServer& server, const std::string& userKey) {
    std::string gifts;
    for (const std::string& line : ReadGifts(server, userKey)) {
        gifts += line.starts_with(GiftPrefix) ? line + "\n" : "";
    }
    return gifts;
}

bool RedeemGiftCode(const StandInServer& server, const std::string& userKey, const std::string& typedCode) {
    // Brings what was typed into the form of the list: no space around it, ASCII digits, capitals.
    // A code in the list that has small letters would not be found.
    const std::string code = engine::ToUpperAscii(engine::WithAsciiDigits(engine::Trim(typedCode)));
    const std::string gift = FindGiftCode(server, code);
    // GetCode is applied to each kept line, so a code counts as had whether its line begins with
    // "gift." or "used.".
    if (gift.empty() || std::ranges::count(ReadGifts(server, userKey), code, GetCode) > 0) {
        return false;
    }
    const auto file = GetGiftFile(server, userKey);
    std::filesystem::create_directories(file.parent_path());
    // endl flushes, so the stream tells here whether the line could be written.
    return bool(std::ofstream(file, std::ios::app) << GiftPrefix << gift << std::endl);
}

void ForgetGifts(const StandInServer& server, const std::string& userKey) {
    // The lines have to be read first, since opening the file for writing empties it. Lines that
    // are "used." already come out the same.
    if (const auto gifts = ReadGifts(server, userKey); !gifts.empty()) {
        std::ofstream file(GetGiftFile(server, userKey));
        for (const std::string& line : gifts) {
            file << UsedPrefix << GetCode(line) << "\n";
        }
    }
}

void AddGiftEndpoints(StandInServer& server) {
    server.On("/gifts", [&server](const Request& request) { return ShowGiftPage(server, request); });
}

} // namespace vtl::server
