#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>
#include <vector>

/// Where kinds of assets lie.
namespace PathUtil
{
inline constexpr std::string_view ROLE_MODEL_PATH = "Assets/Prefab/Model/Role/";
inline constexpr std::string_view ROLE_FASHION_PATH = "Assets/Prefab/Model/Clothes/";
inline constexpr std::string_view TEMPLATE_EXT = ".prefab";

/// The sound of a hero's voice; empty when he has none.
std::string GetRoleSound(const std::string& heroId);

/// Shows one component of an interface for each piece of data: fills those there are with setItem(data, part), adds
/// what addItem(data) makes for the others, and switches off the objects of those left over.
template <class Data, class Part, class SetItem, class AddItem>
void RefreshList(const std::vector<Data>& data, std::vector<engine::Ref<Part>>& parts, SetItem setItem, AddItem addItem)
{
    for (size_t i = data.size(); i < parts.size(); ++i)
    {
        if (parts[i])
        {
            parts[i]->Owner()->SetActive(false);
        }
    }
    for (size_t i = 0; i < data.size(); ++i)
    {
        if (i >= parts.size())
        {
            parts.emplace_back(addItem(data[i]));
        }
        else if (parts[i])
        {
            parts[i]->Owner()->SetActive(true);
            setItem(data[i], *parts[i]);
        }
        else
        {
            parts[i] = addItem(data[i]); // its object was destroyed meanwhile
        }
    }
}
} // namespace PathUtil
