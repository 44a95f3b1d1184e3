#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <tsl/ordered_map.h>
#include <vector>

struct ComposeCfg;

/// What items are made of, down to materials that can't be made themselves: the leaves. Materials that are there are
/// used as they are. The client and the local server reckon with it, each by its own tables and bag.
class ComposeTree
{
public:
    using Items = tsl::ordered_map<int32_t, int32_t>; // how many of each

    using Recipes = std::function<std::shared_ptr<const ComposeCfg>(int32_t id)>;
    using Bag = std::function<int64_t(int32_t id)>;
    ComposeTree(Recipes recipes, Bag owned) : m_recipeOf(std::move(recipes)), m_owned(std::move(owned)) {}

    /// What has to be made one after another, itself last; empty when it can't be made.
    std::vector<int32_t> Steps(int32_t id) const;

    /// What making one takes.
    struct Needs
    {
        Items leaves;
        Items readyMade; // materials that could be made, but are there
    };
    Needs NeedsOf(int32_t id, int32_t multiplier = 1) const;
    /// From nothing.
    Items AllLeaves(int32_t id) const;

private:
    using Path = std::vector<int32_t>; // from the whole down to here: recipes that lead in a circle end there

    void AddSteps(int32_t id, Path& path, std::vector<int32_t>& steps) const;
    void AddNeeds(int32_t id, int32_t multiplier, Path& path, Needs& needs) const;
    void AddLeaves(int32_t id, Path& path, Items& leaves) const;

    Recipes m_recipeOf;
    Bag m_owned;
};
