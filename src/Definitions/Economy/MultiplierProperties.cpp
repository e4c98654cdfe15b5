/*
 * Reads one factor for each multiplier type and applies it to plain numbers, single currencies and
 * lists of currencies. All overloads get their factor from GetMultiplier.
 */
#include "Definitions/Economy/MultiplierProperties.h"

#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// The names are walked in the order of the enum's table, because GetMultiplier uses the type's
// number as the index.
MultiplierProperties::MultiplierProperties(const PropertyDictionary& section) {
    for (const auto& name : engine::EnumTableOf<MultiplierType>().GetNames()) {
        _multipliers.push_back(section.GetOptionalProperty<engine::Decimal>(name, 1));
    }
}

// The list is empty only after default construction; then every factor is 1.
engine::Decimal MultiplierProperties::GetMultiplier(MultiplierType type) const {
    return _multipliers.empty() ? 1 : _multipliers.at(std::size_t(type));
}

std::int32_t MultiplierProperties::MultiplyProperty(std::int32_t value, MultiplierType type) const {
    return MultiplyProperty(engine::Decimal(value), type).Ceiling().ToInt32();
}

// The product is formed as a Decimal and rounded once at the end: 10 times 1.05 is 10.5 and gives
// 11.
std::int64_t MultiplierProperties::MultiplyProperty(std::int64_t value, MultiplierType type) const {
    return MultiplyProperty(engine::Decimal(value), type).Ceiling().ToInt64();
}

engine::Decimal MultiplierProperties::MultiplyProperty(const engine::Decimal& value, MultiplierType type) const {
    return value * GetMultiplier(type);
}

Currency MultiplierProperties::MultiplyProperty(const Currency& currency, MultiplierType type) const {
    return currency.Multiply(GetMultiplier(type), RoundingMethod::Ceiling);
}

// The two steps are chained: a currency that doesn't match cash passes the first unchanged and is
// then compared with gold.
Currency MultiplierProperties::MultiplyProperty(const Currency& currency, MultiplierType cashType,
                                                MultiplierType goldType) const {
    return MultiplyProperty(MultiplyProperty(currency, CurrencyType::Cash, cashType), CurrencyType::Gold, goldType);
}

// Uses the plain product, not the explicit Ceiling of the overload without a currency type, so the
// two can differ by one.
Currency MultiplierProperties::MultiplyProperty(const Currency& currency, CurrencyType multiplied,
                                                MultiplierType type) const {
    return currency.IsMatchingName(multiplied) ? currency * GetMultiplier(type) : currency;
}

Currencies MultiplierProperties::MultiplyProperty(const Currencies& currencies, CurrencyType multiplied,
                                                  MultiplierType type) const {
    return currencies.Multiply(multiplied, GetMultiplier(type));
}

} // namespace vtl
