/*
 * Writes the lines of a text one after another, as a typewriter does. InitData makes an empty
 * label for each line; WriteNextLine fills the next one, its end leads to WhenLineIsDone, and that
 * comes back to WriteNextLine, with or without a pause, until the lines run out and the callback
 * runs. When the view hides before that, the text is kept in m_hidden and starts again from its
 * first line.
 */
#include "story/views/UIDynamicTextView.h"

#include "core/AssetManager.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Typewriter.h"
#include "functional/AsynUITask.h"
#include "story/views/DynamicTextLogic.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <utility>

using engine::Typewriter;

COMPONENT_TYPE(UIDynamicTextView) {}

void UIDynamicTextView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIDynamicTextView::OnBindViewElements()
{
    OnClick("Tap", [this] { FinishLine(); });
}

void UIDynamicTextView::InitData(const ViewData& data)
{
    Data next = Read<Data>(data);
    if (!std::get<0>(next))
    {
        return;
    }
    m_hidden.Forget();
    std::tie(m_cfg, m_onAllDone) = std::move(next);
    for (const TextInfo& line : m_cfg->textList)
    {
        AddNewLabel(line);
    }
    Find<engine::BoxCollider>("Tap")->SetEnabled(m_cfg->isFastShow);
}

void UIDynamicTextView::OnShowView()
{
    m_cfg ? WriteNextLine() : Close();
}

void UIDynamicTextView::OnHideView()
{
    m_pause.Run();
    for (const Ref<Label>& line : std::exchange(m_lines, {}))
    {
        line->Owner()->DestroyAtOnce(); // or a line that is being written would go on
    }
    // A callback that is still here means the text didn't end. The listener takes its own hold of
    // m_cfg, which is cleared below.
    if (const auto goOn = std::exchange(m_onAllDone, nullptr))
    {
        m_hidden.Keep([text = m_cfg, goOn] { DynamicTextLogic::ShowView(text, goOn); });
    }
    m_curIndex = 0;
    m_cfg = nullptr;
}

void UIDynamicTextView::AddNewLabel(const TextInfo& line)
{
    const bool isUpright = line.fontDirection == FontDirection::Vertical;
    const auto thickness = static_cast<float>(m_cfg->fontSize);
    // Five characters at font size 20 and padding 2 give 5 * (20 + 2) = 110 along the line and 20
    // across. A negative padding shortens the label, but the spacing stays at 0.
    const float length = static_cast<float>(StringUtils::CharacterCount(line.text)) * (thickness + m_cfg->padding);
    const auto spacing = static_cast<float>(std::max(m_cfg->padding, 0));

    SceneObject* const object = SceneObject::Create("Label");
    auto* const label = object->Add<Label>();
    label->SetFont(AssetManager::LoadFont("Assets/Fonts/" + m_cfg->fontStyle + ".prefab"));
    label->SetFontSize(m_cfg->fontSize);
    label->SetOverflow(engine::Overflow::Shrink);
    label->SetPivot(isUpright ? engine::Pivot::Top : engine::Pivot::Left);
    label->SetSize(isUpright ? thickness : length, isUpright ? length : thickness);
    label->SetSpacing(isUpright ? 0 : spacing, isUpright ? spacing : 0);

    UIUtility::AddChildToTarget(Find("textPanel"), object);
    object->SetLocalPosition({line.px, line.py, line.pz});
    m_lines.emplace_back(label);
}

void UIDynamicTextView::WriteNextLine()
{
    if (m_curIndex < m_lines.size())
    {
        auto* const writer = m_lines[m_curIndex]->Owner()->Add<Typewriter>();
        writer->charactersPerSecond = static_cast<float>(m_cfg->perSecondChar);
        writer->SetText("[" + m_cfg->fontColor + "]" + m_cfg->textList[m_curIndex].text + "[-]");
        writer->onFinished.Set([this] { WhenLineIsDone(); });
        // From here the line being written is m_curIndex - 1, which FinishLine relies on.
        ++m_curIndex;
    }
    else if (const auto goOn = std::exchange(m_onAllDone, nullptr))
    {
        // It was taken out before the call, so hiding the view from inside it keeps nothing to
        // show again.
        goOn();
    }
}

void UIDynamicTextView::WhenLineIsDone()
{
    const float pause = ParseFloat(m_cfg->nextDelayTime);
    // The pause also follows the last line, before the callback.
    if (pause > 0)
    {
        m_pause += MultiTasks::AsynUITask::Run(pause, [this] { WriteNextLine(); });
    }
    else
    {
        WriteNextLine();
    }
}

void UIDynamicTextView::FinishLine()
{
    Find<engine::BoxCollider>("Tap")->SetEnabled(false);
    // Index 0 means that nothing is written yet; without the check m_curIndex - 1 would wrap
    // around.
    auto* const writer = m_curIndex > 0 ? m_lines[m_curIndex - 1]->Owner()->Get<Typewriter>() : nullptr;
    if (writer)
    {
        writer->Finish();
    }
}
