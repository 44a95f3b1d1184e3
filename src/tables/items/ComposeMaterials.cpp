/*
 * Gathers a recipe's five numbered places into a list without its unused places.
 */
#include "tables/items/ComposeMaterials.h"

std::vector<ComposeMate> MaterialsOf(const ComposeCfg& recipe)
{
    std::vector<ComposeMate> materials;
    const auto add = [&materials](int32_t material, int32_t count, int32_t type)
    {
        // Skipped places leave no gap: with only places 1 and 3 filled, place 3 becomes index 1.
        if (material > 0)
        {
            // A type other than 0 counts as Multi.
            materials.push_back({material, count, type ? ComposeMateType::Multi : ComposeMateType::Single});
        }
    };
    add(recipe.mate1Id, recipe.mate1Count, recipe.mate1Type);
    add(recipe.mate2Id, recipe.mate2Count, recipe.mate2Type);
    add(recipe.mate3Id, recipe.mate3Count, recipe.mate3Type);
    add(recipe.mate4Id, recipe.mate4Count, recipe.mate4Type);
    add(recipe.mate5Id, recipe.mate5Count, recipe.mate5Type);
    return materials;
}
