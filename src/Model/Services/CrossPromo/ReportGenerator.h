#pragma once

#include "Engine/Base/Text.h"
#include "Engine/Base/Value.h"
#include "Foundation/Json/JsonHelper.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl::promo {

// A JSON object as the promotion service likes it: in the order of writing, and numbers as texts.
class ReportGenerator {
public:
    void Add(std::string_view key, const std::string& text) { AddEntry(key, JsonTool::Encode(engine::Value(text))); }
    void Add(std::string_view key, std::int64_t number) { Add(key, std::to_string(number)); }
    void Add(std::string_view key, const std::vector<std::string>& reports) {
        AddEntry(key, "[" + engine::Join(reports, ",") + "]");
    }

    std::string GenerateReport() const { return "{" + engine::Join(_entries, ",") + "}"; }

private:
    void AddEntry(std::string_view key, const std::string& json) {
        _entries.push_back('"' + std::string(key) + "\": " + json);
    }

    std::vector<std::string> _entries;
};

} // namespace vtl::promo
