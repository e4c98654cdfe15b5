/*
 * Turns the text of a product list into metadata dictionaries, under the keys that
 * StoreProduct::Update reads back. Parse splits the text into keys and values, then passes each
 * dotted key to GetProduct, which picks the dictionary, and to SetField, which fills it. The
 * helpers throw engine::Error on bad input and TryParse catches it, so a single bad price or
 * repeated key rejects the whole list.
 */
#include "Model/Services/Store/PricePoints.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/CultureInfo.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/LocalizationCultures.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/ParsingUtility.h"
#include "Model/Services/Store/StoreProduct.h"

namespace vtl {
namespace {

// Far above any shop; every product that was ever listed stays in the save.
constexpr std::size_t MostProducts = 2000;

class PricePointsParser {
public:
    PricePoints Parse(std::string_view text) {
        if (text.empty()) {
            throw engine::Error("Empty response");
        }
        for (const auto& [key, value] : ReadLines(text)) {
            if (key == "version") {
                // Without a version line the result keeps its -1.
                _result.version = Require(engine::ParseWholeNumber32(value), "version", value, "int");
            } else if (const auto dot = key.rfind('.'); dot != key.npos) {
                // The last dot parts product and field, so a product's key may hold dots itself:
                // "a.b.name" is the field "name" of "a.b". A key without a dot, other than the
                // version, is passed over.
                SetField(GetProduct(key.substr(0, dot)), key.substr(dot + 1), value);
            }
        }
        if (_result.products.empty()) {
            throw engine::Error(fmt::format("Non-empty response contains no pricepoints\nResponse={}", Excerpt(text)));
        }
        const auto& first = _result.products.front();
        // CustomProperties exists only once SetField has met a field that it has no case for, such
        // as game_category. Later products aren't checked; Update has defaults for what they lack.
        if (!first.Contains("ProductIdentifier") || !first.Contains("ProductPrice") ||
            !first.Contains("CustomProperties")) {
            throw engine::Error("First product is missing data");
        }
        // A member isn't moved by a plain return. The parser is spent afterwards, so it serves for
        // one text.
        return std::move(_result);
    }

private:
    // The values are views into the text, which has to outlive the map.
    static engine::OrderedMap<std::string, std::string_view> ReadLines(std::string_view text) {
        engine::OrderedMap<std::string, std::string_view> lines;
        for (const auto line : engine::Split(text, '\n')) {
            const auto equals = line.find('=');
            const auto key = engine::Trim(line.substr(0, equals));
            // Only the first '=' parts a line, so "gold_1.properties = currencies:Gold=100" keeps
            // "currencies:Gold=100" whole. Lines without one are skipped.
            if (equals != line.npos && !lines.TryAdd(key, engine::Trim(line.substr(equals + 1)))) {
                throw engine::Error(fmt::format("Duplicate key '{}'", key));
            }
        }
        return lines;
    }

    template <class T>
    static T Require(std::optional<T> value, std::string_view what, std::string_view text, std::string_view type) {
        const auto end = what == "version" ? "." : "";
        return value ? *value
                     : throw engine::Error(fmt::format("Cannot convert {} '{}' to {}{}", what, text, type, end));
    }

    // Only lines that follow each other make one product.
    StorageDictionary& GetProduct(std::string key) {
        // Keys in the order gold_1, gold_2, gold_1 make three products. The reference returned
        // holds until the next product is added, as the vector may then move its elements.
        if (_result.products.empty() || key != _productKey) {
            if (_result.products.size() == MostProducts) {
                throw engine::Error("Too many products");
            }
            _result.products.emplace_back();
            _productKey = std::move(key);
        }
        return _result.products.back();
    }

    void SetField(StorageDictionary& product, const std::string& field, std::string_view value) const {
        if (field == "name") {
            product.Set("ProductIdentifier", std::string(value));
        } else if (field == "dollar") {
            SetPrice(product, "ProductDollarPrice", ReadPrice(field, value), "USD", "$ ");
        } else if (field == "euro") {
            SetPrice(product, "ProductEuroPrice", ReadPrice(field, value), "EUR", "€ ");
        } else if (field == "description") {
            product.Set("ProductDescription", std::string(value));
        } else if (field == "available") {
            product.Set("Available", Require(ParsingUtility::ParseBool(value), field, value, "bool"));
        } else if (field == "type") {
            product.SetEnum("Type", ReadType(value));
        } else {
            product.GetStorageDict("CustomProperties").Set(field, std::string(value));
        }
    }

    static engine::Decimal ReadPrice(const std::string& field, std::string_view value) {
        return Require(engine::Decimal::Parse(value), field + " price", value, "decimal");
    }

    // The price, its text and its code describe one currency, the one handled last: a dollar price
    // of 1.99 and then a euro price of 2.29 leave 2.29 and EUR, while ProductDollarPrice still
    // says 1.99.
    void SetPrice(StorageDictionary& product, std::string_view key, const engine::Decimal& price, std::string code,
                  const std::string& sign) const {
        product.Set("ProductPrice", price);
        product.Set(key, price);
        product.Set("ProductFormattedPrice", sign + _culture.FormatNumber(engine::ToText(price), "N2"));
        product.Set("ProductCurrencyCode", code);
    }

    // The one unreadable value that doesn't reject the list. A product with no type line at all
    // gets no entry here, and Update then takes it for a Consumable.
    static IAPType ReadType(std::string_view value) {
        const auto type = engine::TryParseEnum<IAPType>(value);
        if (!type) {
            engine::Log::Warning(
                "Failed to parse pricepoints: Cannot convert type '{}' to IAPType. Fallback to Unknown", value);
        }
        return type.value_or(IAPType::Unknown);
    }

    engine::CultureInfo _culture{GetDeviceLanguage(engine::Application::Get().GetDevice().GetFacts())};
    PricePoints _result;
    std::string _productKey;
};

} // namespace

std::optional<PricePoints> PricePoints::TryParse(std::string_view text) {
    try {
        return PricePointsParser().Parse(text);
    } catch (const engine::Error& error) {
        engine::Log::Error("Failed to parse pricepoints: {}", error.what());
        return std::nullopt;
    }
}

} // namespace vtl
