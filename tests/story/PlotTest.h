/*
 * Lets a test write a plot as text, start it and read back the events it raised. Written files are
 * looked up before the packaged tables, so a test replaces just what it names and the rest stays
 * real.
 */
#pragma once

#include "core/AssetManager.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Assets.h"
#include "story/PlotPlayMgr.h"
#include "support/BattleTest.h"
#include "tables/TableText.h"

#include <map>
#include <string>
#include <utility>

/// The client with its real content, and plots that a test writes.
class PlotTest : public BattleTest
{
protected:
    PlotTest()
    {
        TableText::SetSource(
            [this](const std::string& path) -> std::optional<std::string>
            {
                // A path found in neither place gives nullopt, which is how a missing plot reaches
                // the player.
                if (const auto written = files.find(path); written != files.end())
                {
                    return written->second;
                }
                const auto packaged = AssetManager::LoadConfig(path);
                return packaged ? std::optional<std::string>(packaged->Text()) : std::nullopt;
            });
        for (const char* event : {"EndPlot", "ShowBattleAndUI", "SkipPlot", "ImmedSettle"})
        {
            m_listeners += UIEventMgr::Register(event, [this, event] { events += std::string(event) + " "; });
        }
    }

    // The source holds this object and must be removed before its files are gone.
    ~PlotTest() override { TableText::SetSource({}); }

    static PlotPlayMgr& Plots() { return PlotPlayMgr::Instance(); }
    void Write(const std::string& plot, const std::string& steps)
    {
        // "test" becomes Assets/Config/plot/test.json. Writing a name again replaces the earlier
        // text.
        files["Assets/Config/plot/" + plot + ".json"] = steps;
    }
    bool Play(const std::string& steps)
    {
        Write("test", steps);
        return Plots().StartPlay("test");
    }
    /// What the plots have told since the last call.
    std::string Events() { return std::exchange(events, ""); }

    std::map<std::string, std::string> files; // beside the packaged tables, or in their place

private:
    std::string events;
    // Declared after events and therefore destroyed before it, while the string that the callbacks
    // write to still exists.
    RemovalActions m_listeners;
};
