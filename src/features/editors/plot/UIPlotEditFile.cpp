/*
 * Opens the plot editor over the current views and ties its buttons to files and playback. New and
 * load replace the plot only inside the callback given to m_files.Leave, and then tell m_files
 * through Begin which name and text they start from. Text() is the one way to the plot's written
 * form and first saves what was typed into the shown step, so whatever m_files receives matches
 * the form.
 */
#include "editors/plot/UIPlotEditFile.h"

#include "battle/hud/UIBattleMgr.h"
#include "core/AssetManager.h"
#include "engine/ui/Panel.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UIRoot.h"
#include "story/PlotPlayMgr.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

namespace
{

// Open recognises an editor that is already there by this name, so the loaded object has to be
// given it.
constexpr const char* PanelName = "UI_PlotEditor";
constexpr const char* Unnamed = "New Plot";

} // namespace

COMPONENT_TYPE(UIPlotPopupListPos) {}

COMPONENT_TYPE(UIPlotEditFile) {}

UIPlotEditFile* UIPlotEditFile::Open()
{
    const engine::UIRoot* const root = engine::UIRoot::Current();
    if (!root)
    {
        return nullptr;
    }
    // An open editor is handed back as it is, with its plot and whatever was typed.
    if (auto* const panel = root->Owner()->Get<UIPlotEditFile>(PanelName))
    {
        return panel;
    }
    auto* const object = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/PlotEditor/UI_PlotEditor.prefab");
    if (!object)
    {
        return nullptr;
    }
    UIUtility::AddChildToTarget(root->Owner(), object);
    object->SetName(PanelName);
    for (engine::Panel* const panel : UIUtility::GetPanelSorted(*object))
    {
        panel->SetSortingOrder(UIUtility::GetTopViewSortOrder());
    }
    return object->Get<UIPlotEditFile>();
}

void UIPlotEditFile::OnWake()
{
    UIPlotEditData::OnWake();
    SceneObject& root = *Owner();
    m_fileName = UIUtility::Find<engine::TextInput>(root, "Content/File/fileName");
    // The button lies outside Content, so it remains to bring the panel back.
    UIUtility::SetClick(root, "HideButton",
                        [content = engine::Ref(UIUtility::Find(root, "Content"))]
                        { content->SetActive(!content->IsActive()); });
    UIUtility::SetClick(root, "Content/NewButton", [this] { OnCreateButton(); });
    UIUtility::SetClick(root, "Content/LoadButton", [this] { OnLoadButton(); });
    UIUtility::SetClick(root, "Content/SaveButton", [this] { OnSaveButton(); });
    UIUtility::SetClick(root, "Content/PlayButton", [this] { OnPlayButton(); });
    UIUtility::SetClick(root, "Content/PauseButton", [] { UIBattleMgr::Instance().PauseGame(); });
    // No step is shown yet, so this is the text of a plot without steps.
    m_files.Begin("", Text());
}

std::string UIPlotEditFile::Text()
{
    // An untouched form is not saved, because some values share their words and reading them back
    // could alter the step.
    if (IsTyped())
    {
        SaveOrderData(); // what the writer sees
    }
    return PlotFile::Write(Steps());
}

void UIPlotEditFile::OnCreateButton()
{
    // Text() is evaluated before Leave runs, so typed values are in the old plot before it can be
    // replaced.
    m_files.Leave(Text(),
                  [this]
                  {
                      NewPlot();
                      m_fileName->SetValue(Unnamed);
                      // Has to follow NewPlot, so that the text is that of the new plot.
                      m_files.Begin("", Text());
                  });
}

void UIPlotEditFile::OnLoadButton()
{
    const std::string name = m_fileName->Value();
    const auto text = m_files.Load(name);
    if (!text)
    {
        return;
    }
    const PlotFile::Steps steps = PlotFile::Read(*text);
    // Checked before Leave, so a file without steps leaves the present plot in place.
    if (steps.empty())
    {
        UIMsgTips::Show("这个文件里没有剧情");
        return;
    }
    // The steps and the name are captured by value, since the callback may run after this method
    // has returned.
    m_files.Leave(Text(),
                  [=, this]
                  {
                      LoadPlot(steps);
                      m_fileName->SetValue(name);
                      m_files.Begin(name, Text());
                  });
}

void UIPlotEditFile::OnSaveButton()
{
    if (Steps().empty())
    {
        UIMsgTips::Show("还没有步骤");
        return;
    }
    if (m_fileName->Value() == Unnamed) // the next new plot would take its place
    {
        UIMsgTips::Show("请先给剧情起个文件名");
        return;
    }
    m_files.Save(m_fileName->Value(), Text());
}

void UIPlotEditFile::OnPlayButton()
{
    UIBattleMgr::Instance().RecoverGame();
    // Keyed by stepId, which Renumber keeps at 1 to Count, so no two steps share a key.
    PlotCfgHelper::Steps steps;
    for (const std::shared_ptr<PlotCfg>& step : Steps())
    {
        steps[step->stepId] = step;
    }
    if (!steps.empty())
    {
        PlotPlayMgr::Instance().Play(steps);
    }
}
