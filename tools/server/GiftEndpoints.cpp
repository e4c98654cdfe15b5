#include "server/GiftEndpoints.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace vtl::server {

namespace {

constexpr auto GiftPage = R"(<!doctype html><meta charset="utf-8"><title>Gift codes</title>
<body style="font: 20px sans-serif; text-align: center; margin: 3em"><h1>Test gift codes</h1><p>{}</p>
<form><input type="hidden" name="friendcode" value="{}"><input name="giftcode" autofocus> <button>Redeem</button></form>)";

std::filesystem::path GetGiftFile(const StandInServer& server, const std::string& userKey) {
    return server.GetDataFolder() + "/gifts/" + engine::Sha256(userKey) + ".txt";
}

// The line "CODE = reward"; empty for a code that there isn't.
std::string FindGiftCode(const StandInServer& server, const std::string& code) {
    std::istringstream lines(server.Read("server/gift-codes.txt"));
    for (std::string line; std::getline(lines, line);) {
        if (!line.starts_with('#') && line.starts_with(code + " = ")) {
            return line;
        }
    }
    return {};
}

Answer ShowGiftPage(const StandInServer& server, const Request& request) {
    std::string userKey = request.GetField("friendcode");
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
    std::ostringstream lines;
    lines << std::ifstream(GetGiftFile(server, userKey)).rdbuf();
    return lines.str();
}

bool RedeemGiftCode(const StandInServer& server, const std::string& userKey, const std::string& typedCode) {
    const std::string code = engine::ToUpperAscii(engine::Trim(typedCode));
    const std::string gift = FindGiftCode(server, code);
    if (gift.empty() || ListGifts(server, userKey).find("gift." + code + " = ") != std::string::npos) {
        return false;
    }
    const auto file = GetGiftFile(server, userKey);
    std::filesystem::create_directories(file.parent_path());
    return bool(std::ofstream(file, std::ios::app) << "gift." << gift << std::endl);
}

void ForgetGifts(const StandInServer& server, const std::string& userKey) {
    std::filesystem::remove(GetGiftFile(server, userKey));
}

void AddGiftEndpoints(StandInServer& server) {
    server.On("/gifts", [&server](const Request& request) { return ShowGiftPage(server, request); });
}

} // namespace vtl::server
