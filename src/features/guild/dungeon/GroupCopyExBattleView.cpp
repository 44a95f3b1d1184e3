/*
 * Shows the result of a dungeon fight: the damage, the bosses' lost life, gold, items and the
 * extras of a final hit. The static show packs the numbers and the reward into a Fight and passes
 * it as view data; InitData works out damage and shares, then UpDateView fills in the reward.
 * Without a Fight or a reward the numbers read 0. The exit button and a failed opening both lead
 * back to the main city.
 */
#include "guild/dungeon/GroupCopyExBattleView.h"

#include "battle/hud/HurtInfoView.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Slider.h"
#include "guild/dungeon/GroupCopyItemIcons.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "maincity/MainCityOpenWindow.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "ui/UIManager.h"
#include "util/Format.h"

#include <algorithm>

using GroupCopyBattle::CopyRewardInfo;

COMPONENT_TYPE(GroupCopyExBattleView) {}

void GroupCopyExBattleLogic::show(const CopyRewardInfo* reward, float before, float current, float total,
                                  const std::string& levelID)
{
    SCRIPT_OVERRIDE("GroupCopyExBattleLogic", "show", reward, before, current, total, levelID);
    const auto fight = std::make_shared<GroupCopyExBattleView::Fight>(
        GroupCopyExBattleView::Fight{.beforeHp = before, .currentHp = current, .totalHp = total, .levelID = levelID});
    if (reward)
    {
        // Copied, because the window reads it later and the caller's pointer may not last that
        // long.
        fight->dropInfo = std::make_shared<CopyRewardInfo>(*reward);
    }
    if (!UIManager::Instance().ShowView<GroupCopyExBattleView>({.data = fight}))
    {
        MainCityOpenWindow::BackMainSceen({}); // nobody is left in a battle that is over
    }
}

void GroupCopyExBattleView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    // The background's handler does nothing, so a stray tap there doesn't leave the result.
    Property().colliderEvent = [] {};
}

void GroupCopyExBattleView::OnBindViewElements()
{
    OnClick("ToIndex", [] { MainCityOpenWindow::BackMainSceen({}); });
    OnClick("offset/Shuju", HurtInfoLogic::ShowView);
}

void GroupCopyExBattleView::InitData(const ViewData& data)
{
    const Data read = Read<Data>(data);
    const Fight fight = read ? *read : Fight();
    // A beforeHp of 0 counts as whole life. With 1000 in all, 800 before and 500 now, the damage
    // is 300, or 30 percent; max keeps it from going below 0 if life has risen.
    const float before = fight.beforeHp != 0 ? fight.beforeHp : fight.totalHp;
    const float damage = std::max(before - fight.currentHp, 0.0f);
    const auto ofAll = [&fight](float life) { return fight.totalHp > 0 ? life / fight.totalHp : 0; };

    Find<Label>("offset/Damage/Value")->SetText(FormatText("{0}", damage));
    Find<Label>("offset/Process/Value")->SetText(FormatText("{0:P}", ofAll(damage)));
    // The bars show life lost, not life left: with those numbers B stands at 0.2 for the time
    // before the fight and A at 0.5 for now.
    Find<ProgressBar>("offset/Process/ExProgressB")->SetValue(ofAll(fight.totalHp - fight.beforeHp));
    Find<ProgressBar>("offset/Process/ExProgressA")->SetValue(ofAll(fight.totalHp - fight.currentHp));
    UpDateView(fight);
}

void GroupCopyExBattleView::UpDateView(const Fight& fight) const
{
    if (!fight.dropInfo)
    {
        GameDebug::LogError("帮派副本战斗结束，无法获取服务器结算数据!");
    }
    // An empty message takes the place of a missing reward, so gold reads 0 and the final hit's
    // parts are hidden.
    const CopyRewardInfo reward = fight.dropInfo ? *fight.dropInfo : CopyRewardInfo();
    Find<Label>("offset/Damage/Price")->SetText(std::to_string(reward.gold()));
    GroupCopyItemIcons::ShowAll(Find<Grid>("ScrollView/Grid"), GroupCopyItemIcons::ItemsOf(reward.personalreward()));

    const bool isFinalHit = reward.finalhitprice() >= 1;
    Find("offset/Label")->SetActive(isFinalHit);
    Find("offset/GroupExp")->SetActive(isFinalHit);
    Find<Label>("offset/Label/ExPrice")->SetText(std::to_string(reward.finalhitprice()));
    const auto level = GroupCopyLevelCfgHelper::Instance().GetCfg(fight.levelID);
    Find<Label>("offset/GroupExp/value")->SetText(std::to_string(level ? level->groupExp : 0));
}
