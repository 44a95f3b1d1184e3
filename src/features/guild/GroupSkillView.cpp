/*
 * Draws the guild skill window, which serves both a member learning skills and the guild
 * researching them. What is shown comes from GroupSkillLogic: its data gives the mode, the tab,
 * the cells and the selected id, and this class keeps no copy. Clicks go the other way, straight
 * into GroupSkillLogic. UpdateView reads everything anew; it runs from ShowFromStart and again
 * when one of three data holders is synced. Until FollowClicks has been called, the tabs and the
 * operate button have no handlers.
 */
#include "guild/GroupSkillView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupSkillItemHolder.h"
#include "guild/GroupSkillLogic.h"
#include "net/DataSynHelper.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupSkillCfg.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

COMPONENT_TYPE(GroupSkillView) {}

namespace
{

constexpr const char* SkillTemplate = "Assets/Prefab/UI/MainCity/Guild/Part_SkillItem.prefab";

// Path of each toggle and the skill type it stands for. FollowClicks and ShowFromStart both walk
// this table, so an entry is wired and shown or hidden alike.
constexpr std::pair<const char*, int32_t> SkillTabs[] = {
    {"offset/AnNiu/gongji", groupproto::ATTACK},
    {"offset/AnNiu/fangyu", groupproto::DEFENCE},
    {"offset/AnNiu/tongyong", groupproto::UNIVERSAL},
};

/// What the window says for each of its two uses.
struct SkillWords
{
    TextKey title;
    TextKey condition;
    TextKey consume;
    TextKey operate;
    TextKey onCell;
    // Used twice in SetConsume: as a row of the item table for the quality frame, and as the name
    // of the icon.
    int32_t consumeItem; // whose picture stands for what it takes
};
constexpr SkillWords LearnWords{.title = TextKey::LearnSkills,
                                .condition = TextKey::LearningProgress,
                                .consume = TextKey::LearningCost,
                                .operate = TextKey::Learn,
                                .onCell = TextKey::LearnSkill,
                                .consumeItem = 806002};
constexpr SkillWords DiscussWords{.title = TextKey::ResearchSkills,
                                  .condition = TextKey::ResearchCondition,
                                  .consume = TextKey::ResearchCost,
                                  .operate = TextKey::Research,
                                  .onCell = TextKey::ResearchSkill,
                                  .consumeItem = 806003};

bool IsResearch()
{
    return GroupSkillLogic::Instance().GetData().viewType == GroupSkillViewType::DISCUSS;
}

const SkillWords& Words()
{
    return IsResearch() ? DiscussWords : LearnWords;
}

} // namespace

void GroupSkillView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void GroupSkillView::FollowClicks()
{
    OnClick("offset/rightPanel/Button", [] { GroupSkillLogic::Instance().OnSkillOperateCallback(); });
    for (const auto& [path, type] : SkillTabs)
    {
        auto* const toggle = Find<Toggle>(path);
        UIUtility::SetToggleEventDelegate(toggle,
                                          [this, toggle, type]
                                          {
                                              // ShowFromStart sets these toggles from code as
                                              // well. Only a tab that is on and differs from the
                                              // current type counts as a choice, so a toggle going
                                              // off, or the current tab being set again, doesn't
                                              // change the list.
                                              if (toggle->Value() && type != GroupSkillLogic::Instance().GetData().type)
                                              {
                                                  GroupSkillLogic::Instance().OnTableCallback(type);
                                                  Find<ScrollView>("offset/Scroll View")->ResetPosition();
                                              }
                                          });
    }
}

void GroupSkillView::OnShowView()
{
    untilHidden += DataSynHelper::WhenSynced<GroupSkillItemHolder, UserGroupDataHolder, GroupBaseDataHolder>(
        [this] { UpdateView(); });
}

void GroupSkillView::ShowFromStart() const
{
    for (const auto& [path, type] : SkillTabs)
    {
        Find<Toggle>(path)->SetValue(type == GroupSkillLogic::Instance().GetData().type);
        Find(path)->SetActive(!GroupSkillCfgHelper::Instance().getGroupSkillListWithType(type).empty());
    }
    UpdateView();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void GroupSkillView::UpdateView() const
{
    const GroupSkillViewData& data = GroupSkillLogic::Instance().GetData();
    const std::vector<GroupSkillCell> cells = data.Cells();
    Find<Label>("offset/BiaoTi/title")->SetText(Text(Words().title));
    // An id that isn't among the cells leaves the right panel as it was; the cells are drawn all
    // the same.
    const auto selected = std::ranges::find(cells, data.selectedSkillId, &GroupSkillCell::skillId);
    if (selected != cells.end())
    {
        SetRightPanel(*selected);
    }
    SetAllGroupSkillCells(cells);
}

void GroupSkillView::SetRightPanel(const GroupSkillCell& selected) const
{
    const GroupSkillLevelCfgHelper& levels = GroupSkillLevelCfgHelper::Instance();
    const auto now = levels.getCfg(selected.skillId, selected.currLevel);
    const auto next = levels.getCfg(selected.skillId, selected.currLevel + 1);
    // The texts tell of the level to come. At level 4 of 5 they come from row 5; at 5 of 5 there
    // is no row 6, so row 5 is used again. With neither row the description is empty.
    const auto described = next ? next : now;
    const SkillWords& words = Words();
    const std::string condition = IsResearch()
                                      ? (described ? described->researchCondationDesc : "")
                                      : selected.name + Text(TextKey::LearntLevel) + std::to_string(selected.currLevel);

    const std::pair<const char*, std::string> texts[] = {
        {"title", selected.name},
        {"desc", described ? described->skillDesc : ""},
        {"condition", Text(words.condition)},
        {"condition/conditionDesc", condition},
        {"consume", Text(words.consume)},
        {"Button/label", Text(words.operate)},
    };
    for (const auto& [path, text] : texts)
    {
        Find<Label>(std::string("offset/rightPanel/") + path)->SetText(text);
    }
    if (IsResearch())
    {
        const auto guild = GroupBaseDataHolder::Instance().get();
        // Research is paid from the guild's supplies, learning from the member's contribution.
        // Without a record or a next level the number is 0.
        SetConsume(guild ? guild->supplies : 0, next ? next->researchNeedSupply : 0);
    }
    else
    {
        const auto member = UserGroupDataHolder::Instance().get();
        SetConsume(member ? member->contribution : 0, next ? next->studyNeedContribution : 0);
    }
    GameUtil::GrayBtn(Find<Button>("offset/rightPanel/Button"), !next || !selected.isTouch);
}

void GroupSkillView::SetConsume(int32_t owned, int32_t needed) const
{
    const auto item = ItemCfgHelper::GetConfig(Words().consumeItem);
    GameUtil::LoadItemIcon(Find<Picture>("offset/rightPanel/quality/icon"), std::to_string(Words().consumeItem));
    Find<Sprite>("offset/rightPanel/quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(item ? item->quality : -1));
    Find<Label>("offset/rightPanel/consumeNumLabel")->SetText(FormatText("{0}/{1}", owned, needed));
    // With 300 owned and 200 needed the mark shows. Without a next level needed is 0, and the
    // first test keeps the mark hidden although 300 >= 0.
    Find("offset/rightPanel/consumeNumLabel/Sprite")->SetActive(needed > 0 && owned >= needed);
}

void GroupSkillView::SetAllGroupSkillCells(const std::vector<GroupSkillCell>& cells) const
{
    constexpr size_t LastLine = 3; // no line leads on from there
    const auto show = [&](const GroupSkillCell& cell, Widget& widget, int32_t index)
    {
        SceneObject& object = *widget.Owner();
        const auto find = [&object](const char* path) { return UIUtility::Find(object, path); };
        // A cell gets its line only if there is another one three places further on. Of 7 cells, 0
        // to 3 have one and 4 to 6 have none.
        find("Sprite")->SetActive(index + LastLine < cells.size());
        find("select")->SetActive(cell.skillId == GroupSkillLogic::Instance().GetData().selectedSkillId);
        UIUtility::SetText(object, "name", cell.name);
        UIUtility::SetText(object, "level", FormatText("{0}/{1}", cell.currLevel, cell.maxLevel));

        auto* const icon = UIUtility::Find<Picture>(object, "Button");
        UITextureExtension::LoadTexture(icon, cell.iconPath);
        // A cell at its highest level stays coloured even when isTouch is false; grey is for those
        // that could still rise but can't now.
        GameUtil::GrayTexture(icon, cell.currLevel < cell.maxLevel && !cell.isTouch);
        // The id is copied into the handler, since the cells are a local list of UpdateView and
        // are gone by the time of a click.
        UIUtility::SetClick(object, "Button",
                            [id = cell.skillId] { GroupSkillLogic::Instance().TouchSkillCellCallback(id); });
        UIUtility::SetText(object, "Button/Label", Text(Words().onCell));
        find("Button/Label")->SetActive(cell.isTouch);
    };
    UITableExtension::UpdateContainer<Widget>(Find<Grid>("offset/Scroll View/Grid"), cells,
                                              UIPoolManager::Instance().GetUITemplate(SkillTemplate, Id), show, true);
}
