/*
 * Shows a text that writes itself in the editor's controls and gathers it from them again. m_lines
 * holds the blocks in the order of the lines, and a block's title is its index plus 1. m_text is
 * the record that GetDynamicTextCfg fills: the one given to InitView, or a new one from the create
 * button. What is typed stays in the controls until GetDynamicTextCfg is called.
 */
#include "editors/plot/DynamicTextView.h"

#include "core/AssetManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/TextInput.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <fmt/format.h>

using engine::SceneObject;
using engine::TextInput;

// --- a line

COMPONENT_TYPE(PartTextInfo) {}

void PartTextInfo::OnWake()
{
    m_form.Bind(RecordTypeOf<TextInfo>(), *Owner(), {"fontDirection", "px", "py", "pz", "text"});
}

void PartTextInfo::InitTitle(size_t number)
{
    UIUtility::SetText(*Owner(), "Title/Label", fmt::format("剧情第{}句", number));
}

TextInfo PartTextInfo::GetTextInfo() const
{
    // Starts from a new record, so what the form doesn't cover has its default.
    TextInfo line;
    m_form.Save(&line);
    return line;
}

// --- the text

COMPONENT_TYPE(DynamicTextView) {}

void DynamicTextView::OnWake()
{
    SceneObject& root = *Owner();
    m_form.Bind(RecordTypeOf<DynamicTextCfg>(), root,
                {"fontStyle", "fontSize", "fontColor", "perSecondChar", "perCharEffectTime", "nextDelayTime", "padding",
                 "continueTime", "isFastShow"});
    m_table = UIUtility::Find(root, "Lines");
    m_lineCount = UIUtility::Find<TextInput>(root, "Create/lineCount");
    m_lineToDelete = UIUtility::Find<TextInput>(root, "Delete/lineToDelete");
    UIUtility::SetClick(root, "Create/CreateButton", [this] { CreateButtonClickHandler(); });
    UIUtility::SetClick(root, "Delete/DeleteButton", [this] { DeleteButtonClickHandler(); });
    // Comes last, as it uses the form, the table and the line count found above.
    ResetView();
}

void DynamicTextView::InitView(const Text& text)
{
    // Has to come before m_text is set, since it clears it, and before the new blocks are added to
    // m_lines.
    ResetView();
    // The record is shared and not copied, so GetDynamicTextCfg later changes the caller's text as
    // well.
    m_text = text;
    m_form.Show(text.get());
    m_lineCount->SetValue(std::to_string(text->textList.size()));
    for (const TextInfo& line : text->textList)
    {
        AddLine()->InitView(line);
    }
    LayOut();
}

void DynamicTextView::ResetView()
{
    m_text = nullptr;
    DynamicTextCfg empty;
    empty.perCharEffectTime = empty.nextDelayTime = empty.continueTime = "0.0";
    m_form.Show(&empty);
    // After Show, which would put the empty record's number back into the control.
    m_form.Control<TextInput>("fontSize").SetValue("");
    m_lineCount->SetValue("0");
    // The exchange empties m_lines before the blocks are destroyed, so the list never holds a
    // block that is on its way out.
    for (const engine::Ref<PartTextInfo>& line : std::exchange(m_lines, {}))
    {
        // Switched off as well, so that the block is out of sight even if it isn't removed at
        // once.
        line->Owner()->SetActive(false);
        line->Owner()->Destroy();
    }
    LayOut();
}

DynamicTextView::Text DynamicTextView::GetDynamicTextCfg()
{
    // After a reset there is no record to fill until InitView or the create button provides one.
    if (!m_text || m_lines.empty())
    {
        return nullptr;
    }
    m_form.Save(m_text.get());
    // Built anew from the blocks, so deleted lines disappear and the order is that of the editor.
    m_text->textList.clear();
    for (const engine::Ref<PartTextInfo>& line : m_lines)
    {
        m_text->textList.push_back(line->GetTextInfo());
    }
    return m_text;
}

void DynamicTextView::CreateButtonClickHandler()
{
    const int32_t wanted = ParseInt(m_lineCount->Value());
    // A smaller number removes nothing. With 3 lines and a typed 5, two empty blocks are added and
    // the first three keep what they say.
    if (wanted <= static_cast<int32_t>(m_lines.size()))
    {
        return;
    }
    while (static_cast<int32_t>(m_lines.size()) < wanted)
    {
        AddLine()->InitView({});
    }
    // A new record, so saving no longer changes the text that was shown before. It stays empty
    // until GetDynamicTextCfg fills it from the controls.
    m_text = std::make_shared<DynamicTextCfg>();
    LayOut();
}

void DynamicTextView::DeleteButtonClickHandler()
{
    const int32_t number = ParseInt(m_lineToDelete->Value());
    // The typed number counts from 1, like the titles, and has to name a block that exists.
    if (!m_text || number < 1 || number > static_cast<int32_t>(m_lines.size()))
    {
        return;
    }
    // Of three lines, number 2 removes index 1, and the former third line then gets the title 2.
    const auto line = m_lines.begin() + number - 1;
    (*line)->Owner()->DestroyAtOnce();
    m_lines.erase(line);
    for (size_t i = 0; i < m_lines.size(); ++i)
    {
        m_lines[i]->InitTitle(i + 1);
    }
    LayOut();
}

PartTextInfo* DynamicTextView::AddLine()
{
    SceneObject* const object = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/PlotEditor/Part_TextInfo.prefab");
    UIUtility::AddChildToTarget(m_table.Get(), object);
    // Named before it joins the list, and titled after: the first block is named "0" but has the
    // title number 1.
    object->SetName(std::to_string(m_lines.size()));
    auto* const line = UIUtility::Find<PartTextInfo>(*object, "");
    m_lines.emplace_back(line);
    line->InitTitle(m_lines.size());
    return line;
}

void DynamicTextView::LayOut()
{
    // From the inside out: the editor's own form makes room for the lines.
    for (SceneObject* object = m_table.Get(); object; object = object->Parent())
    {
        // Objects without a table are passed over, and the walk goes on to the topmost parent.
        if (auto* const table = object->Get<engine::Table>())
        {
            table->MarkForLayout();
        }
    }
}
