/*
 * Shows what each fighter dealt in a battle, with icon, level, stars, number and bar.
 * HurtInfoLogic opens the window and hands it the records; an update method hides all places,
 * splits the records by side, fills up to five places per side and collects the bars. The bars go
 * through m_UISliderList: first with raw values, then scaled to the highest of both sides, and the
 * next OnUpdate sets them on the sliders and empties the list. Scaling therefore has to come after
 * both sides are filled.
 */
#include "battle/hud/HurtInfoView.h"

#include "battle/Battle.h"
#include "battle/flow/BattleMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(HurtInfoView) {}

using battle::HurtValue;

namespace
{

constexpr int32_t Places = 5;
constexpr const char* OurSide = "offset/Hero_";
constexpr const char* OtherSide = "offset/Enimy_";

/// The records of a model that fought several times are one.
struct MonsterRecord
{
    std::shared_ptr<const CONFIG_battle::Monster> monster;
    HurtValue record;
};

std::vector<MonsterRecord> MergeByModel(const std::vector<HurtValue>& records)
{
    std::vector<MonsterRecord> merged;
    for (const HurtValue& record : records)
    {
        const auto monster = MonsterHelper::Instance().GetCfg(record.roleId);
        if (!monster)
        {
            engine::Log::Error("HurtInfoView::SetMonsterInfo Can not get MonsterCfg: hurtValue.roleId =  {}",
                               record.roleId);
            // A record without a table row is left out, so later code can use monster without a
            // null check.
            continue;
        }
        const auto known = std::ranges::find(merged, monster->modeId,
                                             [](const MonsterRecord& other) { return other.monster->modeId; });
        if (known == merged.end())
        {
            merged.push_back({monster, record});
        }
        else
        {
            // Only the value is summed; level, quality and stars stay those of the first record.
            // Two records of 300 and 200 for one model become one of 500.
            known->record.value += record.value;
        }
    }
    return merged;
}

/// 0 in a level without a boss.
int32_t BossModel()
{
    const auto row = CopyCfgHelper::Instance().GetEnemyCfg(Battle::Current().info.CopyID);
    // bossIndex counts from 1, so 3 means list[2]; 0, a negative number or one past the list's end
    // counts as no boss.
    const bool hasBoss = row && row->bossIndex > 0 && row->bossIndex <= static_cast<int32_t>(row->list.size());
    const auto monster = hasBoss ? MonsterHelper::Instance().GetCfg(row->list[row->bossIndex - 1]) : nullptr;
    return monster ? monster->modeId : 0;
}

RoleCfgHelper::Pointer RoleOf(const HurtValue& record)
{
    // The id is tried as a role's own id first, and only then as the number of a model.
    const auto row = RoleCfgHelper::GetCfg(record.roleId);
    return row ? row : RoleCfgHelper::GetByModelId(ParseInt(record.roleId));
}

std::pair<std::vector<HurtValue>, std::vector<HurtValue>> BySide(const std::vector<HurtValue>& records)
{
    std::pair<std::vector<HurtValue>, std::vector<HurtValue>> sides;
    for (const HurtValue& record : records)
    {
        (record.m_Camp == ePlayerCamp::Me ? sides.first : sides.second).push_back(record);
    }
    return sides;
}

} // namespace

HurtInfoView* HurtInfoView::Show()
{
    return UIManager::Instance().ShowView<HurtInfoView>();
}

void HurtInfoView::Begin()
{
    for (const char* const side : {OurSide, OtherSide})
    {
        for (int32_t i = 0; i < Places; ++i)
        {
            Find(side + std::to_string(i))->SetActive(false);
        }
    }
    // Bars still waiting from an earlier fill would otherwise be set on places that have just been
    // hidden.
    m_UISliderList.clear();
}

void HurtInfoView::UpdatePVEView(const HurtValues& records)
{
    Begin();
    const auto [ours, others] = BySide(records);
    ShowHeroes(OurSide, ours);
    std::vector<MonsterRecord> monsters = MergeByModel(others);
    // The boss's record comes first so that the cut at five places cannot drop it; the others keep
    // their order. BossModel() runs once, when the lambda is made.
    std::ranges::stable_partition(monsters, [boss = BossModel()](const MonsterRecord& record)
                                  { return record.monster->modeId == boss; });
    for (size_t i = 0; i < monsters.size() && i < Places; ++i)
    {
        const auto& [monster, record] = monsters[i];
        ShowFighter(OtherSide + std::to_string(i), record,
                    {monster->imageName, SpriteUtil::GetMonsterQuality(record.quality), record.level});
    }
    ScaleBars();
}

void HurtInfoView::UpdatePVPView(const HurtValues& records)
{
    Begin();
    const auto [ours, others] = BySide(records);
    ShowHeroes(OurSide, ours);
    ShowHeroes(OtherSide, others);
    ScaleBars();
}

void HurtInfoView::ShowHeroes(const char* side, HurtValues records)
{
    // The main player goes first. records is a copy, so reordering it leaves the caller's list
    // alone.
    std::ranges::stable_partition(records, [](const HurtValue& record)
                                  { return record.m_PlayerType == ePlayerType::MAINPLAYER; });
    for (size_t i = 0; i < records.size() && i < Places; ++i)
    {
        const HurtValue& record = records[i];
        const auto row = RoleOf(record);
        if (!row || row->roleId.empty())
        {
            // The place stays hidden and the next fighter still takes the next index, so a gap
            // remains.
            continue;
        }
        const bool isOurs = record.m_Camp == ePlayerCamp::Me;
        // For the player's own side the level comes from the hero as GameData holds it; the
        // record's level serves for the other side and when no such hero is found.
        const auto hero = isOurs ? GameData::Instance().GetHeroByTempId(record.roleId) : nullptr;
        ShowFighter(side + std::to_string(i), record,
                    {row->battleIcon, SpriteUtil::GetHeroQuality(record.quality), hero ? hero->Level() : record.level});
    }
}

void HurtInfoView::ShowFighter(const std::string& slot, const HurtValue& record, const Fighter& fighter)
{
    Find(slot)->SetActive(true);
    Find<Label>(slot + "/01/Level")->SetText(std::to_string(fighter.level));
    GameUtil::LoadHeadIcon(Find(slot + "/01/HeadIcon"), fighter.icon);
    Find<Sprite>(slot + "/01/Sprite")->SetSpriteName(fighter.frame);
    PartStar::UpdateStarShow(Find<Grid>(slot + "/01/Star"), record.starlevel, record.starlevel,
                             EStarSizeType::STAR_MIDDLE2);
    // The cast cuts the fraction off: 1234.9 is shown as 1234.
    Find<Label>(slot + "/HurtValue")->SetText(std::to_string(static_cast<int64_t>(record.value)));
    auto* const bar = Find<Slider>(slot + "/HurtProgress");
    // The bar starts empty, and the raw value waits in the list until ScaleBars turns it into a
    // share.
    bar->SetValue(0);
    m_UISliderList.push_back({bar, record.value});
}

void HurtInfoView::ScaleBars()
{
    float best = 0;
    for (const HurtSlider& bar : m_UISliderList)
    {
        best = std::max(best, bar.value);
    }
    for (HurtSlider& bar : m_UISliderList)
    {
        // With values 800 and 400 the bars become 1 and 0.5. If no value is above 0, dividing by 1
        // avoids a division by 0.
        bar.value /= best > 0 ? best : 1;
    }
}

void HurtInfoView::OnUpdate()
{
    // Taking the list out sets each bar once; later frames loop over an empty list.
    for (const HurtSlider& bar : std::exchange(m_UISliderList, {}))
    {
        bar.slider->SetValue(bar.value);
    }
}

// --- who opens it

HurtInfoView* HurtInfoLogic::InitView()
{
    SCRIPT_OVERRIDE_RESULT("HurtInfoLogic", "InitView");
    HurtInfoView* const view = HurtInfoView::Show();
    if (view)
    {
        view->SetCloseCallback(CloseCallback);
    }
    return view;
}

void HurtInfoLogic::ShowView()
{
    SCRIPT_OVERRIDE("HurtInfoLogic", "ShowView");
    HurtInfoView* const view = InitView();
    // Without a result the window stays open with nothing filled in.
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    if (view && result)
    {
        BattleMgr::IsPVEMode(Battle::Current()) ? view->UpdatePVEView(result->hurtValues)
                                                : view->UpdatePVPView(result->hurtValues);
    }
}

void HurtInfoLogic::ShowPVPViewWithHurtValues(const HurtInfoView::HurtValues& records)
{
    SCRIPT_OVERRIDE("HurtInfoLogic", "ShowPVPViewWithHurtValues", records);
    if (HurtInfoView* const view = InitView())
    {
        view->UpdatePVPView(records);
    }
}

void HurtInfoLogic::CloseCallback()
{
    SCRIPT_OVERRIDE("HurtInfoLogic", "CloseCallback");
    UIManager::Instance().CloseView<HurtInfoView>();
}
