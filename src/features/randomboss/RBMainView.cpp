/*
 * Shows the list of random bosses, with a card for each. Opening the window, a sync of
 * RandomBossDataHolder and the end of a card's countdown all lead to Refresh, which has
 * RBMainLogic sort the bosses and then fills the cards. A card hands its clicks back to the logic
 * classes and keeps no state of its own beyond the countdown component on its object.
 */
#include "randomboss/RBMainView.h"

#include "activity/centre/ActivityTimeCD.h"
#include "battle/units/MonsterTables.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "randomboss/RBCrusadeLogic.h"
#include "randomboss/RBRuleView.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(RBMainView) {}
COMPONENT_TYPE(RBPartBossItem) {}

void RBMainView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().viewType = UIViewType::Normal; // it is there again after a fight
}

void RBMainView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    OnClick("offset/Btn_Rule", RBRuleLogic::Show);
}

void RBMainView::OnShowView()
{
    RBModuleFindBossData::Instance().ClearFindBossData(); // he is in the list
    Refresh();
    // From here on a sync of the records redraws the list without a request from this window.
    untilHidden += DataSynHelper::WhenSynced<RandomBossDataHolder>([this] { Refresh(); });
}

void RBMainView::Refresh()
{
    RBMainLogic& logic = RBMainLogic::Instance();
    // This must come before BossList is read, or the table would show the order of the drawing
    // before.
    logic.SetViewData();
    const RBModuleFindBossData& fights = RBModuleFindBossData::Instance();
    Find<Label>("offset/Times")
        ->SetText(FormatText(Text(TextKey::CrusadesLeft), fights.RemainCount(), fights.TotalCount()));
    UITableExtension::UpdateContainer<RBPartBossItem>(
        Find<Table>("offset/Scroll View/Table"), logic.BossList(),
        UIPoolManager::Instance().GetUITemplate(RBPartBossItem::Path, Id),
        [](const RBBossInfo& boss, RBPartBossItem& card, int32_t index)
        {
            card.Owner()->SetName("Part_MoShenTaoFa_" + std::to_string(index));
            card.ShowItem(boss);
        },
        true);
}

void RBPartBossItem::ShowItem(const RBBossInfo& boss)
{
    const RandomBossData& data = *boss.bossHolderData;
    // The picture, name, level and life depend on the monster's row. What follows needs the boss's
    // own configuration and record, so it is filled in either way.
    if (const auto monster = MonsterCfgMgr::GetById(boss.bossCfgData->id))
    {
        GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(*Owner(), "Head/Texture"), monster->imageName);
        UIUtility::Find<engine::Sprite>(*Owner(), "Head/Kuang")
            ->SetSpriteName(SpriteUtil::GetMonsterQuality(monster->qualityId));
        UIUtility::SetText(*Owner(), "name", monster->name);
        UIUtility::SetText(*Owner(), "Level", std::to_string(monster->level) + Text(TextKey::LevelUnit));
        UIUtility::SetText(*Owner(), "Progress Bar/blood",
                           std::to_string(data.leftHp) + "/" + std::to_string(monster->life));
        UIUtility::Find<engine::Slider>(*Owner(), "Progress Bar")
            ->SetValue(static_cast<float>(data.leftHp) / static_cast<float>(monster->life));
    }
    UIUtility::SetText(*Owner(), "crusadeTimes",
                       Text(TextKey::CrusadesSoFar) + std::to_string(data.battleTime) + "/" +
                           std::to_string(boss.bossCfgData->crusadeNum) + Text(TextKey::CrusadeUnit));
    ShowState(data);
    // The handlers hold a copy of the boss, and with it shared ownership of his record and row.
    // They stay valid when SetViewData replaces the list before the click.
    UIUtility::SetClick(*Owner(), "ChuZhan", [boss] { RBMainLogic::Fight(boss); });
    UIUtility::SetClick(*Owner(), "Button1",
                        [boss] { RBCrusadeLogic::Show(*boss.bossCfgData, boss.bossHolderData->id); });
    UIUtility::SetClick(*Owner(), "Button2", [boss] { RBMainLogic::Invite(*boss.bossHolderData); });
}

void RBPartBossItem::ShowState(const RandomBossData& boss)
{
    constexpr const char* Green = "[25AE00]";

    const bool isOwn = GameData::IsMainRole(boss.ownerID);
    // The names are escaped but the colour code in front of them is not, as it has to work as
    // markup while a player's name must stay plain text.
    UIUtility::SetText(*Owner(), "invitedName",
                       isOwn ? std::string()
                             : Green + engine::Label::Escape(boss.ownerName) + Text(TextKey::FoundBoss));
    // Only the finder can invite. The button stays on his dead boss too, where RBMainLogic::Invite
    // answers with a message.
    UIUtility::Find(*Owner(), "Button2")->SetActive(isOwn);
    UIUtility::Find(*Owner(), "ChuZhan")->SetActive(boss.IsAlive());
    UIUtility::Find(*Owner(), "Fnished")->SetActive(!boss.IsAlive());
    // Ends a countdown left from an earlier filling, which would otherwise write over the name of
    // the one who defeated the boss. It also adds the component that ShowBossLeaveTime expects to
    // find.
    Owner()->GetOrAdd<ActivityTimeCD>()->ClearCDTime();
    if (boss.IsAlive())
    {
        ShowBossLeaveTime(boss);
        return;
    }
    // The same label carries the countdown of a living boss and may have been hidden when his time
    // was up, so it is switched on again.
    UIUtility::Find(*Owner(), "terminatorName")->SetActive(true);
    UIUtility::SetText(*Owner(), "terminatorName",
                       Green + engine::Label::Escape(boss.finalHitRoleName) + Text(TextKey::DefeatedBoss));
}

void RBPartBossItem::ShowBossLeaveTime(const RandomBossData& boss)
{
    // Both times are in milliseconds on the server's clock, so a wrong clock on the device doesn't
    // matter.
    const int64_t left = boss.excapeTime - TimeUtil::GetServerTime();
    UIUtility::Find(*Owner(), "terminatorName")->SetActive(left > 0);
    // A living boss whose time is up gets no countdown, and his label stays hidden.
    if (left < 1)
    {
        engine::Log::Info("boss没死，但存活时间超出配置表时间");
        return;
    }
    const auto show = [this](int32_t seconds)
    {
        UIUtility::SetText(*Owner(), "terminatorName",
                           "[E80100]" + TimeUtil::GetCDTime(seconds) + Text(TextKey::UntilBossLeaves));
    };
    const auto refresh = [this]
    {
        // A card that is not visible when its time runs out asks the server for nothing.
        if (Owner()->IsActiveInHierarchy())
        {
            RBMainLogic::RefreshView();
        }
    };
    // The countdown takes whole seconds and the rest is dropped: 90500 milliseconds left start it
    // at 90.
    Owner()->Get<ActivityTimeCD>()->ResetCDTime(static_cast<int32_t>(left / TimeUtil::ONE_SECOND_MILLIS), show,
                                                refresh);
}
