/*
 * Walks recipes depth first, in three ways. Steps and NeedsOf ask the bag and go down only where
 * it holds too little, while AllLeaves never looks at it. All three start their path with the item
 * itself and go down through Descend, so a recipe that leads back to something above it ends
 * there.
 */
#include "equipment/ComposeTree.h"

#include "tables/items/ComposeMaterials.h"

#include <algorithm>

namespace
{

/// Goes on with a material unless it is on the way already.
template <class Step>
void Descend(int32_t id, std::vector<int32_t>& path, Step step)
{
    if (std::ranges::find(path, id) == path.end())
    {
        path.push_back(id);
        step();
        // Taken off again, so that the path holds only what lies above. The same material may
        // therefore come up again in another branch.
        path.pop_back();
    }
}

} // namespace

std::vector<int32_t> ComposeTree::Steps(int32_t id) const
{
    std::vector<int32_t> steps;
    Path path{id};
    AddSteps(id, path, steps);
    return steps;
}

void ComposeTree::AddSteps(int32_t id, Path& path, std::vector<int32_t>& steps) const
{
    const auto recipe = m_recipeOf(id);
    if (!recipe)
    {
        return;
    }
    for (const ComposeMate& material : MaterialsOf(*recipe))
    {
        if (m_owned(material.id) < material.count)
        {
            Descend(material.id, path, [&] { AddSteps(material.id, path, steps); });
        }
    }
    // Added after its materials, so that each step finds them made. If A takes B and B takes only
    // leaves, the steps are B, then A.
    steps.push_back(id);
}

ComposeTree::Needs ComposeTree::NeedsOf(int32_t id, int32_t multiplier) const
{
    Needs needs;
    Path path{id};
    AddNeeds(id, multiplier, path, needs);
    return needs;
}

void ComposeTree::AddNeeds(int32_t id, int32_t multiplier, Path& path, Needs& needs) const
{
    const auto recipe = m_recipeOf(id);
    for (const ComposeMate& material : recipe ? MaterialsOf(*recipe) : std::vector<ComposeMate>())
    {
        if (!m_recipeOf(material.id))
        {
            needs.leaves[material.id] += multiplier * material.count;
            continue;
        }
        // Having 1 of 3 needed puts 1 into readyMade and passes 2 down, so a leaf that each one
        // takes 4 of grows by 8. The smaller number is taken in 64 bits, so a huge count in the
        // bag can't overflow the cast.
        const auto ready = static_cast<int32_t>(std::min<int64_t>(m_owned(material.id), material.count));
        if (ready > 0)
        {
            needs.readyMade[material.id] += ready;
        }
        if (ready < material.count)
        {
            Descend(material.id, path, [&] { AddNeeds(material.id, material.count - ready, path, needs); });
        }
    }
}

ComposeTree::Items ComposeTree::AllLeaves(int32_t id) const
{
    Items leaves;
    Path path{id};
    AddLeaves(id, path, leaves);
    return leaves;
}

void ComposeTree::AddLeaves(int32_t id, Path& path, Items& leaves) const
{
    const auto recipe = m_recipeOf(id);
    for (const ComposeMate& material : recipe ? MaterialsOf(*recipe) : std::vector<ComposeMate>())
    {
        if (m_recipeOf(material.id))
        {
            Descend(material.id, path, [&] { AddLeaves(material.id, path, leaves); });
        }
        else
        {
            leaves[material.id] += material.count;
        }
    }
}
