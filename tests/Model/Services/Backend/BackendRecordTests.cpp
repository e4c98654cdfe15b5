/*
 * Checks the parts of the backend's client that work without a server: records read from JSON and
 * written back, text fields, packed saves, the diagram of linked accounts, and the checks on names
 * and passwords. Most tests are pure calls with fixed inputs. Reading and unpacking also get
 * damaged input, which must end in an engine::Error or do no harm. The last test needs an
 * application, because the refusal it waits for comes in a later frame.
 */
#include "Engine/Base/Error.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Backend/Client/PellorUserAdminUtils.h"
#include "Model/Services/Backend/Client/SIWAPlatformManager.h"
#include "Model/Services/Backend/PellorUtils.h"
#include "Model/Services/Backend/Records/LeaderboardRecords.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Support/Damage.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>

namespace vtl {

namespace {

// Spelled exactly as ToJson writes it, with the same order and no spaces, since a test compares
// the two as text. The name has quotes and a bracket in it, which a reader must not take for
// structure. The total is 1 × 2^42 and does not fit into 32 bits. There is no GameProfile, so one
// that is absent must not be written either.
constexpr auto Standings =
    R"({"ResponseCode":1,"ResponseMessage":"","Entries":[{"UserId":"a","DisplayName":"A \"[\"","TotalScore":4398046511104,)"
    R"("Rank":0,"XPLevel":3,"PrimaryScore":1,"SecondaryScore":0,"TertiaryScore":0}]})";

TEST(BackendRecords, AreWrittenAsTheyAreReadAndForgiveWhatIsMissingOrUnknown) {
    EXPECT_EQ(ToJson(FromJsonText<GetLeaderboardEntriesResponse>(Standings)), Standings);
    // Names match in any case, null leaves the field alone, and the unknown "New" is skipped. An
    // empty object still counts as a profile that is there.
    const auto entry =
        FromJsonText<SimpleLeaderboardsEntry>(R"({"xplevel": 9, "DisplayName": null, "New": [1], "GAMEPROFILE": {}})");
    EXPECT_EQ(entry.xpLevel, 9);
    EXPECT_TRUE(entry.gameProfile);
    // 3,000,000,000 is above 2,147,483,647, the largest 32-bit int. It has to be an error and must
    // not wrap round to a negative level.
    EXPECT_THROW(FromJsonText<SimpleLeaderboardsEntry>(R"({"XPLevel": 3000000000})"), engine::Error);
}

TEST(BackendRecords, TextsOfFieldsReadTheSameInEveryLanguage) {
    const engine::DateTime noon(2026, 3, 1, 12, 0, 0, engine::DateTimeKind::Utc);
    // The builder turns every kind of value into text, and the reader turns it back. "grouped" is
    // text from the start, with spaces and a thousands separator.
    const StringDictionary texts = StringDictionaryBuilder{
        {"grouped", " 4,200 "},   {"one", 1},     {"yes", "True"},
        {"when", noon},           {"part", 0.25}, {"code", PellorAPIResponseCode::AccountExists},
        {"list", StringList{"a"}}}.Build();
    const StringDictionaryReader reader(texts);
    EXPECT_EQ(reader.GetInt("grouped"), 4200);
    // "True" is no number, so the given fallback of -1 comes back instead of an exception.
    EXPECT_EQ(reader.GetInt("yes", -1), -1);
    EXPECT_TRUE(reader.GetBool("yes"));
    // The text "1" does not count as true, although "True" does.
    EXPECT_FALSE(reader.GetBool("one"));
    EXPECT_EQ(reader.GetDateTime("when").ToBinary(), noon.ToBinary());
    EXPECT_EQ(reader.GetDouble("part"), 0.25);
    // An enum is written as its number and not its name, so AccountExists becomes "3".
    EXPECT_EQ(reader.GetString("code"), "3");
    // A key that is missing gives the fallback, and for a dictionary an empty one.
    EXPECT_EQ(reader.GetEnum("none", PellorAPIResponseCode::OK), PellorAPIResponseCode::OK);
    EXPECT_EQ(reader.GetList<std::string>("list"), StringList{"a"});
    EXPECT_TRUE(reader.GetDictionary<std::string>("none").empty());
}

TEST(SaveBlob, HoldsItsTextAlsoInTheOlderWrappingAndNeverGrowsBeyondTheLimit) {
    // The older wrapping is a JSON object with the text under SaveGame. It is taken off, so the
    // caller gets the same bare text as from a newer save.
    EXPECT_EQ(TryDecompressSaveData(PackBlob(R"({"SaveGame": "Málaga"})")), "Málaga");
    EXPECT_FALSE(TryDecompressSaveData(" "));
    // 100,000 equal letters pack into very little, so the size of the blob says nothing about the
    // size of its text.
    const std::string bomb = PackBlob(std::string(100'000, 'a'));
    // The limit applies to the unpacked text and is inclusive: 100,000 bytes fit a limit of
    // 100,000 and fail one of 99,999.
    EXPECT_EQ(UnpackBlob(bomb, 100'000).size(), 100'000);
    EXPECT_THROW(UnpackBlob(bomb, 99'999), engine::Error);
    // A blob without its last four characters is an error; the part that could be unpacked is not
    // handed out.
    EXPECT_THROW(UnpackBlob(bomb.substr(0, bomb.size() - 4)), engine::Error);
}

// An exception of another type than engine::Error is not caught here and fails the test.
TEST(BackendRecords, DamageIsNoticedOrHarmless) {
    tests::ForManyDamaged(Standings, [](const std::string& text) {
        try {
            // Damaged JSON may still be readable, with a changed digit for instance. What was read
            // must then be writable too, so the record goes back through ToJson.
            ToJson(FromJsonText<GetLeaderboardEntriesResponse>(text));
        } catch (const engine::Error& error) {
            EXPECT_TRUE(std::string_view(error.what()).starts_with("Failed to read JSON"));
        }
    });
    tests::ForManyDamaged(PackBlob(Standings), [](const std::string& blob) {
        try {
            // Stricter than for JSON: a damaged blob either still gives the exact text or is
            // refused. Giving back a different text would fail here.
            EXPECT_EQ(UnpackBlob(blob), Standings);
        } catch (const engine::Error& error) {
            EXPECT_TRUE(std::string_view(error.what()).starts_with("Failed to "));
        }
    });
}

TEST(PellorUserAdminUtils, DrawHowAccountsSignInAndAreLinked) {
    // The link is entered on both accounts, as linkedFrom with ada and linkedTo with cy, under the
    // same game.
    MasterAccountMetadata ada{{"a", "Ada"}}, cy{{"c", "Cy \"x\""}};
    ada.hasGooglePlayAuth = true;
    ada.linkedFromAccounts.Set("vtl6", {{"c"}});
    cy.linkedToAccounts.Set("vtl6", {"a"});
    const std::string diagram = PellorUserAdminUtils::GetGraphVizText(ada, {cy});
    // Quotes in a name are escaped, or they would end the label early. In this raw string \n is a
    // backslash and an n, which GraphViz itself turns into a line break.
    EXPECT_THAT(diagram, testing::HasSubstr(R"("c" [label="Cy \"x\"\nc",fillcolor=cyan])"));
    // Each way of signing in is a node of its own, with the account's id in its name, and an arrow
    // leads from it to the account.
    EXPECT_THAT(diagram, testing::HasSubstr(R"("auth-GPGS-a" -> "a")"));
    EXPECT_THAT(diagram, testing::HasSubstr(R"(vtl6",fontcolor=blue,dir=both,arrowtail="inv"])"));
}

TEST(PellorUtils, NamesTheFirstThingThatIsWrongWithANameOrPassword) {
    const tests::TestApplication app;
    using PellorUtils::ValidateUsernamePasswordInput;
    // The checks have an order, and the first failure is the answer: terms, empty name, length of
    // the name, length of the password. Here all of the inputs are wrong, and the terms are named.
    EXPECT_EQ(ValidateUsernamePasswordInput("", "", false), Localization::Key("QVP_TOS_ACCEPT"));
    EXPECT_EQ(ValidateUsernamePasswordInput("   ", "", true), Localization::Key("QVP_USERNAME_EMPTY"));
    EXPECT_EQ(ValidateUsernamePasswordInput("Zo", "", true), Localization::Key("QVP_NAME_LENGTH_ERROR"));
    EXPECT_EQ(ValidateUsernamePasswordInput(std::string(26, 'a'), "12345", true),
              Localization::Key("QVP_NAME_LENGTH_ERROR"));
    // Characters count, not bytes. "Zoë" passes as a name with three, while "Zo" is too short.
    // "123ä" has four characters in five UTF-8 bytes and is refused, although "12345" is long
    // enough.
    EXPECT_EQ(ValidateUsernamePasswordInput("Zoë", "123ä", true), Localization::Key("QVP_PASSWORD_LENGTH_ERROR"));
    // The longest name allowed, 25 characters; 26 were refused above. No key at all means that
    // nothing is wrong.
    EXPECT_FALSE(ValidateUsernamePasswordInput(std::string(25, 'a'), "12345", true));
}

TEST(SignInWithApple, IsRefusedOnThisPlatformAFrameLater) {
    using namespace SignInWithApple;
    tests::TestApplication app;
    SIWAPlatformManager manager;
    std::string refusal;
    manager.PerformNewAuthentication({EAuthScope::Base, " ", ""}, {},
                                     [&](const NativeErrorData& error) { refusal = error.errorMessage; });
    // The refusal must not come from inside the call, so a caller can finish its own work before
    // the callback runs.
    EXPECT_EQ(refusal, "");
    app.RunFrames(2);
    EXPECT_EQ(refusal, "Sign In With Apple is not supported on the current platform.");
}

} // namespace

} // namespace vtl
