#pragma once

#include "ui/TipsContent.h"
#include "util/ViewID.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class ComponentType;
}

/// What the view manager needs of the layers above it. They fill it in at start, in <Folder>Wiring.cpp; what is left
/// out does nothing. Main thread only.
struct ViewHooks
{
    static ViewHooks& Instance()
    {
        static ViewHooks hooks;
        return hooks;
    }

    /// The class of each view.
    std::map<ViewID, const engine::ComponentType*> viewClasses;
    template <class View>
    void Add()
    {
        viewClasses[View::Id] = &View::StaticType();
    }

    /// Calls a function of the scripts with a view's id, once there are scripts.
    std::function<void(std::string_view function, ViewID view)> callScript = [](std::string_view, ViewID) {};
    /// Runs the file that drives a view.
    std::function<void(const std::string& path)> runScriptFile = [](const std::string&) {};
    /// The class of all views that a script drives.
    const engine::ComponentType* scriptView = nullptr;

    /// Whether a feature of the gate table is open to the player; if not, a toast tells him why.
    std::function<bool(int32_t feature)> isFeatureOpen = [](int32_t) { return true; };

    // What tips say; nothing for an unknown id.
    using Tips = std::optional<TipsContent>;
    /// Of an item, hero or currency; the level matters to magic weapons.
    std::function<Tips(const std::string& id, int32_t level)> itemTips = [](const std::string&, int32_t)
    { return Tips(); };
    /// To come from the campaign.
    std::function<Tips(const std::string& monsterId, bool isBoss)> monsterTips = [](const std::string&, bool)
    { return Tips(); };
    std::function<Tips(const LinkedThing& thing)> linkTips = [](const LinkedThing&) { return Tips(); };

    /// What runs once the main city's screens are back after a battle.
    std::vector<std::function<void()>> whenMainCityRecovered;
};
