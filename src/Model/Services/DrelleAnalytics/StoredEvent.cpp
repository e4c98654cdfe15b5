/*
 * Turns events and user properties into their stored form, and stored events into the protobuf
 * message that is posted. The StoredEvent constructor puts the name, time, parameters and current
 * property groups into one dictionary, which serves unchanged for saving and for sending.
 * EncodeBatch reads that dictionary only when a batch goes out and asks Privacy about each key
 * then, so a permission withdrawn in the meantime still takes effect. Reading is tolerant, since
 * the dictionary may come from a file.
 */
#include "Model/Services/DrelleAnalytics/StoredEvent.h"

#include "Engine/Base/Random.h"
#include "Model/Core/Device/Privacy.h"

#include <QVAnalyticsEvent.pb.h>

#include <concepts>
#include <limits>
#include <optional>
#include <utility>

namespace vtl::DrelleAnalyticsPackage {
namespace {

using EventMessage = QVAnalyticsContainer::QVAnalyticsEvent;
using ParamMessages = google::protobuf::RepeatedPtrField<EventMessage::QVAnalyticsParam>;

constexpr char PluginVersion[] = "1.3.2";
constexpr char NameKey[] = "EventName";
constexpr char IdKey[] = "UniqueEventId";
// The order is that of DrelleUserPropertyType, whose value is the index into _groups, and
// EncodeEvent relies on it as well. Change all three together.
constexpr std::array<std::string_view, 4> GroupKeys = {"UserProperties", "DeviceProperties", "AppProperties",
                                                       "CampaignProperties"};

// Only a text can be empty: false and 0 are values and are kept.
bool IsEmpty(const AnalyticsValue& value) {
    const auto* text = std::get_if<std::string>(&value);
    return text && text->empty();
}

// A dictionary with a single entry whose key names the type, so that the type survives the file:
// 42 becomes IntValue 42.
StorageDictionary ToStoredValue(const AnalyticsValue& value) {
    StorageDictionary stored;
    std::visit(
        [&stored]<class T>(const T& content) {
            // Asked first because bool also counts as std::integral and would be stored as a
            // number.
            if constexpr (std::same_as<T, bool>) {
                stored.Set("BoolValue", content);
            } else if constexpr (std::integral<T>) {
                stored.Set("IntValue", std::int64_t(content));
            } else if constexpr (std::floating_point<T>) {
                stored.Set("DoubleValue", double(content));
            } else {
                stored.Set("StringValue", content);
            }
        },
        value);
    return stored;
}

// Nothing if the node or the key is missing or the value has another type, which lets callers
// treat all three alike.
template <class T>
std::optional<T> FindIn(const engine::ValueNode* node, std::string_view key) {
    const engine::Value* value = node ? node->Find(key) : nullptr;
    return value ? value->TryGet<T>() : std::nullopt;
}

// The player may have taken back a consent, or signed out, since these were stored. Properties have no event's name.
void EncodeValues(const engine::ValueNode& event, std::string_view mapKey, ParamMessages* messages,
                  std::string_view eventName = {}) {
    const engine::Value* map = event.Find(mapKey);
    if (!map || !map->GetNode()) {
        return;
    }
    for (const auto& [key, stored] : *map->GetNode()) {
        if (!Privacy::Get().MayTell(eventName, key->text)) {
            continue;
        }
        // A stored value of no known type leaves a message with its key but without a value.
        auto& message = *messages->Add();
        message.set_key(key->text);
        if (const auto text = FindIn<std::string>(stored.GetNode(), "StringValue")) {
            message.set_string_value(*text);
        } else if (const auto flag = FindIn<bool>(stored.GetNode(), "BoolValue")) {
            message.set_bool_value(*flag);
        } else if (const auto real = FindIn<double>(stored.GetNode(), "DoubleValue")) {
            message.set_double_value(*real);
        } else if (const auto whole = FindIn<std::int64_t>(stored.GetNode(), "IntValue")) {
            message.set_int_value(*whole);
        }
    }
}

void EncodeEvent(const engine::ValueNode& event, EventMessage& message) {
    message.set_event_name(FindIn<std::string>(&event, NameKey).value_or("unknown"));
    message.set_event_timestamp(FindIn<std::int64_t>(&event, "EventTimestamp").value_or(-1));
    message.set_sdk_version(PluginVersion);
    EncodeValues(event, "EventParams", message.mutable_event_params(), message.event_name());
    EncodeValues(event, GroupKeys[0], message.mutable_user_properties());
    EncodeValues(event, GroupKeys[1], message.mutable_device_properties());
    EncodeValues(event, GroupKeys[2], message.mutable_app_properties());
    EncodeValues(event, GroupKeys[3], message.mutable_campaign_properties());
    message.set_unique_event_id(FindIn<std::int64_t>(&event, IdKey).value_or(0));
}

} // namespace

UserProperties::UserProperties(StorageDictionary storage) {
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        _groups[i] = storage.GetStorageDict(GroupKeys[i]);
    }
}

void UserProperties::SetUserProperty(DrelleUserPropertyType type, std::string_view key, const AnalyticsValue& value) {
    if (IsEmpty(value)) {
        return;
    }
    StorageDictionary& group = _groups.at(std::size_t(type));
    // The old dictionary may be shared by events already queued, so its entries are copied into a
    // new one and only that is changed. An event logged with consent false still says false after
    // the player agrees.
    const StorageDictionary old = std::exchange(group, StorageDictionary());
    for (const auto& [oldKey, oldValue] : *old.GetInternalDictionary()) {
        group.GetInternalDictionary()->Add(oldKey, oldValue);
    }
    // Comes after the copying, so that the new value wins over an old one under the same key.
    group.Set(key, ToStoredValue(value));
}

void UserProperties::WriteTo(StorageDictionary storage) const {
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        storage.Set(GroupKeys[i], _groups[i]);
    }
}

StoredEvent::StoredEvent(const std::string& name, std::int64_t timestamp, const AnalyticsParameters& parameters,
                         const UserProperties& properties) {
    _storage.Set(NameKey, name);
    _storage.Set("EventTimestamp", timestamp);
    auto stored = _storage.GetStorageDict("EventParams");
    for (const auto& [key, value] : parameters) {
        if (!IsEmpty(value)) {
            stored.Set(key, ToStoredValue(value));
        }
    }
    // Stores the groups as they are now; since a group is replaced and not edited, later changes
    // don't reach this event.
    properties.WriteTo(_storage);
}

void StoredEvent::GiveId(engine::Random& ids) {
    // An event read back from the file keeps its number, so one that is sent again after a restart
    // can still be recognised.
    if (!_storage.Contains(IdKey)) {
        _storage.Set(IdKey, std::int64_t(ids.Range(0, std::numeric_limits<int>::max())));
    }
}

// A damaged name reads as empty here, and EventQueue counts such events together under that name,
// although they are sent as "unknown".
std::string StoredEvent::GetName() const {
    return FindIn<std::string>(_storage.GetInternalDictionary().Get(), NameKey).value_or("");
}

// The prefix is written once for the whole batch. Encoding only reads the events, so a failed
// batch can be encoded again.
std::string EncodeBatch(std::span<const StoredEvent> events, const std::string& tablePrefix) {
    QVAnalyticsContainer container;
    container.set_table_prefix(tablePrefix);
    for (const StoredEvent& event : events) {
        EncodeEvent(*event.Serialize().GetInternalDictionary(), *container.add_qvanalyticsevents());
    }
    return container.SerializeAsString();
}

} // namespace vtl::DrelleAnalyticsPackage
