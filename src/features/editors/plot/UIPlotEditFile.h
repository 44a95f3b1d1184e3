#pragma once

#include "editors/ProjectFiles.h"
#include "editors/plot/UIPlotEditData.h"

namespace engine
{
class TextInput;
}

/// Beside a list of the panel: notes that its drop-down was given a place of its own. Nobody asks for it yet.
class UIPlotPopupListPos : public engine::Component
{
    COMPONENT(UIPlotPopupListPos, engine::Component)

public:
    bool isSetPos = false;

    void SetPopupListPos() { isSetPos = true; }
};

/// The plot editor: a panel over the left third of whatever is played, in which a story is put together step by step,
/// tried out on the spot, and saved.
class UIPlotEditFile : public UIPlotEditData
{
    COMPONENT(UIPlotEditFile, UIPlotEditData)

public:
    /// Over every view, and once only. None where there are no views.
    static UIPlotEditFile* Open();

    void OnWake() override;

private:
    /// Of the whole plot.
    std::string Text();
    void OnCreateButton();
    void OnLoadButton();
    void OnSaveButton();
    void OnPlayButton();

    engine::Ref<engine::TextInput> m_fileName;
    ProjectFiles m_files{*this, "Assets/Config/plot/"};
};
