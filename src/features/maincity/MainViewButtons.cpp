/*
 * Decides which of the main screen's buttons are seen. Each call asks the features' own logic and
 * data holders afresh, finds the buttons by name in the view and switches them, so no state is
 * kept here that could grow stale. RefreshButtonShowState() handles most buttons in one pass and
 * lays out the grids at the end. The random boss and the preferential offer are left out of that
 * pass; they have checks of their own, which the caller must run as well.
 */
#include "maincity/MainViewButtons.h"

#include "activity/fortunecat/FortuneCatLogic.h"
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "core/AppFacade.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompMainLogic.h"
#include "maincity/UIMainActivityIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "randomboss/RandomBossData.h"
#include "shop/market/TargetSellRecord.h"
#include "social/notice/UINoticeLogic.h"
#include "tables/AppReview/AppReview.h"
#include "ui/GameUtil.h"
#include "ui/SimpleLayouts.h"
#include "ui/UIBaseModel.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/VipTables.h"
#include "vip/VipView.h"
#include "worldboss/WBDataHolder.h"

#include <algorithm>

using CONFIG_AppReview::AppReview;
using engine::SceneObject;

namespace
{

/// False in builds that show nothing to buy or to win.
bool IsFullVersion()
{
    // The open state of one function, the CD key, stands for the whole group of buttons that such
    // builds leave out.
    return AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY);
}

bool IsOpen(eOpenLevelType feature)
{
    return OpenLevelLimitHelper::CheckOpenIsTips(feature, false);
}

} // namespace

// All switching comes before the layouts at the end, so that each grid is arranged once for its
// final set of buttons. A button added here needs its grid in that list.
void MainViewButtons::RefreshButtonShowState() const
{
    Show("BtnNotice", IsFullVersion());
    Show("PART_Strong", IsFullVersion());
    ShowActivities();
    ShowFeatures();
    ShowHubs();

    const bool isCompetitionOn = GCompMainLogic::ShowMainViewIcon();
    Show("PART_GroupCompetition", isCompetitionOn);
    Show("BtnGroupCompetition", isCompetitionOn);
    GameFramework::AppFacade::Instance().SendMessageCommand("MainViewNewCommand",
                                                            std::string("BtnGroupCompetitionParent"));
    // It may lay out TopRightGrid2 itself when the boss comes or goes; the loop below does so
    // again for whatever else has changed.
    CheckWorldBossBtnState();
    SetFirstRechargeState();
    ShowParentOf("BtnEveryRecharge", UINoticeLogic::ActiveEveryCharge());
    ShowParentOf("BtnRechargeReward", UINoticeLogic::ActiveChargeReward());
    for (const char* grid : {"TopRightGrid1", "TopRightGrid2", "SmallGrid1", "SmallGrid2"})
    {
        LayOut(grid);
    }
    LayOutLeftPanel();
}

// Where the build isn't the full one, only BtnSign and BtnLimit still go by their own state. For
// the others isFull comes first, so their activity isn't even asked.
void MainViewButtons::ShowActivities() const
{
    const bool isFull = IsFullVersion();
    Show("BtnActivity", isFull && UIMainActivityIcon::ActiveActivityIcon());
    Show("BtnLoginReward", isFull && UIMainActivityIcon::ActiveLoginRewardIcon());
    Show("BtnSevenDays", isFull && UIMainActivityIcon::ActiveSevenDayIcon());
    Show("BtnShenGongBao", isFull && UIMainActivityIcon::ActivShenGongBaoIcon() && ShenGongBaoLogic::CheckIsOpen());
    Show("BtnFortuneCat", isFull && FortuneCatLogic::IsOpening());
    Show("BtnSign", UIMainActivityIcon::ActiveSignIcon());
    Show("BtnLimit", ActivityLimitHeroLogic::IsOpen());
    if (!isFull)
    {
        Show("Part_OnlineGift", false); // otherwise it decides for itself
    }
}

void MainViewButtons::ShowFeatures() const
{
    using enum eOpenLevelType;
    // A button that simply follows one feature needs no more than a row here. The name must be one
    // that the view knows.
    constexpr std::pair<const char*, eOpenLevelType> Features[] = {
        {"BtnRanking", RANKING}, {"BtnEmail", EMAIL},   {"BtnMagic", MAGIC_ENTRANCE},
        {"BtnFashion", FASHION}, {"BtnTaoist", TAOIST}, {"BtnGroup", GUILD},
        {"BtnFriend", FRIEND},   {"BtnStore", SHOP},    {"BtnInlay", HERO_Inlay},
    };
    for (const auto& [button, feature] : Features)
    {
        Show(button, IsOpen(feature));
    }
}

/// These stay, and say from which level on they open.
void MainViewButtons::ShowHubs() const
{
    constexpr std::pair<const char*, eOpenLevelType> Hubs[] = {{"BtnArena", eOpenLevelType::ARENA},
                                                               {"BtnExercise", eOpenLevelType::MAINVIEW_TRIAL}};
    for (const auto& [name, feature] : Hubs)
    {
        // The button's own active flag stays as it is; only its pictures and its label tell
        // whether the feature is open.
        SceneObject& button = *m_view.FindNamed(name);
        const bool isOpen = IsOpen(feature);
        GameUtil::GrayTexOrSprite(UIUtility::Find(button, "pic"), !isOpen);
        GameUtil::GrayTexOrSprite(UIUtility::Find(button, "bg"), !isOpen);
        UIUtility::Find(button, "Label")->SetActive(!isOpen);
        const int32_t level = OpenLevelLimitHelper::GetMinOpenLevel(feature);
        // The text is set even while the label is hidden, so it is right as soon as the label
        // shows.
        UIUtility::SetText(button, "Label/Text", FormatText(Text(TextKey::HubOpensAtLevel), level));
    }
}

/// The player's first charge; then the next VIP level; at the highest one the card draw.
void MainViewButtons::SetFirstRechargeState() const
{
    SceneObject& slot = *m_view.FindNamed("FirstRecharge");
    slot.SetActive(IsFullVersion());
    // A level of -1, for example, counts as 0, which keeps the lookup of the VIP picture within
    // the table's lower end.
    const int32_t vip = std::max(0, GameData::MainRole()->Vip()); // below 0 while nobody is there
    const bool isFirst = UIMainActivityIcon::ActiveRechargeIcon();
    // The first charge goes before the highest level: a player at MAX_VIP() whose recharge icon is
    // still active sees the picture of level 0, not the draw.
    const bool isDraw = !isFirst && vip == VipView::MAX_VIP();
    UIUtility::Find(slot, "BtnFirstRecharge/Background")->SetActive(isDraw);
    UIUtility::Find(slot, "BtnFirstRecharge/Icon")->SetActive(!isDraw);
    UIUtility::SetText(slot, "BtnFirstRecharge/Name/Text", isDraw ? "召唤" : "充值");
    // Once the slot itself offers the draw, the separate button for it goes away, so the two
    // aren't seen side by side.
    Show("BtnGamble", !isDraw);
    if (!isDraw)
    {
        ShowVipPicture(isFirst ? 0 : vip);
    }
}

void MainViewButtons::ShowVipPicture(int32_t vipLevel) const
{
    // A level without a row in the table leaves the picture that was there before.
    if (const auto level = VipCfgHelper::Instance().GetCfg(vipLevel))
    {
        UITextureExtension::LoadTexture(
            UIUtility::Find<engine::Picture>(*m_view.FindNamed("FirstRecharge"), "BtnFirstRecharge/Icon"),
            level->VIPIcon);
    }
}

void MainViewButtons::CheckRandomBossBtnState() const
{
    ShowRandomBoss(RandomBossDataHolder::Instance().GetIconShowState());
}

void MainViewButtons::CheckPreferentialBtnState() const
{
    ShowPreferential(TargetSellRecordHolder::Instance().GetBtnState());
}

// Runs on the boss's own event as well as in every full refresh, so it compares first and lays out
// the grid only when the button really changes.
void MainViewButtons::CheckWorldBossBtnState() const
{
    const auto boss = WBDataHolder::Instance().Get();
    // The data may not have arrived yet, so boss is tested before IsThere() is called on it.
    const bool isShown = IsOpen(eOpenLevelType::WORLD_BOSS) && boss && boss->IsThere();
    if (m_view.FindNamed("BtnWorldBoss")->IsActive() != isShown)
    {
        Show("BtnWorldBoss", isShown);
        LayOut("TopRightGrid2");
    }
}

// Takes the state as given: from the event that carries it, or from CheckRandomBossBtnState(),
// which reads it from the data holder.
void MainViewButtons::ShowRandomBoss(bool isShown) const
{
    ShowParentOf("BtnRandomBoss", isShown);
    LayOut("TopRightGrid2");
}

void MainViewButtons::ShowPreferential(bool isShown) const
{
    ShowParentOf("BtnPreferential", isShown);
    LayOutLeftPanel();
}

void MainViewButtons::Show(const char* button, bool isShown) const
{
    m_view.FindNamed(button)->SetActive(isShown);
}

void MainViewButtons::ShowParentOf(const char* button, bool isShown) const
{
    m_view.FindNamed(button)->Parent()->SetActive(isShown);
}

void MainViewButtons::LayOut(const char* grid) const
{
    m_view.FindNamed<UIGridCustom>(grid)->Refresh();
}

void MainViewButtons::LayOutLeftPanel() const
{
    // This panel is a plain Grid and not a UIGridCustom, so LayOut() can't serve it.
    m_view.FindNamed<engine::Grid>("LeftPanel")->LayOutNow();
}
