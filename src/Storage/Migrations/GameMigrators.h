#pragma once

#include "Storage/Migrations/Migrator.h"

namespace vtl {

void GameMigratorVersion01(engine::ValueNode& root); // tiles have a currency converter and a profit handler
void GameMigratorVersion02(engine::ValueNode& root); // portals and scenery are no longer saved
void GameMigratorVersion03(engine::ValueNode& root); // a hotel's name loses the blank at its end
void GameMigratorVersion04(engine::ValueNode& root); // running events count as taken part in
void GameMigratorVersion05(engine::ValueNode& root); // high levels begin at other experience points
void GameMigratorVersion06(engine::ValueNode& root); // so do the levels above them
void GameMigratorVersion07(engine::ValueNode& root); // the wallet no longer lists its currencies
void GameMigratorVersion08(engine::ValueNode& root); // earned experience is what there is and what was spent

inline constexpr MigrationStep GameMigrators[] = {
    {"GameMigratorVersion01", GameMigratorVersion01}, {"GameMigratorVersion02", GameMigratorVersion02},
    {"GameMigratorVersion03", GameMigratorVersion03}, {"GameMigratorVersion04", GameMigratorVersion04},
    {"GameMigratorVersion05", GameMigratorVersion05}, {"GameMigratorVersion06", GameMigratorVersion06},
    {"GameMigratorVersion07", GameMigratorVersion07}, {"GameMigratorVersion08", GameMigratorVersion08},
};

} // namespace vtl
