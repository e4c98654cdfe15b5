#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct sqlite3;

namespace vtl::server {

// Only a literal is a statement: whatever comes from outside is bound to its question marks.
struct Sql {
    consteval Sql(const char* literal) : text(literal) {}

    const char* text;
};

// A missing value reads as an empty text and as 0.
struct Row {
    const std::string& Text(std::size_t column) const { return columns.at(column); }
    std::int64_t Long(std::size_t column) const;
    std::int32_t Int(std::size_t column) const { return std::int32_t(Long(column)); }

    std::vector<std::string> columns;
};

// An SQLite file that only its owner can read. Failures are Errors.
class Database {
public:
    explicit Database(const std::string& path); // creates it and its folder if need be

    void RunScript(Sql statements);

    template <class... A>
    std::vector<Row> All(Sql query, const A&... values) {
        return Execute(query, {ToParameter(values)...});
    }
    template <class... A>
    std::optional<Row> First(Sql query, const A&... values) {
        auto rows = All(query, values...);
        return rows.empty() ? std::nullopt : std::optional(std::move(rows.front()));
    }
    // The first column of a query that always has a row.
    template <class... A>
    std::int64_t Number(Sql query, const A&... values) {
        return All(query, values...).at(0).Long(0);
    }
    // Whether it has changed any row.
    template <class... A>
    bool Run(Sql statement, const A&... values) {
        All(statement, values...);
        return HasChanged();
    }

private:
    using Parameter = std::variant<std::int64_t, std::string_view>;

    template <class T>
    static Parameter ToParameter(const T& value) {
        if constexpr (std::convertible_to<T, std::string_view>) {
            return std::string_view(value);
        } else {
            return std::int64_t(value);
        }
    }

    std::vector<Row> Execute(Sql statement, std::initializer_list<Parameter> parameters);
    bool HasChanged() const;
    void Check(int status, int expected) const;

    std::shared_ptr<sqlite3> _connection;
};

} // namespace vtl::server
