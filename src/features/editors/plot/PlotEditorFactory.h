#pragma once

#include "editors/plot/RecordForm.h"
#include "story/PlotCfg.h"

#include <map>
#include <memory>
#include <string>

/// Edits what is special to one kind of steps.
class IPlotEditor
{
public:
    virtual ~IPlotEditor() = default;
    /// Takes the kind's group of controls, and gives them their first values.
    virtual void InitView(engine::SceneObject& root) = 0;
    virtual void OnDataLoad(const PlotCfg* step) = 0;
    /// A new step with what the controls hold.
    virtual std::shared_ptr<PlotCfg> OnDataSave() const = 0;
};

/// What is said in a battle, and how it is written.
class BattleSayPlotEditor : public IPlotEditor
{
public:
    void InitView(engine::SceneObject& root) override;
    void OnDataLoad(const PlotCfg* step) override;
    std::shared_ptr<PlotCfg> OnDataSave() const override;

private:
    RecordForm m_form;
};

/// Sounds have nothing special yet.
class PlaySoundEditor : public IPlotEditor
{
public:
    void InitView(engine::SceneObject&) override {}
    void OnDataLoad(const PlotCfg*) override {}
    std::shared_ptr<PlotCfg> OnDataSave() const override { return std::make_shared<PlotCfg>(); }
};

/// The editor of each kind that has one.
class PlotEditorFactory
{
public:
    static PlotEditorFactory& Instance();
    /// None for the other kinds.
    IPlotEditor* GetPlotEditor(eActionType kind) const;

private:
    PlotEditorFactory();

    std::map<eActionType, std::unique_ptr<IPlotEditor>> m_editors;
};

/// The half-length portrait of a model. Both give an empty text, and a line in the log, where there is none.
namespace PlotEditUtils
{
std::string GetPlayerTypeByAtlas(ePlayerType type);
std::string GetModelIdByImageId(ePlayerType type, int32_t modelId);
} // namespace PlotEditUtils
