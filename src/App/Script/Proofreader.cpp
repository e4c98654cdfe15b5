/*
 * Checks the texts on the screen for flaws in each supported culture. ReadScreen collects the
 * shown texts, keeps those whose fingerprint is new, and then, culture by culture, lays out all of
 * them, works out where their letters stand, and tests the new ones for size and fit, for leaving
 * the screen and for lying on another text. Measuring relies on the layout of the moment, so each
 * culture must be applied and the canvases updated before anything is measured. The fingerprints
 * stay in _read, so a later call skips what an earlier one has seen.
 */
#include "App/Script/Proofreader.h"

#include "App/Script/Sight.h"
#include "Engine/Base/Rects.h"
#include "Engine/Base/Text.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Interface/RectMask.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Text/VTLText.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <iterator>

namespace vtl {
namespace {

using ShownTexts = std::vector<engine::Ref<VTLText>>;

using Sight::Faded;
constexpr float Common = 0.3f; // so much of the lower one's height must both share to disturb each other

// An inactive object ends the search in its whole branch, since its children can't be shown
// either.
void CollectShownTexts(const engine::SceneObject& object, ShownTexts& texts) {
    if (!object.IsActive()) {
        return;
    }
    // Only texts with a localized string are of use, as the others wouldn't change with the
    // culture.
    if (auto* text = object.GetComponent<VTLText>();
        text && text->IsEnabled() && text->GetLocalizedString() && !text->GetText().empty()) {
        texts.emplace_back(text);
    }
    for (const auto& child : object.GetChildren()) {
        CollectShownTexts(*child, texts);
    }
}

// Only below canvases, since an island has thousands of objects without a text.
ShownTexts FindShownTexts() {
    ShownTexts texts;
    for (const engine::Canvas* canvas : engine::RebuildRegistry::Get().GetCanvases()) {
        // Nested canvases are reached through the children of their root. Starting at them as well
        // would collect their texts twice.
        if (canvas->IsRoot() && canvas->IsActiveAndEnabled()) {
            CollectShownTexts(canvas->GetObject(), texts);
        }
    }
    return texts;
}

// A timer that has ticked is no new text.
std::string GetFingerprint(const VTLText& text) {
    std::string print = Sight::GetPathOf(text.GetObject()) + text.GetText();
    // "12:05" and "12:04" both become "00:00" and count as one text, but "9:59" becomes "0:00" and
    // is read anew. The letter is taken as unsigned char because isdigit isn't defined for
    // negative values, which bytes beyond ASCII could have.
    std::ranges::replace_if(print, [](unsigned char letter) { return std::isdigit(letter); }, '0');
    return print;
}

// Sets the culture for the whole game, not just for these texts. The canvases are updated last, so
// that sizes read afterwards belong to the new wording.
void LayOutIn(const LocalizationCulture& culture, const ShownTexts& texts) {
    Localization::SetCulture(culture);
    for (const auto& text : texts) {
        // The references may have become null since the texts were collected.
        if (text) {
            text->ApplyLocalizedText();
        }
    }
    engine::RebuildRegistry::Get().UpdateCanvases();
}

// Lines are higher than their letters, and rims leave some room at the sides.
const char* FindFlaw(const VTLText& text) {
    const float size = text.GetActualFontSize();
    if (size < Proofreader::SmallestFontSize) {
        return "is too small";
    }
    // The slack grows with the letters: a size of 24 allows 8 across and 12 in height.
    return text.Fits(size, {size / 3, size / 2}) ? nullptr : "doesn't fit";
}

// Where its letters stand in the world, without the blank above and below them. Nothing if they can't be seen.
std::optional<engine::Rect> FindLetters(const VTLText& text) {
    if (text.GetColor().a < Faded) {
        return std::nullopt;
    }
    const engine::Rect& room = text.GetRectTransform().GetRect();
    // Only 70% of the measured height counts as letters, so that lines which merely touch with
    // their blank parts don't seem to overlap.
    const engine::Vector2 size = text.Measure(text.GetActualFontSize(), room.width) * engine::Vector2{1, 0.7f};
    const engine::Vector2 share = engine::ToShare(text.GetAlignment());
    // The alignment says which share of the spare room lies before the letters. In a room 200
    // wide, letters 120 wide with a share of 0.5 start 40 from its left side.
    engine::Vector2 corner{room.x + (room.width - size.x) * share.x, room.y + (room.height - size.y) * share.y};
    if (text.FindTurnedBack()) {
        // Mirrors the block within its room: with a room from 0 to 200, letters 50 wide that
        // started at 10 now start at 140.
        corner.x = room.x + room.GetRight() - corner.x - size.x;
    }
    const engine::Transform& place = text.GetTransform();
    const auto from = place.ToWorld({corner.x, corner.y, 0}),
               to = place.ToWorld({corner.x + size.x, corner.y + size.y, 0});
    // A turned or mirrored transform can swap the two corners, hence the smaller one as the origin
    // and sizes without a sign.
    engine::Rect letters{std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x),
                         std::abs(to.y - from.y)};
    // Starts at the text's own object and goes up to the root: one faded object on the way hides
    // the text, and each mask cuts off what lies outside it.
    for (const engine::SceneObject* object = &text.GetObject(); object; object = object->GetParent()) {
        if (Sight::IsFaded(*object)) {
            return std::nullopt;
        }
        if (const auto* mask = object->GetComponent<engine::RectMask>()) {
            letters = engine::GetIntersection(letters, mask->GetRectTransform().GetWorldRect());
        }
    }
    return letters.width > 0 && letters.height > 0 ? std::optional(letters) : std::nullopt;
}

// By more than these shares of its width or its height. What scrolls may be anywhere.
bool IsOutside(const VTLText& text, engine::Vector2 allowed) {
    if (text.GetObject().GetComponentInParents<engine::ScrollRect>()) {
        return false;
    }
    const engine::Canvas* canvas = text.GetCanvas();
    // Letters that can't be seen, or whose canvas isn't on the screen, don't count as outside.
    const auto letters = canvas && canvas->IsOnScreen() ? FindLetters(text) : std::nullopt;
    if (!letters) {
        return false;
    }
    const auto seen = engine::GetIntersection(*letters, canvas->GetRoot().GetRectTransform().GetWorldRect());
    // With 0.01 allowed, a text 200 wide may lose up to 2 before it counts as outside.
    return seen.width < letters->width * (1 - allowed.x) || seen.height < letters->height * (1 - allowed.y);
}

// What a text could lie on. Those of a popup lie over all others.
struct Layer {
    explicit Layer(const VTLText& text)
        : canvas(text.GetCanvas() && text.GetCanvas()->IsOnScreen() ? text.GetCanvas() : nullptr),
          popup(text.GetObject().GetComponentInParents<BasePopup>()) {}
    // Compares both pointers, so two texts share a layer only on the same canvas and in the same
    // popup, or both in none.
    bool operator==(const Layer&) const = default;

    const engine::Canvas* canvas; // null unless it is on the screen
    const BasePopup* popup;
};

// A text in one language.
struct PlacedText {
    const VTLText* text;
    Layer layer;
    std::optional<engine::Rect> letters;
};

// Whether a picture behind the text, such as its card, hides that place.
bool IsCoveredFor(const VTLText& text, const VTLText& other, engine::Vector2 place) {
    // Climbs from the text's parent and stops at the first object that holds the other text too,
    // because a picture from there on lies behind both and can't part them.
    for (const engine::SceneObject* object = text.GetObject().GetParent();
         object && !Sight::IsWithin(&other.GetObject(), object); object = object->GetParent()) {
        const auto* picture = object->GetComponent<engine::UIImage>();
        if (picture && picture->GetColor().a > 1 - Faded &&
            picture->GetRectTransform().GetWorldRect().Contains(place)) {
            return true;
        }
    }
    return false;
}

// The results hold plain pointers and places of the present layout, so they must be made anew
// after each LayOutIn.
std::vector<PlacedText> Place(const ShownTexts& texts) {
    std::vector<PlacedText> placed;
    for (const auto& text : texts) {
        if (text) {
            placed.push_back({&*text, Layer(*text), FindLetters(*text)});
        }
    }
    // From here on each entry has a canvas and letters, which lets FindTextBelow use the letters
    // without asking.
    std::erase_if(placed, [](const PlacedText& text) { return !text.layer.canvas || !text.letters; });
    return placed;
}

const VTLText* FindTextBelow(const VTLText& text, const std::vector<PlacedText>& texts) {
    const auto own = std::ranges::find(texts, &text, &PlacedText::text);
    const auto below = std::ranges::find_if(texts, [&](const PlacedText& other) {
        // A text that Place has dropped has no entry of its own, so nothing can lie below it.
        if (own == texts.end() || other.text == &text || other.layer != own->layer) {
            return false;
        }
        const engine::Rect common = engine::GetIntersection(*own->letters, *other.letters);
        // Letters 20 and 30 high must share more than 6 of their height. If they share 10, that
        // strip must also be more than 3 wide, so that touching corners don't count. A picture
        // that hides either text at the middle of the strip clears them both.
        return common.height > Common * std::min(own->letters->height, other.letters->height) &&
               common.width > Common * common.height && !IsCoveredFor(text, *other.text, common.GetCenter()) &&
               !IsCoveredFor(*other.text, text, common.GetCenter());
    });
    return below == texts.end() ? nullptr : below->text;
}

} // namespace

std::vector<std::string> Proofreader::ReadScreen() {
    const ShownTexts texts = FindShownTexts();
    ShownTexts unread;
    // insert tells whether the fingerprint is new and notes it in the same step, so a text counts
    // as read even if it turns out to have a flaw.
    std::ranges::copy_if(texts, std::back_inserter(unread),
                         [this](const auto& text) { return _read.insert(GetFingerprint(*text)).second; });
    std::vector<std::string> flaws;
    if (unread.empty()) {
        return flaws;
    }
    // Taken before any other culture is applied, with just 1% allowed: a text that is already
    // partly outside is moving or placed so, and its wording isn't to blame.
    std::set<const VTLText*> sliding; // those that are on their way in or out whatever they say
    for (const auto& text : unread) {
        if (IsOutside(*text, {0.01f, 0.01f})) {
            sliding.insert(&*text);
        }
    }
    const LocalizationCulture& chosen = Localization::GetCurrentCulture();
    for (const LocalizationCulture& culture : Localization::GetSupportedCultures()) {
        // Lays out the texts read before as well, since a new one could lie on one of them.
        LayOutIn(culture, texts);
        const auto placed = Place(texts);
        for (const auto& text : unread) {
            // The tests are a chain, so a text gets at most one line for each culture, and the
            // size and fit come before its place.
            if (const char* flaw = text ? FindFlaw(*text) : nullptr) {
                const auto room = text->GetRectTransform().GetSize();
                flaws.push_back(fmt::format("{}: \"{}\" {} in {} ({:.0f} x {:.0f}).", culture.GetIdentifier(),
                                            engine::ReplaceAll(text->GetText(), "\n", " "), flaw,
                                            Sight::GetPathOf(text->GetObject()), room.x, room.y));
            } else if (text && !sliding.contains(&*text) && IsOutside(*text, {Faded, Common})) {
                flaws.push_back(fmt::format("{}: \"{}\" leaves the screen in {}.", culture.GetIdentifier(),
                                            text->GetText(), Sight::GetPathOf(text->GetObject())));
            } else if (const VTLText* below = text ? FindTextBelow(*text, placed) : nullptr) {
                flaws.push_back(fmt::format("{}: \"{}\" lies on \"{}\" in {}.", culture.GetIdentifier(),
                                            text->GetText(), below->GetText(), Sight::GetPathOf(text->GetObject())));
            }
        }
    }
    LayOutIn(chosen, texts);
    return flaws;
}

} // namespace vtl
