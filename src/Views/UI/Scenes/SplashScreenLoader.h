#pragma once

#include "Views/UI/Scenes/Loader.h"
#include "Views/UI/Scenes/SplashScreenAnimationView.h"

#include <string>
#include <vector>

namespace vtl {

// Loads behind the maker's sign.
class SplashScreenLoader : public Loader {
public:
    FIELDS(Loader, _splashScreenAnimationView, _comingSprites)

protected:
    engine::Routine DoIntroAnimation() override;
    engine::Routine DoOutroAnimation() override;

private:
    void PrepareComingPictures() const;

    engine::Ref<SplashScreenAnimationView> _splashScreenAnimationView;
    std::vector<std::string> _comingSprites; // one of each atlas that other threads decode meanwhile
};

} // namespace vtl
