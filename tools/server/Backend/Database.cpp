/*
 * Runs SQL on one SQLite connection and hands each result back as rows of text. Statements with
 * parameters go through Execute, which prepares, binds, steps to the end and finalizes, while
 * RunScript takes several statements at once and drops their rows. Check turns an unexpected
 * status into an Error with SQLite's own message.
 */
#include "server/Backend/Database.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"

#include <sqlite3.h>

#include <filesystem>
#include <fstream>

namespace vtl::server {

namespace {

constexpr int BusyMilliseconds = 2000;

int Bind(sqlite3_stmt* statement, int place, std::int64_t number) {
    return sqlite3_bind_int64(statement, place, number);
}

int Bind(sqlite3_stmt* statement, int place, std::string_view text) {
    // The null destructor tells SQLite not to copy the text, so it must outlive the stepping in
    // Execute. An empty view may point to null, which would be bound as NULL instead of an empty
    // text.
    return sqlite3_bind_text64(statement, place, text.empty() ? "" : text.data(), text.size(), nullptr, SQLITE_UTF8);
}

Row ReadRow(sqlite3_stmt* statement) {
    Row row;
    for (int column = 0; column < sqlite3_column_count(statement); ++column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        // The text is asked for first, since that call may convert the value, and the byte count
        // is then that of the text.
        row.columns.emplace_back(text ? text : "", std::size_t(sqlite3_column_bytes(statement, column)));
    }
    return row;
}

} // namespace

std::int64_t Row::Long(std::size_t column) const {
    return engine::ParseInt64(Text(column)).value_or(0);
}

Database::Database(const std::string& path) {
    namespace fs = std::filesystem;
    fs::create_directories(fs::path(path).parent_path());
    std::ofstream(path, std::ios::app).close();
    fs::permissions(path, fs::perms::owner_read | fs::perms::owner_write); // its journals take them over

    sqlite3* connection = nullptr;
    const int status = sqlite3_open(path.c_str(), &connection);
    // Owned before the check, because a failed open can still leave a handle, which Check reads
    // and which must be closed.
    _connection.reset(connection, &sqlite3_close);
    Check(status, SQLITE_OK);
    sqlite3_busy_timeout(connection, BusyMilliseconds);
    RunScript("PRAGMA foreign_keys = ON; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
}

void Database::RunScript(Sql statements) {
    Check(sqlite3_exec(_connection.get(), statements.text, nullptr, nullptr, nullptr), SQLITE_OK);
}

std::vector<Row> Database::Execute(Sql statement, std::initializer_list<Parameter> parameters) {
    sqlite3_stmt* prepared = nullptr;
    Check(sqlite3_prepare_v2(_connection.get(), statement.text, -1, &prepared, nullptr), SQLITE_OK);
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> end(prepared, &sqlite3_finalize);
    int place = 0;
    for (const Parameter& parameter : parameters) {
        Check(std::visit([&](auto value) { return Bind(prepared, ++place, value); }, parameter), SQLITE_OK);
    }
    std::vector<Row> rows;
    int status = sqlite3_step(prepared);
    for (; status == SQLITE_ROW; status = sqlite3_step(prepared)) {
        rows.push_back(ReadRow(prepared));
    }
    Check(status, SQLITE_DONE);
    return rows;
}

// Tells of the latest INSERT, UPDATE or DELETE on the connection, so it must be asked right after
// that statement.
bool Database::HasChanged() const {
    return sqlite3_changes(_connection.get()) > 0;
}

void Database::Check(int status, int expected) const {
    if (status != expected) {
        throw engine::Error(std::string("Failed to use the database: ") + sqlite3_errmsg(_connection.get()) + ".");
    }
}

} // namespace vtl::server
