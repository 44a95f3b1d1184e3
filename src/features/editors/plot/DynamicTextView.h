#pragma once

#include "editors/plot/RecordForm.h"
#include "engine/scene/Component.h"
#include "story/PlotCfg.h"

#include <memory>
#include <vector>

namespace engine
{
class TextInput;
}

/// One line of a text that writes itself, in the editor: which way it runs, where, and what it says.
class PartTextInfo : public engine::Component
{
    COMPONENT(PartTextInfo, engine::Component)

public:
    void OnWake() override;
    /// Its number among the lines, from 1.
    void InitTitle(size_t number);
    void InitView(const TextInfo& line) { m_form.Show(&line); }
    TextInfo GetTextInfo() const;

private:
    RecordForm m_form;
};

/// The part of the plot editor for a text that writes itself: its settings, and below them a block for each line.
class DynamicTextView : public engine::Component
{
    COMPONENT(DynamicTextView, engine::Component)

public:
    using Text = std::shared_ptr<DynamicTextCfg>;

    void OnWake() override;

    void InitView(const Text& text);
    void ResetView();
    /// The text that was shown or begun, filled from the controls. None without lines.
    Text GetDynamicTextCfg();

private:
    /// Adds lines up to the number that was typed, and begins a new text with all of them.
    void CreateButtonClickHandler();
    /// Removes the line whose number was typed.
    void DeleteButtonClickHandler();
    PartTextInfo* AddLine();
    void LayOut();

    Text m_text;
    RecordForm m_form;
    engine::Ref<engine::SceneObject> m_table;
    engine::Ref<engine::TextInput> m_lineCount;
    engine::Ref<engine::TextInput> m_lineToDelete;
    std::vector<engine::Ref<PartTextInfo>> m_lines;
};
