#pragma once

#include "editors/plot/UIPlotEditData.h"

namespace engine
{
class TextInput;
}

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
    void OnCreateButton();
    void OnLoadButton();
    void OnSaveButton();
    void OnPlayButton();

    engine::Ref<engine::TextInput> m_fileName;
};
