/*
 * Turns the stored guild log into rows of text when the window is shown. OnShowView gives each
 * record a label made from the prefab, and TextOf writes its line from the table's text for that
 * kind. The window doesn't follow the list afterwards, so later records appear when it is next
 * opened.
 */
#include "guild/GroupLogView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "guild/GroupLogDataHolder.h"
#include "guild/GroupLogLogic.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(GroupLogView) {}

void GroupLogView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void GroupLogView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void GroupLogView::OnShowView()
{
    UITableExtension::UpdateContainer<Label>(
        Find<Table>("offset/Scroll View/Table"), GroupLogDataHolder::Instance().getList(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Guild/Part_GroupLog.prefab", Id),
        [](const std::shared_ptr<GroupLogData>& line, Label& row)
        {
            if (const auto text = TextOf(*line))
            {
                row.SetText(*text);
            }
        },
        true);
    // Comes last, so a script finds the rows already there.
    GroupLogLogic::InitLogReactiveEvt(*this);
}

std::optional<std::string> GroupLogView::TextOf(const GroupLogData& line)
{
    const auto row = GroupLogCfgHelper::Instance().GetByKey(line.logType);
    if (!row)
    {
        return std::nullopt;
    }
    std::pair<std::string_view, std::string> places[] = {
        {"{time}", TimeUtil::GetTimeDesc(line.getLogDistanceTime())},
        {"{name}", Label::Escape(line.name)},
        {"{post}", "{post}"},
        {"{skillName}", line.skillName},
        {"{skillLevel}", std::to_string(line.skillLevel)},
        {"{groupLevel}", std::to_string(line.groupLevel)},
        {"{opName}", Label::Escape(line.opName)},
    };
    if (line.post > 0)
    {
        // Index 2 is the "{post}" entry above and must follow it if the list is reordered. Without
        // a post the entry stands for itself, so the text keeps "{post}".
        places[2].second = ChineseCfgHelper::Instance().GetString(FormatText("Guild_pos_{0}", line.post));
    }
    std::string text;
    // Goes through the text once and copies what is no placeholder character by character. What is
    // put in isn't searched again: a player called "{time}" keeps that name in the line.
    for (std::string_view rest = row->info; !rest.empty();)
    {
        const auto place =
            std::ranges::find_if(places, [rest](const auto& each) { return rest.starts_with(each.first); });
        const bool isPlace = place != std::end(places);
        text += isPlace ? std::string_view(place->second) : rest.substr(0, 1);
        rest.remove_prefix(isPlace ? place->first.size() : 1);
    }
    return text;
}
