#pragma once

#include "server/Backend/Database.h"

namespace vtl::server {

// Whatever belongs to an account goes with it. Times are Unix seconds.
inline constexpr Sql Schema = R"(
CREATE TABLE IF NOT EXISTS accounts (
    id TEXT PRIMARY KEY, name TEXT, created INT, level INT DEFAULT 1, is_rival INT DEFAULT 0);
CREATE TABLE IF NOT EXISTS logins (
    type INT, identity TEXT COLLATE NOCASE, secret_digest TEXT, account REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (type, identity));
-- "signed_in" has proved who they are; "account" is the one they act for, which a link makes another.
CREATE TABLE IF NOT EXISTS sessions (
    token_digest TEXT PRIMARY KEY, account REFERENCES accounts ON DELETE CASCADE,
    signed_in REFERENCES accounts ON DELETE CASCADE, expires INT);
CREATE TABLE IF NOT EXISTS link_codes (
    code TEXT PRIMARY KEY, account REFERENCES accounts ON DELETE CASCADE, expires INT);
CREATE TABLE IF NOT EXISTS links (
    account PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, target REFERENCES accounts ON DELETE CASCADE, linked INT);

CREATE TABLE IF NOT EXISTS saves (
    account PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, game_version TEXT, level INT, save_guid TEXT,
    state_guid TEXT, pushed_millis INT, device TEXT, blob TEXT);
CREATE TABLE IF NOT EXISTS profile_values (
    account REFERENCES accounts ON DELETE CASCADE, key TEXT, value TEXT, PRIMARY KEY (account, key));
CREATE TABLE IF NOT EXISTS cities (
    account PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, game_version TEXT, data_version INT, save_guid TEXT,
    blob TEXT);
-- Likes and visits, each under the key of its count in the host's profile.
CREATE TABLE IF NOT EXISTS marks (
    key TEXT, guest REFERENCES accounts ON DELETE CASCADE, host REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (key, guest, host));

CREATE TABLE IF NOT EXISTS scores (
    board TEXT, account REFERENCES accounts ON DELETE CASCADE, total INT, PRIMARY KEY (board, account));
CREATE TABLE IF NOT EXISTS unlisted_events (id INT PRIMARY KEY, first_heard_of INT);
)";

} // namespace vtl::server
