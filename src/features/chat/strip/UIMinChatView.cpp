/*
 * Draws the strip: lines of recent messages, a background that can grow, three buttons and the
 * unread count. OnWake records the original sizes and positions, and ScaleView works from these.
 * AddLines takes rows from the pool, has FillLine set text and height, and then arranges the
 * table. Clear and AddLines are separate, so new messages can be added below a strip that is
 * already filled.
 */
#include "chat/strip/UIMinChatView.h"

#include "chat/rows/ChatUtils.h"
#include "chat/text/EmojiExtension.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/SimpleLayouts.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

#include <algorithm>

using engine::Label;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(UIMinChatView) {}

namespace
{

constexpr const char* LineTemplate = "Assets/Prefab/UI/MainCity/Chat/Part_MinChatItem.prefab";
constexpr std::string_view NameFormat = "{0}：";
constexpr std::string_view NameColorFormat = "[00FFFF]{0}[-]";

void FillLine(engine::SceneObject& row, const MinChatMessageData& line)
{
    const std::string name = ChatUtils::GetSpeaker(*line.MsgData).username();
    // Without a name there is no colon either.
    const std::string header = name.empty() ? name : FormatText(NameFormat, name);
    auto* label = Find<Label>(row, "Label");
    // AddAttach gets the header without colour codes, while the label gets it escaped and coloured
    // in front of the printed text. It must run before the loop below, which looks at the label's
    // children.
    const EmojiExtension::Printed printed = label->Owner()->GetOrAdd<EmojiExtension>()->AddAttach(
        *line.MsgData, {.header = header, .hasMarks = ChatUtils::HasMarks(line.ChatType)});
    label->SetText((header.empty() ? header : FormatText(NameColorFormat, Label::Escape(header))) + printed.text);
    auto* sign = Find<Sprite>(row, "ChatSign");
    sign->SetSpriteName(ChatUtils::GetChatChannelMark(line.ChatType));

    float rise = 0; // of the first line's emoji above their text
    for (const engine::SceneObject* const emoji : label->Owner()->Children())
    {
        // Starting from 0, only children above the label's origin count. With a rise of 5 the
        // label goes to y -7 and the sign to -16, and a text 20 high gives a row of 20 + 5 + 6 =
        // 31.
        rise = std::max(rise, emoji->LocalPosition().y);
    }
    label->Owner()->SetLocalPosition({label->Owner()->LocalPosition().x, -2 - rise, 0});
    sign->Owner()->SetLocalPosition({sign->Owner()->LocalPosition().x, -11 - rise, 0});
    row.Get<engine::Widget>()->SetHeight(printed.size.y + rise + 6);
}

} // namespace

void UIMinChatView::OnWake()
{
    // These must be taken before the first ScaleView. Measuring anew at each scaling would add the
    // growth again and again.
    m_height = Find<Sprite>(*Owner(), "bg")->Height();
    m_arrowY = Find(*Owner(), "ArrowButton")->LocalPosition().y;
    m_linesY = Find(*Owner(), "Lines")->LocalPosition().y;
    m_linesHeight = Find<engine::Panel>(*Owner(), "Lines")->Height();
}

void UIMinChatView::SetActions(const Actions& actions)
{
    UIUtility::SetClick(*Owner(), "bg", actions.open);
    UIUtility::SetClick(*Owner(), "ArrowButton", actions.scale);
    UIUtility::SetClick(*Owner(), "SettingButton", actions.set);
}

void UIMinChatView::Clear()
{
    auto* table = Find<CustomTable>(*Owner(), "Lines/Table");
    for (engine::SceneObject* line : table->Owner()->Children())
    {
        // At once, so that an AddLines straight afterwards arranges and counts only its own lines.
        line->DestroyAtOnce();
    }
}

void UIMinChatView::AddLines(const std::vector<MinChatMessageData>& lines)
{
    auto* table = Find<CustomTable>(*Owner(), "Lines/Table");
    for (const MinChatMessageData& line : lines)
    {
        if (engine::SceneObject* row = UIPoolManager::Instance().GetUITemplate(LineTemplate, ViewID::UIChat))
        {
            FillLine(*table->AddChild(row), line);
        }
    }
    // Waits until all rows are filled, because FillLine sets their heights.
    table->ResetPositon();
    // Depends on the whole table, not on the new lines, so an empty call after Clear brings up the
    // hint.
    Find(*Owner(), "Hint")->SetActive(table->GetChildCount() == 0);
}

void UIMinChatView::ScaleView(float scale)
{
    // The growth over the original height: with a height of 100, scale 2 gives 100 and scale 1
    // gives 0, which restores everything.
    const float more = (scale - 1) * m_height;
    Find<Sprite>(*Owner(), "bg")->SetHeight(m_height + more);
    auto* arrow = Find(*Owner(), "ArrowButton");
    arrow->SetLocalPosition({arrow->LocalPosition().x, m_arrowY + more, 0});
    Find(*Owner(), "ArrowButton/Arrow")->SetLocalAngles({0, 0, scale > 1 ? 0.0f : 180.0f}); // to where it will grow

    auto* panel = Find<engine::Panel>(*Owner(), "Lines");
    panel->SetClipRegion({0, 0, panel->ClipRegion().z, m_linesHeight + more});
    // The clip region grows by half at each end, so moving it up by the other half keeps its lower
    // edge in place. For a growth of 100 that is 50.
    panel->Owner()->SetLocalPosition({panel->Owner()->LocalPosition().x, m_linesY + more / 2, 0});
    auto* table = Find(*Owner(), "Lines/Table");
    // The second half of the shift: together with its parent the table rises by the full growth
    // and keeps its distance from the upper edge.
    table->SetLocalPosition({table->LocalPosition().x, more / 2, 0});
}

void UIMinChatView::ShowRedPoint(int32_t count)
{
    Find(*Owner(), "ArrowButton/HotPoint")->SetActive(count > 0);
    Find<Label>(*Owner(), "ArrowButton/HotPoint/count")->SetText(std::to_string(count));
}
