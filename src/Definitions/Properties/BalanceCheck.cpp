/*
 * Checks a balance by loading it into a dictionary that reports its reads, and then comparing what
 * was read with what was written. The constructor notes for each key its line and value. Building
 * the sections, or running the reader of an event, makes the dictionary call OnRead and OnFailed,
 * which collect the keys in use and the failures. Unread keys and missing texts can be found only
 * after that, so the order of the calls matters. Problems gather in a set sorted by line and get
 * their places at the end.
 */
#include "Definitions/Properties/BalanceCheck.h"

#include "Definitions/Properties/PropertySections.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <map>
#include <set>
#include <unordered_set>

namespace vtl {
namespace {

// The last value written for a key and the line it stands in, counted from 0 as an index into the
// places.
struct Entry {
    std::size_t line;
    std::string value;
};

// The key without the marks that close it to overrides.
std::string GetPlainKey(std::string_view key) {
    // A tag at the front is cut off as one character; otherwise "shop.*price" becomes
    // "shop.price". Reads report keys without these marks, so entries have to be stored without
    // them to be found.
    return key.starts_with(PropertyDictionary::NotOverridableTag) ? std::string(key.substr(1))
                                                                  : engine::ReplaceAll(std::string(key), ".*", ".");
}

class BalanceCheck : public IPropertyAudit {
public:
    // Keeps a reference to the places, so these must outlive the check.
    BalanceCheck(std::string_view balance, const std::vector<std::string>& places) : _places(places) {
        std::size_t number = 0;
        for (const auto text : engine::Split(balance, '\n')) {
            if (const auto line = PropertiesFileParser::ParseLine(text)) {
                Add(number, *line);
            }
            // Counts lines that hold no property too, or the numbers would no longer match the
            // places.
            ++number;
        }
    }

    void BuildSections() {
        PropertySections sections;
        // Rows share one set of sections. A row that throws is noted and the loop goes on, so one
        // broken section doesn't hide the problems of the others.
        for (const auto& row : GetPropertySectionRows()) {
            try {
                row.Build(sections, _root);
            } catch (const std::exception& error) {
                ReportFailure(engine::ToText(row.section) + ": " + engine::Describe(error));
            }
        }
    }

    const PropertyDictionary& GetRoot() const { return _root; }

    // The line number is one past the last place. This sorts such problems behind those with a
    // line and makes GetProblems leave out the place.
    void ReportFailure(const std::string& problem) { _problems.emplace(_places.size(), problem); } // of no one line

    // Needs the reads to be done, or it would report everything.
    void FindUnread() {
        for (const auto& [key, entry] : _entries) {
            const auto section = key.substr(0, key.find(PropertyDictionary::KeySeparator));
            if (!_readSections.contains(section)) {
                // Reached for each key of an unread section, but the text and line are the same
                // each time and the set keeps one. Five keys in a section of the wrong type give
                // one problem.
                Report(_firstLines.at(section), section, "Nothing reads this section. Is its type right?");
            } else if (!_typesOfReads.contains(key) && !key.ends_with(".type")) {
                // Keys that end in ".type" are exempt, as they say what a section is and need not
                // be read as a property.
                Report(entry.line, key, "Nothing reads this key.");
            }
        }
    }

    void FindMissingTexts(const std::function<bool(std::string_view)>& hasText) {
        // The audit gets types as names, so the name for localized strings is what tells text keys
        // from other strings.
        const auto textType = PropertiesParser::GetTypeName<LocalizedString>();
        for (const auto& [key, type] : _typesOfReads) {
            const auto entry = _entries.find(key);
            // A key that was read but isn't in the balance has no value to check here.
            if (type == textType && entry != _entries.end() && !hasText(entry->second.value)) {
                Report(entry->second.line, key, "There is no text '" + entry->second.value + "'.");
            }
        }
    }

    std::vector<std::string> GetProblems() const {
        std::vector<std::string> problems;
        for (const auto& [line, problem] : _problems) {
            // The set is ordered by line and then by text, so the result follows the balance and
            // is the same on each run.
            problems.push_back(line < _places.size() ? _places[line] + ": " + problem : problem);
        }
        return problems;
    }

private:
    void OnRead(const PropertyDictionary& node, std::string_view key, const std::string& type) override {
        const auto fullKey = node.GetFullKey(key);
        // If a key is read more than once, the type of the last read stays.
        _typesOfReads[fullKey] = type;
        _readSections.insert(fullKey.substr(0, fullKey.find(PropertyDictionary::KeySeparator)));
    }

    void OnFailed(const PropertyDictionary& node, std::string_view key, const std::string& reason) override {
        const auto fullKey = node.GetFullKey(key);
        const auto entry = _entries.find(fullKey);
        // A missing key has no line of its own, so the problem goes to the first line of the node
        // around it: for "shop.price" that is where "shop" begins.
        const auto line =
            entry == _entries.end() ? _firstLines[fullKey.substr(0, fullKey.rfind('.'))] : entry->second.line;
        Report(line, fullKey, reason);
    }

    void Add(std::size_t number, const PropertiesFileParser::Line& line) {
        // The dictionary gets the key with its marks, as it acts on them; the maps below use the
        // plain key.
        _root.AddProperty(line.key, line.value);
        const auto key = GetPlainKey(line.key);
        Entry entry{number, std::string(line.value)};
        // The problem is put at the later line and names the earlier one. With three values the
        // third names the second, because the entry has been replaced by then.
        if (const auto [earlier, isNew] = _entries.try_emplace(key, entry); !isNew) {
            Report(number, key, "It already has a value in " + _places[earlier->second.line] + ".");
            earlier->second = std::move(entry); // the last one counts
        }
        // Notes each node on the way: "a.b.c" gives "a" and "a.b". As try_emplace doesn't replace,
        // the first line of a node stays.
        for (auto end = key.find('.'); end != key.npos; end = key.find('.', end + 1)) {
            _firstLines.try_emplace(key.substr(0, end), number);
        }
    }

    void Report(std::size_t line, const std::string& key, const std::string& problem) {
        _problems.emplace(line, key + ": " + problem);
    }

    const std::vector<std::string>& _places;
    // Gets this object as its audit, which is how reads come back to OnRead and OnFailed.
    PropertyDictionary _root{this};
    std::map<std::string, Entry> _entries;                   // by full key
    std::map<std::string, std::size_t> _firstLines;          // of nodes, by full key
    std::map<std::string, std::string> _typesOfReads;        // by full key
    std::unordered_set<std::string> _readSections;           // nodes of the root
    std::set<std::pair<std::size_t, std::string>> _problems; // by line
};

} // namespace

// Building comes first, since both searches after it work on the reads that it causes.
std::vector<std::string> FindBalanceProblems(std::string_view balance, const std::vector<std::string>& places,
                                             const std::function<bool(std::string_view)>& hasText) {
    BalanceCheck check(balance, places);
    check.BuildSections();
    check.FindUnread();
    check.FindMissingTexts(hasText);
    return check.GetProblems();
}

std::vector<std::string> FindEventProblems(std::string_view lines, const std::vector<std::string>& places,
                                           const std::function<void(const PropertyDictionary&)>& read) {
    BalanceCheck check(lines, places);
    try {
        read(check.GetRoot());
        // Stands inside the try on purpose: if reading breaks off, the keys after that point were
        // never asked for, and reporting them as unread would be misleading.
        check.FindUnread();
    } catch (const std::exception& error) {
        check.ReportFailure(engine::Describe(error));
    }
    return check.GetProblems();
}

} // namespace vtl
