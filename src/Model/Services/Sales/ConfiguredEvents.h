/*
 * Provides base templates for events that are configured by lines of text. The lines are kept as
 * they came and parsed once, in the constructor, into a Settings object that is then shared
 * read-only. Saving and comparing use the lines, so an event restored from storage is parsed anew
 * by the same path as one from JSON. The second template adds content and the factory for the
 * concrete class.
 */
#pragma once

#include "Model/Services/LiveOps/LiveOpsEventProperties.h"
#include "Model/Services/LiveOps/LiveOpsEventWithContent.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

#include <tuple>

namespace vtl {

using EventPropertyLines = std::vector<std::string>;

// An event whose definition has "properties", from which its Settings are read. It is invalid if they can't be.
template <std::derived_from<LiveOpsEvent> Base, class Settings>
class ConfiguredEvent : public Base {
public:
    // Builds the settings only to see whether that works, then drops them; an exception from their
    // constructor reaches the caller.
    static void CheckLines(const PropertyDictionary& root, const Properties& main) {
        if constexpr (NeedsMainBalance) {
            std::ignore = Settings(root, main);
        } else {
            std::ignore = Settings(root);
        }
    }

    // Null if the lines couldn't be parsed, so check IsValid first.
    const Settings* GetProperties() const { return _properties.get(); }
    bool IsValid() const override { return Base::IsValid() && _properties; }
    bool Equals(const LiveOpsEvent& other) const override {
        // The static cast relies on the base comparison having held before it.
        return Base::Equals(other) && _lines == static_cast<const ConfiguredEvent&>(other)._lines;
    }

protected:
    template <class... Arguments>
    ConfiguredEvent(LiveOpsEventType type, EventPropertyLines lines, const Arguments&... ofBase)
        : Base(ofBase...),
          _lines(this->GetId(), type, std::move(lines)),
          _properties(Parse()) {}

    static EventPropertyLines ReadLines(StorageDictionary storage) {
        return storage.GetList<std::string>("EventProperties");
    }
    void SerializeTo(StorageDictionary& storage) const override {
        Base::SerializeTo(storage);
        storage.Set("EventProperties", _lines.GetEventPropertyLines());
    }

private:
    // Decided at compile time: Settings needs just one of the two constructors, and the one that
    // takes the main balance wins if both exist.
    static constexpr bool NeedsMainBalance =
        std::constructible_from<Settings, const PropertyDictionary&, const Properties&>;

    std::shared_ptr<const Settings> Parse() const {
        if constexpr (NeedsMainBalance) {
            return _lines.TryParseToProperties<Settings>(this->GetDependencies().properties);
        } else {
            return _lines.TryParseToProperties<Settings>();
        }
    }

    // Must be declared before _properties, whose initialiser parses these lines.
    LiveOpsEventProperties _lines;
    std::shared_ptr<const Settings> _properties;
};

// One that also brings pictures and texts. Self derives from it and inherits its constructors.
template <class Self, LiveOpsEventType EventType, class Assets, class Settings>
class ConfiguredEventWithContent : public ConfiguredEvent<LiveOpsEventWithContent<Assets>, Settings> {
    using Configured = ConfiguredEvent<LiveOpsEventWithContent<Assets>, Settings>;

public:
    static constexpr auto Type = EventType;

    ConfiguredEventWithContent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                               const std::string& contentKey, const EventPropertyLines& lines)
        : Configured(Type, lines, Type, schedule, dependencies, contentKey) {}
    ConfiguredEventWithContent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
        : Configured(Type, Configured::ReadLines(storage), Type, storage, dependencies) {}

    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies) {
        // Creates Self rather than this template, so the event has its concrete class; the values
        // follow the order of the constructor.
        return MakeIfComplete<Self>(schedule, dependencies, json.TryGet<std::string>("content_asset_key"),
                                    json.TryGet<EventPropertyLines>("properties"));
    }
};

} // namespace vtl
