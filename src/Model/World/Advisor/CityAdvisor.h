#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class AnyBuilding;
class BaseIsland;
class BuildingPropertiesList;
class GameState;
class GenericPopupRequest;
class PopupManager;
struct BuildingProperties;
struct FeatureFlagProperties;

// What the advisor has to say, fixed when it was thought of.
class CityAdvisorAdvice {
public:
    CityAdvisorAdvice(PopupManager& popups, LocalizedString body, std::string description);

    GenericPopupRequest& GetRequest() const { return *_request; }
    const std::string& GetDescription() const { return _description; } // for logs
    void ShowAdvice() const;

private:
    PopupManager& _popups;
    std::shared_ptr<GenericPopupRequest> _request;
    std::string _description;
};

// Weighs the happiness, homes and jobs of the whole city and the free land of one island, and tells what is lacking
// most.
class CityAdvisor {
public:
    struct Dependencies {
        const GameState& state;
        PopupManager& popups;
        const BuildingPropertiesList& buildings;
        const std::function<bool(const BuildingProperties&)>& isForSale; // without gold
        const FeatureFlagProperties& flags;
    };

    CityAdvisor(BaseIsland& island, const Dependencies& dependencies) : _island(island), _dependencies(dependencies) {}

    // Whose repair would bring people or staff: the first advice. Null if there is none.
    AnyBuilding* FindBuildingInNeed() const;
    // None if the player can't build on this island what it would take.
    std::optional<CityAdvisorAdvice> GenerateAdvice() const;
    // Whether the next one of some kind can be had here without gold.
    bool CanAdviseBuilding(BuildingType types) const { return !FindBuildings(types).empty(); }
    const BuildingProperties* PickBuilding(BuildingType types) const; // one of these, or null

private:
    bool IsCrowded() const;
    CityAdvisorAdvice AdviseRepair(AnyBuilding& building) const;
    CityAdvisorAdvice AdviseExpansion() const;
    CityAdvisorAdvice AdviseNothing() const;
    std::vector<const BuildingProperties*> FindBuildings(BuildingType types) const;
    // The building's name is the last of the text's arguments.
    std::optional<CityAdvisorAdvice> AdviseBuilding(BuildingType types, LocalizedString text,
                                                    std::vector<LocalizedString> arguments = {}) const;

    BaseIsland& _island;
    Dependencies _dependencies;
};

// The popup in which the advisor, or somebody in the street, makes a suggestion that the player may turn down.
std::shared_ptr<GenericPopupRequest> CreateAdvisorPopup(std::string analyticsScreenName, LocalizedString body);
void AddPerhapsLaterButton(GenericPopupRequest& request);

} // namespace vtl
