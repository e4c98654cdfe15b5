/*
 * Answers which category and game context a currency type has, and how long a temporary crane
 * lasts. The first two come from a settings file that is read once, when the first question
 * creates the service, and then stay in a map. The hours come from a fixed table.
 */
#include "Foundation/Currencies/CurrencyCategories.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateReader.h"

#include <array>
#include <map>

namespace vtl {
namespace {

// What the game has to know of the currencies' settings, read without their pictures. A service of the application.
class CurrencyKinds {
public:
    struct Kind {
        CurrencyCategoryType category = CurrencyCategoryType::Basic;
        GameContext context = GameContext::Default;
    };

    CurrencyKinds() {
        constexpr auto File = "settings/ui/currencies.xml";
        const auto collection = engine::ReadTemplate(engine::Application::Get().GetContent().Read(File), File, {});
        // The currencies are the children of the root's first child; at raises an exception if
        // there is none.
        for (const auto& currency : collection->children.at(0)->children) {
            // Entries whose key is missing or unreadable share the place of Unknown.
            Kind& kind = _kinds[Read(*currency, "key", CurrencyType::Unknown)];
            // Attributes that are missing or unreadable keep what the kind holds: Basic and
            // Default for a new key, or the values of an earlier entry with the same key.
            kind = {Read(*currency, "category", kind.category), Read(*currency, "gameContext", kind.context)};
        }
    }

    static Kind Get(CurrencyType type) {
        const auto& kinds = engine::Application::Get().GetOrAddService<CurrencyKinds>()._kinds;
        const auto found = kinds.find(type);
        // A type without settings gets the defaults, Basic and Default.
        return found == kinds.end() ? Kind() : found->second;
    }

private:
    template <class T>
    static T Read(const engine::TemplateNode& currency, std::string_view name, T otherwise) {
        const std::string* text = currency.FindAttribute(name);
        return text ? engine::TryParseEnum<T>(*text).value_or(otherwise) : otherwise;
    }

    std::map<CurrencyType, Kind> _kinds;
};

} // namespace

CurrencyCategoryType ToCurrencyCategoryType(CurrencyType type) {
    return CurrencyKinds::Get(type).category;
}

GameContext ToGameContext(CurrencyType type) {
    return CurrencyKinds::Get(type).context;
}

int GetCraneTypeToHours(CurrencyType type) {
    static constexpr std::array Hours{12, 18, 24, 48, 72, 168};
    // The table follows the numbers of the crane types, which must stay consecutive and in this
    // order: Crane24h is 34, less 32 for Crane12h gives place 2, so 24 hours. The test beforehand
    // keeps other types from reaching the table.
    return IsTemporaryCrane(type) ? Hours.at(std::size_t(type) - std::size_t(CurrencyType::Crane12h)) : 0;
}

} // namespace vtl
