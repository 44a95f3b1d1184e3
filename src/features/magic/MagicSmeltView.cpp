/*
 * Draws the chosen weapon with its worth, its skills and the price of a smelting, and carries a
 * smelting from the click to the banner. m_Before is the shared state: it holds the worth when the
 * weapon was chosen or when the last smelting was sent, and drawing measures the present worth
 * against it. A click checks the materials, stores m_Before and sends the request; the answer
 * starts ShowEffect, and the end of the effect leads to FinishEffect, which redraws and shows the
 * banner. The old aptitude travels with the request as well, since the banner depends on that one
 * smelting.
 */
#include "magic/MagicSmeltView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "magic/MagicCells.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/Format.h"

#include <algorithm>
#include <cstdlib>

using engine::Label;
using engine::SceneObject;
using UIUtility::Find;

namespace
{

constexpr const char* SmeltGrid = "BottemPanel/Table";

/// By how much something has risen or fallen; nothing when it is the same.
void ShowChange(SceneObject& mark, int32_t before, int32_t after)
{
    // From 12 to 15 the mark shows "ect_up", 3 and light green; from 15 to 12 it shows "ect_down",
    // the same 3 and orange. The number has no sign, so the arrow and the colour must carry the
    // direction.
    auto* const arrow = Find<engine::Sprite>(mark, "arrow");
    auto* const number = Find<Label>(mark, "Num");
    const bool hasRisen = after > before;
    mark.SetActive(before != after);
    arrow->SetSpriteName(hasRisen ? "ect_up" : "ect_down");
    number->SetText(std::to_string(std::abs(after - before)));
    // The element type is spelled out because the sprite and the label are different classes, from
    // which the loop could not deduce a common one.
    for (engine::Widget* const part : std::initializer_list<engine::Widget*>{arrow, number})
    {
        part->SetColor(hasRisen ? StandardColor::vLightGreen : StandardColor::vOrange);
    }
}

void ShowLockedOrNot(SceneObject& line, bool isLocked)
{
    // Both halves are set on each call, because the same line may have shown the other state for
    // the weapon before.
    line.SetActive(true);
    Find(line, "Lock")->SetActive(isLocked);
    for (const char* part : {"Arr", "Light", "Before"})
    {
        Find(line, part)->SetActive(!isLocked);
    }
}

void ShowLockedSkill(SceneObject& line, const MagicAdvanceData& skill)
{
    ShowLockedOrNot(line, true);
    Find<Label>(line, "Lock/Arr")->SetText("[FFFFFF]" + skill.skillName);
    Find<Label>(line, "Lock/Advance/Label")->SetText(FormatText(Text(TextKey::UnlockedByAdvancing), skill.magicName));
}

} // namespace

MagicSmeltView::Worth MagicSmeltView::WorthOf(const tagItemData& weapon)
{
    return {.aptitude = MagictagItemDataExt::GetAptitude(weapon), .fight = MagicUtil::GetMagicFightValue(weapon)};
}

void MagicSmeltView::ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action)
{
    // The new starting worth is stored before the base class takes over, so that anything it draws
    // no longer compares with the previous weapon. An unknown id gives zeros.
    const auto weapon = MagicUtil::GetMagicByID(magicId);
    m_Before = weapon ? WorthOf(*weapon) : Worth();
    MagicBaseView::ShowSelectMagicView(root, magicId, std::move(action));
}

void MagicSmeltView::BindElements()
{
    SetActive({"Before/fx_UI_jinghui_01"}, false);
    OnClick("BottemPanel/BtnMelting", [this] { ClickSmeltBtnEvent(); });
}

// --- drawing

void MagicSmeltView::ShowView()
{
    // The weapon and its row are used without a check, so callers must be sure that there is a
    // chosen weapon. FinishEffect asks for that reason.
    const auto weapon = Current();
    const auto row = MagicUtil::RowOf(weapon);
    const int32_t level = MagicItemExt::GetLevel(*weapon);
    const Worth now = WorthOf(*weapon);
    ShowMagic("Before", "Before/Bg", *row);
    SetText("Before/level/Num", std::to_string(level));
    SetText("Before/Credentials", Text(TextKey::Aptitude) + std::to_string(now.aptitude));
    SetText("Before/Fighting/Num", std::to_string(now.fight));
    ShowChange(*Part("Before/Credentials/change"), m_Before.aptitude, now.aptitude);
    ShowChange(*Part("Before/Fighting/change"), m_Before.fight, now.fight);
    ShowPropertyView(*row, now.aptitude, level);
    ShowCostItems(now.aptitude);
}

void MagicSmeltView::ShowCostItems(int32_t aptitude) const
{
    // At 30 the text for the maximum replaces the button and the materials; at 29 they are still
    // there. The costs and the counts come from the same two functions that ClickSmeltBtnEvent
    // checks, so what is shown agrees with what is demanded.
    const bool isHighest = aptitude >= MagicAptitudeHelper::GetHighestAptitude();
    SetActive({"BottemPanel/MaxDes"}, isHighest);
    SetActive({"BottemPanel/BtnMelting", SmeltGrid}, !isHighest);
    if (!isHighest)
    {
        MagicCells::ShowMaterials(*Part(SmeltGrid), MagicUtil::GetSmeltCost(aptitude), MagicUtil::GetCostCountOwner);
    }
}

void MagicSmeltView::ShowPropertyView(const MagicCfg& row, int32_t aptitude, int32_t level) const
{
    const auto skills = MagicUtil::GetPassiveSkills(row, level);
    const auto locked = MagicUtil::GetUnLockSkills(row);
    // Open skills fill the lines first and locked ones follow. With two open and two locked
    // skills, the third line shows locked[0], as 2 - 2 is 0, and the second locked skill finds no
    // line. Lines left over are hidden.
    const std::vector<SceneObject*> lines{Part("Attribute/Item1"), Part("Attribute/Item2"), Part("Attribute/Item3")};
    for (size_t i = 0; i < lines.size(); ++i)
    {
        if (i < skills.size())
        {
            ShowSkill(*lines[i], *skills[i], aptitude, level);
        }
        else if (i < skills.size() + locked.size())
        {
            ShowLockedSkill(*lines[i], locked[i - skills.size()]);
        }
        else
        {
            lines[i]->SetActive(false);
        }
    }
}

void MagicSmeltView::ShowSkill(SceneObject& line, const SkillCfg& skill, int32_t aptitude, int32_t level) const
{
    // The level is the same for both values, so the difference comes from the aptitude alone. The
    // label named "Before" shows the present value, and the mark beneath it the change.
    const int32_t before = MagicUtil::GetPlusAttrValue(skill, m_Before.aptitude, level);
    const int32_t after = MagicUtil::GetPlusAttrValue(skill, aptitude, level);
    ShowLockedOrNot(line, false);
    Find<Label>(line, "Arr")->SetText("[2F2F2F]" + skill.desc);
    Find<Label>(line, "Before")->SetText(std::to_string(after));
    ShowChange(*Find(line, "Before/change"), before, after);
}

// --- smelting

void MagicSmeltView::ClickSmeltBtnEvent()
{
    const auto weapon = Current();
    // A click during the effect is dropped, so no second smelting is sent and m_Before keeps the
    // worth from before the one being shown.
    if (!weapon || IsPlayingSuccess())
    {
        return;
    }
    const Worth now = WorthOf(*weapon);
    const auto isThere = [](const TagItemInfo& cost)
    { return MagicUtil::GetCostCountOwner(cost.itemID) >= cost.itemNum; };
    if (!std::ranges::all_of(MagicUtil::GetSmeltCost(now.aptitude), isThere))
    {
        return UIMsgTips::Show(TextKey::NotEnoughMaterials);
    }
    // This must be stored before the answer changes the weapon. If the aptitude goes from 12 to
    // 15, the next drawing finds 12 here and marks a rise of 3.
    m_Before = now;
    // The id and the aptitude are copied into the callback, because another weapon may be chosen
    // by the time the answer comes.
    NetMsg_MagicModify::SendMsgMagicSmelt(
        CurrentId(), IfOpen([this, id = CurrentId(), before = now.aptitude] { ShowEffect(before, id); }));
}

void MagicSmeltView::ShowEffect(int32_t aptitudeBefore, const std::string& magicId)
{
    const auto weapon = MagicUtil::GetMagicByID(magicId);
    // A weapon that can no longer be found, or whose aptitude is equal or lower, counts as not
    // risen and gets the banner for failure.
    const bool hasRisen = weapon && MagictagItemDataExt::GetAptitude(*weapon) > aptitudeBefore;
    const auto lightCells = [this] { MagicCells::SetInEachCell(*Part(SmeltGrid), "fx_jinhua", true); };
    const auto lightWeapon = [this] { Part("Before/fx_UI_jinghui_01")->SetActive(true); };
    const std::vector<SceneObject*> trails = MagicCells::InEachCell(*Part(SmeltGrid), "fx_tuowei");
    // Without trails in the cells there is nothing to fly, so the list of steps is empty.
    // Otherwise the cells light up, the trails fly and the weapon lights up last.
    PlaySuccess(trails.empty() ? std::vector<Step>()
                               : std::vector<Step>{{lightCells, 1}, Flight(trails), {lightWeapon, 1}},
                [this, hasRisen] { FinishEffect(hasRisen ? "MagicMeltingSucc" : "MagicMeltingFail"); });
}

void MagicSmeltView::HideEffects() const
{
    SetActive({"Before/fx_UI_jinghui_01"}, false);
    MagicCells::SetInEachCell(*Part(SmeltGrid), "fx_tuowei", false);
    MagicCells::SetInEachCell(*Part(SmeltGrid), "fx_jinhua", false);
}

void MagicSmeltView::FinishEffect(const std::string& banner)
{
    // The weapon may be gone when the effect ends. ShowView could not draw then, but the banner
    // still tells the outcome.
    if (Current())
    {
        ShowView();
    }
    ShowBanner(banner);
}
