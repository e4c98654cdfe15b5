/*
 * Gives a new building a look that no other of its kind shows, with the number of looks read from
 * a settings file that the test writes. Usages are counted by key and look, so a look is free
 * again only when its last user is gone.
 */
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

GridTileProperties MakeKind(const std::string& name) {
    PropertyDictionary section;
    section.AddProperty("templateName", name);
    section.AddProperty("blocksX", "1");
    section.AddProperty("blocksY", "1");
    section.AddProperty("surface", "Grass");
    GridTileProperties kind(section);
    kind.baseKey = name;
    return kind;
}

TEST(AccessoryIndexRegistrarTest, ANewBuildingShowsALookThatNoOtherShows) {
    tests::TestApplication app;
    app.folder.Write("content/settings/buildings/looks.xml",
                     R"(<collection><assets><looks key="house" value="3"/></assets></collection>)");
    const auto house = MakeKind("house"), hut = MakeKind("hut");

    AccessoryIndexRegistrar registrar;
    EXPECT_EQ(registrar.GetNextAccessoryIndex(house), 0);
    for (const int shown : {0, 2, 2, -1}) {
        registrar.RegisterAccessoryIndexUsage("house", shown);
    }
    // Looks 0 to 2 exist; 0 and 2 are taken and -1 counts for nothing, which leaves 1.
    EXPECT_EQ(registrar.GetNextAccessoryIndex(house), 1);
    EXPECT_EQ(registrar.GetRandomUnusedAccessoryIndex(house), 1);

    registrar.RegisterAccessoryIndexUsage("house", 1);
    registrar.DeregisterAccessoryIndexUsage("house", 2); // another one still shows it
    // All three are in use here, so only the range is certain.
    const int any = registrar.GetNextAccessoryIndex(house);
    EXPECT_TRUE(any >= 0 && any < 3) << any;
    registrar.DeregisterAccessoryIndexUsage("house", 2);
    EXPECT_EQ(registrar.GetNextAccessoryIndex(house), 2);

    // The file has no entry for a hut, and the two methods answer that differently.
    EXPECT_EQ(registrar.GetNextAccessoryIndex(hut), -1);
    EXPECT_EQ(registrar.GetRandomUnusedAccessoryIndex(hut), 0);
}

} // namespace
