#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Graphics/Sprite.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Content;
class ContentBundle;

// The sprites of the atlases in content/art, by name: "city/bakery". Reads only the lists at first; an atlas is loaded
// when one of its sprites is drawn, and again after memory ran low. A service of the application; works without
// graphics too.
class SpriteLibrary : public Subscriber {
public:
    explicit SpriteLibrary(const Content& content);

    // A sprite that isn't there is shown as a placeholder and logged once.
    std::shared_ptr<const Sprite> Get(std::string_view name);
    std::shared_ptr<const Sprite> Find(std::string_view name) const; // null if there is none
    // The frames of an animation: "city/fountain" has "city/fountain-00", "city/fountain-01" and so on.
    std::vector<std::shared_ptr<const Sprite>> GetFrames(std::string_view name) const;

    // Gives the memory of all atlases back. Those in use are loaded again.
    void FreePictures();

    // Those of a downloaded bundle, as far as their names are free.
    void Add(std::shared_ptr<const ContentBundle> bundle);
    void Remove(const ContentBundle& bundle); // whoever has a sprite keeps it

private:
    using ReadFile = std::function<std::string(const std::string& name)>;
    using Sprites = std::map<std::string, std::shared_ptr<const Sprite>, std::less<>>;

    static void ReadAtlas(const std::string& file, const ReadFile& read, Sprites& sprites);

    Sprites _sprites;
    Sprites _missing; // shown as placeholders
    std::map<const ContentBundle*, Sprites> _bundled;
    std::shared_ptr<Texture> _placeholder;
};

} // namespace engine
