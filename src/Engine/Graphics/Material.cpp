/*
 * Keeps one shared material for each shading and gives it to fields that name the shading.
 */
#include "Engine/Graphics/Material.h"

#include "Engine/Scene/Fields.h"

#include <vector>

namespace engine {

const std::shared_ptr<Material>& Material::Get(Shading shading) {
    // All are made at the first call, in the order of the enum, so a shading's number is its
    // index.
    static const auto materials = [] {
        std::vector<std::shared_ptr<Material>> all;
        for (const Shading each : EnumValues<Shading>()) {
            all.push_back(std::make_shared<Material>(Material{.shading = each}));
        }
        return all;
    }();
    return materials[std::size_t(shading)];
}

void ReadField(const FieldSource& source, std::shared_ptr<Material>& field) {
    Shading shading{};
    ReadField(source, shading);
    field = Material::Get(shading);
}

} // namespace engine
