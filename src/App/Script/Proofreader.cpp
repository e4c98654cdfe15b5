#include "App/Script/Proofreader.h"

#include "Engine/Base/Text.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Text/VTLText.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <iterator>

namespace vtl {
namespace {

using ShownTexts = std::vector<engine::Ref<VTLText>>;

ShownTexts FindShownTexts() {
    ShownTexts texts;
    for (VTLText* text : engine::Application::Get().GetScenes().FindComponents<VTLText>()) {
        if (text->IsActiveAndEnabled() && text->GetLocalizedString() && !text->GetText().empty()) {
            texts.emplace_back(text);
        }
    }
    return texts;
}

std::string GetPlaceOf(const VTLText& text) {
    std::string path;
    for (const auto* object = &text.GetObject(); object->GetParent(); object = object->GetParent()) {
        path.insert(0, "/" + object->GetName());
    }
    return path;
}

// A timer that has ticked is no new text.
std::string GetFingerprint(const VTLText& text) {
    std::string print = GetPlaceOf(text) + text.GetText();
    std::ranges::replace_if(print, [](unsigned char letter) { return std::isdigit(letter); }, '0');
    return print;
}

void LayOutIn(const LocalizationCulture& culture, const ShownTexts& texts) {
    Localization::SetCulture(culture);
    for (const auto& text : texts) {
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
    return text.Fits(size, {size / 3, size / 2}) ? nullptr : "doesn't fit";
}

} // namespace

std::vector<std::string> Proofreader::ReadScreen() {
    const ShownTexts texts = FindShownTexts();
    ShownTexts unread;
    std::ranges::copy_if(texts, std::back_inserter(unread),
                         [this](const auto& text) { return _read.insert(GetFingerprint(*text)).second; });
    std::vector<std::string> flaws;
    if (unread.empty()) {
        return flaws;
    }
    const LocalizationCulture& chosen = Localization::GetCurrentCulture();
    for (const LocalizationCulture& culture : Localization::GetSupportedCultures()) {
        LayOutIn(culture, texts);
        for (const auto& text : unread) {
            if (const char* flaw = text ? FindFlaw(*text) : nullptr) {
                const auto room = text->GetRectTransform().GetSize();
                flaws.push_back(fmt::format("{}: \"{}\" {} in {} ({:.0f} x {:.0f}).", culture.GetIdentifier(),
                                            engine::ReplaceAll(text->GetText(), "\n", " "), flaw, GetPlaceOf(*text),
                                            room.x, room.y));
            }
        }
    }
    LayOutIn(chosen, texts);
    return flaws;
}

} // namespace vtl
