/*
 * Reads models from text, line by line. ReadLine goes by the first word: it opens a part, or has a
 * corner or triangle added to the part opened last. The helpers throw short reasons without a full
 * stop; Parse puts the line number before them, and ReadField logs the whole and goes on with an
 * empty model.
 */
#include "Engine/Graphics/Model.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Fields.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <utility>

namespace engine {
namespace {

// Takes exactly Count numbers, separated by spaces; too few, too many or unreadable ones are an
// Error.
template <class T, std::size_t Count>
std::array<T, Count> ReadNumbers(std::string_view text) {
    std::array<T, Count> numbers;
    for (T& number : numbers) {
        // If only spaces are left, the search gives npos; the minimum then empties the text, and
        // from_chars reports the missing number.
        text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
        const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
        // from_chars also accepts "inf" and "nan", which would spoil places and radius.
        if (problem != std::errc() || !std::isfinite(double(number))) {
            throw Error(fmt::format("{} numbers are needed", Count));
        }
        text.remove_prefix(std::size_t(end - text.data()));
    }
    if (!Trim(text).empty()) {
        throw Error(fmt::format("'{}' is too much", Trim(text)));
    }
    return numbers;
}

void AddCorner(Model::Part& part, std::string_view text) {
    const auto [x, y, z, normalX, normalY, normalZ, tone] = ReadNumbers<float, 7>(text);
    const Model::Corner corner{{x, y, z}, {normalX, normalY, normalZ}, tone};
    // The normal needs no particular length, but zero has no direction.
    if (corner.normal == Vector3()) {
        throw Error("its surface faces nowhere");
    }
    part.corners.push_back(corner);
    part.radius = std::max(part.radius, corner.place.GetLength());
}

void AddTriangle(Model::Part& part, std::string_view text) {
    for (const std::uint32_t corner : ReadNumbers<std::uint32_t, 3>(text)) {
        // Corners must come before the triangles that use them: after three corners, only 0 to 2
        // pass. A minus sign already fails in from_chars, as the type is unsigned.
        if (corner >= part.corners.size()) {
            throw Error(fmt::format("there is no corner {}", corner));
        }
        part.triangles.push_back(corner);
    }
}

void ReadLine(Model& model, std::string_view line) {
    // A line without a space is all word, with an empty rest. An empty line has an empty word and
    // is refused below.
    const auto space = std::min(line.find(' '), line.size());
    const std::string_view word = line.substr(0, space), rest = line.substr(space);
    if (word == "part") {
        model.parts.push_back({.name = std::string(Trim(rest))});
    } else if (word != "corner" && word != "triangle") {
        throw Error(fmt::format("'{}' means nothing", word));
    } else if (model.parts.empty()) {
        throw Error("it belongs to no part");
    } else {
        (word == "corner" ? AddCorner : AddTriangle)(model.parts.back(), rest);
    }
}

} // namespace

Model Model::Parse(std::string_view text) {
    Model model;
    int number = 0;
    for (const std::string_view line : Split(text, '\n')) {
        ++number;
        // Must match exactly; what follows it is not read.
        if (line == "end") {
            return model;
        }
        try {
            ReadLine(model, line);
        } catch (const Error& error) {
            throw Error(fmt::format("line {}: {}", number, error.what()));
        }
    }
    // Tells a file that was cut short from a complete one.
    throw Error("its end is missing");
}

void ReadField(const FieldSource& source, std::shared_ptr<const Model>& field) {
    const std::string file = fmt::format("models/{}.txt", source.GetText());
    Model model;
    try {
        // Assigned only once Parse returns, so after an Error the model has no parts rather than
        // half of them, and the field is still set.
        model = Model::Parse(Application::Get().GetContent().Read(file));
    } catch (const Error& error) {
        Log::Error("Failed to load '{}': {}.", file, error.what());
    }
    field = std::make_shared<Model>(std::move(model));
}

} // namespace engine
