#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SettingsLibrary.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace vtl {

// How pictures and sounds of a member of an enumeration are named: "LEI_RankUp" becomes "lei-rank-up".
std::string ToContentName(std::string_view member);
template <engine::NamedEnum T>
std::string ToContentName(T member) {
    return ToContentName(engine::ToText(member));
}

// What all collections have in common, whatever they hold.
class BaseAssetCollection {
public:
    static engine::SettingsLibrary& GetSettingsLibrary();

protected:
    static void WarnOfMissing(const std::string& key, std::string_view collection);
    static void ReportDuplicate(const std::string& key, std::string_view collection);
};

// Looks and sounds by the member of an enumeration or by name, from one file of content/settings that is read when it
// is first needed:
//
//     struct ButtonStyles : AssetCollection<ButtonStyles, ButtonStyleType, ButtonStyleSettings> {
//         static constexpr auto File = "ui/button-styles";
//     };
//
//     <collection><assets><style key="RectangleLarge_Green" sprite="interface/button-green"/></assets></collection>
//
// A record has its fields beside its key and is handed out as a shared pointer; anything else stands in `value`. A
// collection that needs no file hides GetEntries. Live events may replace entries.
template <class TSelf, class TKey, class TValue>
class AssetCollection : public BaseAssetCollection {
public:
    static constexpr bool HoldsRecords = engine::FieldRecord<TValue>;
    using Asset = std::conditional_t<HoldsRecords, std::shared_ptr<const TValue>, TValue>;

    // Empty, after a warning, if there is none.
    static Asset GetAsset(const TKey& key) {
        const Assets& assets = GetAssets();
        if (const auto found = assets.find(key); found != assets.end()) {
            return found->second;
        }
        WarnOfMissing(Describe(key), TSelf::File);
        return {};
    }
    // For styles, whose None means "as it is": empty without a warning.
    static Asset GetStyle(const TKey& key) { return key == TKey::None ? Asset() : GetAsset(key); }
    static bool ContainsAsset(const TKey& key) { return GetAssets().contains(key); }
    static void UpdateAsset(const TKey& key, Asset asset) { GetAssets()[key] = std::move(asset); } // or adds it
    static void RemoveAsset(const TKey& key) { GetAssets().erase(key); }

    struct Entry {
        TKey key{};
        TValue value{};

        void VisitFields(engine::FieldBinder& binder) {
            BIND_FIELDS(binder, key);
            if constexpr (HoldsRecords) {
                value.VisitFields(binder);
            } else {
                BIND_FIELDS(binder, value);
            }
        }
    };
    static std::vector<Entry> GetEntries() { return GetSettingsLibrary().template Get<List>(TSelf::File)->assets; }

private:
    using Assets = std::map<TKey, Asset>;

    struct List {
        std::vector<Entry> assets;

        RECORD_FIELDS(assets)
    };

    // A service of the application.
    struct Cache {
        Cache() {
            for (Entry& entry : TSelf::GetEntries()) {
                if (!assets.try_emplace(entry.key, ToAsset(std::move(entry.value))).second) {
                    ReportDuplicate(Describe(entry.key), TSelf::File);
                }
            }
        }

        Assets assets;
    };

    static Assets& GetAssets() { return engine::Application::Get().GetOrAddService<Cache>().assets; }

    static Asset ToAsset(TValue value) {
        if constexpr (HoldsRecords) {
            return std::make_shared<const TValue>(std::move(value));
        } else {
            return value;
        }
    }

    static std::string Describe(const TKey& key) {
        if constexpr (engine::NamedEnum<TKey>) {
            return engine::ToText(key);
        } else {
            return key;
        }
    }
};

} // namespace vtl
