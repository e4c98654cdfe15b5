/*
 * Writes trees of values as compact bytes and reads them back, and also copies them, describes
 * them and turns them into Base64. Writer and Reader are mirror images: both go through the tree
 * depth first, and both number the texts in the order of their first appearance, so that number
 * never has to be stored with a new text. A change to a tag, a length or the order of writing
 * therefore needs the same change on the other side. Bytes collect in a small block before they
 * move to the result.
 */
#include "Storage/SaveFormat.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <iterator>
#include <vector>

namespace vtl {
namespace {

using engine::Decimal;
using engine::Error;
using engine::Shared;
using engine::Value;
using engine::ValueArray;
using engine::ValueKind;
using engine::ValueList;
using engine::ValueNode;
using engine::ValueText;

// Kinds whose content has a fixed length, written with its most significant byte first.
struct FixedKind {
    ValueKind kind;
    char tag;
    int size;
};
constexpr FixedKind FixedKinds[] = {
    {ValueKind::SByte, 'b', 1},  {ValueKind::Byte, 'B', 1},   {ValueKind::Int16, 's', 2},  {ValueKind::UInt16, 'S', 2},
    {ValueKind::Char, 'c', 2},   {ValueKind::Int32, 'i', 4},  {ValueKind::UInt32, 'I', 4}, {ValueKind::Int64, 'l', 8},
    {ValueKind::UInt64, 'L', 8}, {ValueKind::Single, 'f', 4}, {ValueKind::Double, 'd', 8},
};

// Looks a kind up by its number. Kinds that FixedKinds doesn't list keep the size 0, which
// Writer::Write takes as "not of fixed length".
constexpr auto FixedByKind = [] {
    std::array<FixedKind, 32> table{};
    for (const auto& fixed : FixedKinds) {
        table[std::size_t(fixed.kind)] = fixed;
    }
    return table;
}();
constexpr auto FixedByTag = [] {
    // With 256 places every possible byte has an entry, so a tag from damaged data can't index
    // beyond the table.
    std::array<FixedKind, 256> table{};
    for (const auto& fixed : FixedKinds) {
        table[static_cast<unsigned char>(fixed.tag)] = fixed;
    }
    return table;
}();

// As that of the types which the value holds.
template <class... Types>
std::string DescribeNumber(const Value& value) {
    std::string text = "null";
    const auto tryAs = [&]<class T>(T) {
        if (const auto number = value.TryGet<T>()) {
            // The plus promotes small types to int, so that a byte of 65 is shown as "65" and not
            // as a letter, and true as "1".
            text = fmt::format("{}", +*number);
        }
    };
    (tryAs(Types()), ...);
    return text;
}

// Applying it twice gives the number back, so writing and reading share it.
std::uint64_t SwapBytes(std::uint64_t number) {
    return std::endian::native == std::endian::little ? __builtin_bswap64(number) : number;
}

// The numbers of the texts that were written already.
class WrittenTexts {
public:
    // The number of slots must stay a power of two, because FindSlot uses size - 1 as a bit mask.
    WrittenTexts() : _slots(1024) {}

    // The text's number, and whether it is a new one.
    std::pair<std::uint32_t, bool> Add(const ValueText& text) {
        auto& slot = FindSlot(text);
        if (slot.text) {
            return {slot.number, false};
        }
        // Only the address is kept, so the texts must stay alive and in place while the table is
        // in use.
        slot = {&text, _count++};
        // At most half of the slots are ever left filled, which keeps the searches short and makes
        // sure that they end. The 513th text makes 1024 slots grow to 4096.
        if (_count * 2 > _slots.size()) {
            Grow();
        }
        // Grow may have replaced the slots, so the reference from above can't be used here any
        // more.
        return {_count - 1, true};
    }

private:
    struct Slot {
        const ValueText* text = nullptr;
        std::uint32_t number = 0;
    };

    Slot& FindSlot(const ValueText& text) {
        // Starts at the slot that the hash points to and goes on to the next, wrapping around at
        // the end, until it meets the same text or a free slot.
        for (auto position = text.hash;; ++position) {
            auto& slot = _slots[position & (_slots.size() - 1)];
            if (!slot.text || slot.text->IsEqual(text)) {
                return slot;
            }
        }
    }

    void Grow() {
        // Every text has to be placed anew, since the larger mask takes more bits of its hash. The
        // numbers stay the same, because earlier output refers to them.
        auto old = std::exchange(_slots, std::vector<Slot>(_slots.size() * 4));
        for (const auto& slot : old) {
            if (slot.text) {
                FindSlot(*slot.text) = slot;
            }
        }
    }

    std::vector<Slot> _slots;
    std::uint32_t _count = 0;
};

// A city is larger than the processor's caches, and waiting for its nodes one by one takes longer than writing them.
void Prefetch(const ValueNode& node) {
    for (const auto& [key, value] : node) {
        __builtin_prefetch(&*key);
        __builtin_prefetch(value.GetNode() ? static_cast<const void*>(value.GetNode()) : value.GetText());
    }
    // A second pass, because it reads the children themselves, which the first pass has just
    // requested. For each child, every other one of its first 16 entries is requested, so at most
    // eight.
    for (const auto& [key, value] : node) {
        if (const ValueNode* child = value.GetNode()) {
            for (std::size_t i = 0; i < std::min<std::size_t>(child->GetCount(), 16); i += 2) {
                __builtin_prefetch(&child->begin()[std::ptrdiff_t(i)]);
            }
        }
    }
}

class Writer {
public:
    void Write(const Value& value) {
        const auto kind = value.GetKind();
        if (const auto fixed = FixedByKind[std::size_t(kind)]; fixed.size > 0) {
            WriteTag(fixed.tag);
            return WriteBits(value.GetBits(), fixed.size);
        }
        switch (kind) {
        case ValueKind::Boolean:
            // The tag itself is the value; no content follows.
            return WriteTag(value.GetBits() != 0 ? '1' : '0');
        case ValueKind::String:
            return WriteText(*value.GetText());
        case ValueKind::Dictionary:
            return WriteNode(*value.GetNode());
        case ValueKind::List:
            return WriteItems('[', *value.GetItems());
        case ValueKind::Array:
            return WriteItems(']', *value.GetItems());
        case ValueKind::Decimal:
            return WriteDecimal(*value.TryGet<Decimal>());
        default:
            return WriteTag('n');
        }
    }

    std::string Finish() {
        // The last bytes are still in the block. Since the result is moved out, a writer serves
        // for one value only.
        Flush();
        return std::move(_finished);
    }

private:
    // Room for a tag with the longest number behind it, and for the eight bytes that are always stored at once.
    static constexpr std::size_t ShortPiece = 16;

    char* ReserveShortPiece() {
        // Returns the place for the next piece without counting it; the caller adds to _length
        // what it really used.
        if (_length + ShortPiece > _block.size()) {
            Flush();
        }
        return _block.data() + _length;
    }

    void Flush() {
        Append({_block.data(), _length});
        _length = 0;
    }

    void Append(std::string_view bytes) {
        // Copying and touching fresh memory take longer than the writing itself, so there are few steps.
        if (_finished.size() + bytes.size() > _finished.capacity()) {
            // Reserving four times the need keeps the number of reallocations small: a first block
            // of 32768 bytes reserves room for 131072.
            _finished.reserve(4 * (_finished.size() + bytes.size()));
        }
        _finished.append(bytes);
    }

    void WriteTag(char tag) {
        *ReserveShortPiece() = tag;
        ++_length;
    }

    void WriteBits(std::uint64_t bits, int size) {
        // Moves the wanted bytes to the top and drops whatever lies above them, such as the sign
        // bits of a negative number. For 0x0102 with size 2 the memory begins with 01 02 and then
        // zeros; all eight bytes are stored, but _length grows by 2, so the next piece overwrites
        // the zeros.
        const auto ordered = SwapBytes(bits << (64 - 8 * size));
        std::memcpy(ReserveShortPiece(), &ordered, sizeof ordered);
        _length += std::size_t(size);
    }

    void WriteLength(char tag, std::size_t length) {
        // Reader::ReadLength puts lengths into 32 bits, which take at most five bytes here.
        if (length > UINT32_MAX) {
            throw Error("Too long to be saved.");
        }
        char* const start = ReserveShortPiece();
        char* to = start;
        *to++ = tag;
        // Seven bits go into each byte, the lowest first, and the top bit says that more follow.
        // 300 becomes AC 02: 300 & 127 is 44, or 2C, plus the mark 80, and 300 >> 7 is 2.
        for (; length >= 0x80; length >>= 7) {
            *to++ = char(length | 0x80);
        }
        *to++ = char(length);
        _length += std::size_t(to - start);
    }

    void WriteText(const ValueText& text) {
        // Keys and values share one numbering. If "Ada" is the first text, it is written as '$', 3
        // and its letters, and later as '#' and 0.
        if (const auto [number, isNew] = _texts.Add(text); !isNew) {
            WriteLength('#', number);
            return;
        }
        WriteLength('$', text.text.size());
        // The text goes straight to the result, so the block with its tag and length has to get
        // there first.
        Flush();
        Append(text.text);
    }

    void WriteNode(const ValueNode& node) {
        Descend();
        WriteLength('{', node.GetCount());
        // Must come before the loop, which would otherwise wait for each entry's memory in turn.
        Prefetch(node);
        for (const auto& [key, value] : node) {
            WriteText(*key);
            Write(value);
        }
        --_depth;
    }

    void WriteItems(char tag, const std::vector<Value>& items) {
        Descend();
        WriteLength(tag, items.size());
        for (const auto& item : items) {
            Write(item);
        }
        --_depth;
    }

    void WriteDecimal(const Decimal& value) {
        WriteTag('a');
        for (const auto word : value.ToWords()) {
            WriteBits(word, 4);
        }
    }

    void Descend() {
        // The 256th level still passes and the 257th throws. The depth isn't restored then, as the
        // error ends the whole writing.
        if (++_depth > MaxSaveDepth) {
            throw Error("Nested too deeply to be saved.");
        }
    }

    std::string _finished;
    std::array<char, 32768> _block; // what comes next
    std::size_t _length = 0;
    int _depth = 0;
    WrittenTexts _texts;
};

class Reader {
public:
    explicit Reader(std::string_view bytes) : _bytes(bytes) {}

    Value Read() {
        const char tag = *Take(1);
        // The tag also tells the exact kind, so a Byte comes back as a Byte and not as some wider
        // number.
        if (const auto fixed = FixedByTag[static_cast<unsigned char>(tag)]; fixed.size > 0) {
            return Value::FromBits(fixed.kind, ReadBits(fixed.size));
        }
        switch (tag) {
        case 'n':
            return {};
        case '0':
            return false;
        case '1':
            return true;
        case '$':
        case '#':
            return ReadText(tag);
        case '{':
            return ReadNode();
        case '[':
            return ReadItems<ValueList>();
        case ']':
            return ReadItems<ValueArray>();
        case 'a':
            return ReadDecimal();
        default:
            throw Error(fmt::format("Unknown type ({}) encountered.", tag));
        }
    }

private:
    // A count may be a lie: only so many places are kept free at once.
    static constexpr std::size_t MostReserved = 1024;

    const char* Take(std::size_t length) {
        // All reading goes through this check, so truncated data ends in an error before anything
        // beyond the end is touched.
        if (length > _bytes.size()) {
            throw Error("Unexpected end of stream.");
        }
        const char* const taken = _bytes.data();
        _bytes.remove_prefix(length);
        return taken;
    }

    std::uint64_t ReadBits(int size) {
        std::uint64_t bits = 0;
        const char* const from = Take(std::size_t(size));
        // Take has already removed the number, so eight more bytes behind it guarantee that the
        // larger copy stays inside the data.
        if (_bytes.size() >= sizeof bits) { // always copying eight bytes is faster
            std::memcpy(&bits, from, sizeof bits);
        } else {
            std::memcpy(&bits, from, std::size_t(size));
        }
        // After the swap the first byte read is the highest. The shift drops the following bytes
        // that were copied along: 01 02 with size 2 gives 0x0102, whatever comes next.
        return SwapBytes(bits) >> (64 - 8 * size);
    }

    std::uint32_t ReadLength() {
        std::uint32_t length = 0;
        // The shifts 0, 7, 14, 21 and 28 allow five bytes; if the fifth still announces another,
        // the length is refused. AC 02 gives 44 + (2 << 7) = 300.
        for (int shift = 0; shift < 35; shift += 7) {
            const auto byte = static_cast<unsigned char>(*Take(1));
            length |= std::uint32_t(byte & 0x7F) << shift;
            if (byte < 0x80) {
                return length;
            }
        }
        throw Error("Invalid length.");
    }

    // Every item takes at least a byte.
    std::uint32_t ReadCount() {
        const auto count = ReadLength();
        if (count > _bytes.size()) {
            throw Error("Unexpected end of stream.");
        }
        return count;
    }

    // The reference points into _texts and is good only until the next new text is added, which
    // may move the elements. Repeated texts share one object.
    const Shared<const ValueText>& ReadText(char tag) {
        const auto length = ReadLength();
        if (tag == '$') {
            return _texts.emplace_back(engine::MakeShared<const ValueText>(std::string(Take(length), length)));
        }
        // A number may refer only to a text that came earlier in the bytes.
        if (length >= _texts.size()) {
            throw Error("String table index out of bounds.");
        }
        return _texts[length];
    }

    const Shared<const ValueText>& ReadKey() {
        const char tag = *Take(1);
        if (tag != '$' && tag != '#') {
            throw Error("A key is no text.");
        }
        return ReadText(tag);
    }

    Value ReadNode() {
        Descend();
        auto node = engine::MakeShared<ValueNode>();
        const auto count = ReadCount();
        node->Reserve(std::min<std::size_t>(count, MostReserved));
        for (std::uint32_t i = 0; i < count; ++i) {
            // This has to be a copy of the shared pointer: the Read below may add texts and so
            // invalidate the reference that ReadKey returned.
            auto key = ReadKey();
            node->Add(std::move(key), Read());
        }
        --_depth;
        return node;
    }

    template <class List>
    Value ReadItems() {
        Descend();
        auto list = engine::MakeShared<List>();
        const auto count = ReadCount();
        // A larger count is still accepted; the list then grows as its items really arrive.
        list->items.reserve(std::min<std::size_t>(count, MostReserved));
        for (std::uint32_t i = 0; i < count; ++i) {
            list->items.push_back(Read());
        }
        --_depth;
        return list;
    }

    Value ReadDecimal() {
        std::array<std::uint32_t, 4> words{};
        for (auto& word : words) {
            word = std::uint32_t(ReadBits(4));
        }
        return Decimal::FromWords(words);
    }

    void Descend() {
        if (++_depth > MaxSaveDepth) {
            throw Error("Nested too deeply.");
        }
    }

    std::string_view _bytes;
    int _depth = 0;
    std::vector<Shared<const ValueText>> _texts;
};

} // namespace

std::string SerializeObject(const Value& value) {
    // A new writer for each call, because the numbers of the texts start at 0 in every result.
    Writer writer;
    writer.Write(value);
    return writer.Finish();
}

Value DeserializeObject(std::string_view bytes) {
    return Reader(bytes).Read();
}

Value CloneObject(const Value& value) {
    // The caller passes the empty container, so a list stays a list and an array stays an array,
    // while the items are cloned one by one through CloneObject.
    const auto copyItems = [&value](auto copy) {
        std::ranges::transform(*value.GetItems(), std::back_inserter(copy->items), CloneObject);
        return copy;
    };
    switch (value.GetKind()) {
    case ValueKind::Dictionary:
        return CloneDictionary(*value.GetNode());
    case ValueKind::List:
        return copyItems(engine::MakeShared<ValueList>());
    case ValueKind::Array:
        return copyItems(engine::MakeShared<ValueArray>());
    default:
        // Nothing is nested in the remaining kinds, so there is no node or list to separate from
        // the original.
        return value;
    }
}

Shared<ValueNode> CloneDictionary(const ValueNode& node) {
    auto copy = engine::MakeShared<ValueNode>();
    for (const auto& [key, value] : node) {
        copy->Add(key, CloneObject(value));
    }
    return copy;
}

std::string DescribeValue(const Value& value) {
    std::vector<std::string> parts;
    if (const ValueNode* node = value.GetNode()) {
        for (const auto& [key, content] : *node) {
            parts.push_back(key->text + ":" + DescribeValue(content));
        }
        return "{" + engine::Join(parts, ",") + "}";
    }
    if (const auto* items = value.GetItems()) {
        std::ranges::transform(*items, std::back_inserter(parts), DescribeValue);
        return "[" + engine::Join(parts, ",") + "]";
    }
    if (const ValueText* text = value.GetText()) {
        // Texts get no quotes, so the text "7" and the number 7 look the same in a message.
        return text->text;
    }
    if (const auto decimal = value.TryGet<Decimal>()) {
        return ToText(*decimal);
    }
    return DescribeNumber<bool, char16_t, std::int8_t, std::uint8_t, std::int16_t, std::uint16_t, std::int32_t,
                          std::uint32_t, std::int64_t, std::uint64_t, float, double>(value);
}

std::string DictToString(const Shared<ValueNode>& root) {
    return engine::ToBase64(SerializeObject(root));
}

Shared<ValueNode> StringToDict(std::string_view text) {
    const auto bytes = engine::FromBase64(text);
    if (!bytes) {
        throw Error("The text of a save is no Base64.");
    }
    const auto value = DeserializeObject(*bytes);
    if (value.IsNull()) {
        return {};
    }
    const auto root = value.TryGet<Shared<ValueNode>>();
    return root ? *root : throw Error("A save doesn't start with a dictionary.");
}

} // namespace vtl
