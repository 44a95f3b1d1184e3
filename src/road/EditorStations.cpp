/*
 * Writes a plot of two steps in the plot editor, plays it and waits for both steps and the end.
 * Chat commands open the editor and destroy it again, so the chat has to be clicked away after
 * each of them.
 */
#include "road/Station.h"
#include "road/Traveller.h"
#include "story/PlotPlayMgr.h"

using engine::Routine;

namespace
{

/// In the world channel developers have commands. Then two steps: somebody speaks, and the screen goes dark.
Routine WriteAPlot(Traveller& player)
{
    const std::string panel = "UI_PlotEditor/Content/";
    const std::string lines = panel + "List/Table/";
    co_await player.Say("* showPE");
    co_await player.Click("UI_Chat/Content/OutBackground");

    // A step is added, given its kind, filled in and saved, in that order. The kind is picked by
    // its Chinese name in the list, so renaming a kind there breaks the path.
    co_await player.Click(panel + "Steps/AddButton");
    co_await player.Click(panel + "Kind/actionType");
    co_await player.Click("Popup List/Window/Rows/弹窗对话");
    co_await player.Type(lines + "ModelId/modelId", "201001");
    co_await player.Type(lines + "SayText/sayText", "今天城里真热闹。");
    co_await player.Click(panel + "Steps/SaveStepButton");
    co_await player.Click(panel + "Steps/AddButton");
    co_await player.Click(panel + "Kind/actionType");
    co_await player.Click("Popup List/Window/Rows/黑屏说话");
    co_await player.Type(lines + "SayText/sayText", "夜深了。");
    co_await player.Type(lines + "ContinueTime/continueTime", "5");
    co_await player.Click(panel + "Steps/SaveStepButton");

    co_await player.Click(panel + "PlayButton");
    co_await player.See("who speaks", [] { return Traveller::IsThere("UI_PopupSay"); });
    co_await player.Picture("plot editor");
    // The first step stays until it is clicked away, and the second is waited for after that.
    co_await player.Click("ViewBg/UIPlotPopupSay");
    co_await player.See("the dark", [] { return Traveller::IsThere("UI_BlackSay(Clone)"); });
    co_await player.Click("PART_SkipBtn/SkipBtn");
    co_await player.See("the end", [] { return !PlotPlayMgr::Instance().IsPlaying(); });

    co_await player.Click("UI_PlotEditor/HideButton");
    co_await player.Say("* destroyGO UI_PlotEditor");
    // Hiding comes before destroying, and this waits until the object itself is gone.
    co_await player.See("the city alone", [] { return !Traveller::IsThere("UI_PlotEditor"); });
    co_await player.Click("UI_Chat/Content/OutBackground");
}

} // namespace

std::vector<Station> EditorStations()
{
    return {{.name = "writing a plot", .play = WriteAPlot}};
}
