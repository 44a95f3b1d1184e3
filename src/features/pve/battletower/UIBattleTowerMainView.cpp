/*
 * Draws the tower's main screen from the main reply and the list of bosses, and turns its buttons
 * into events. UpdateDataAndUI redraws everything when data arrives; between times RefreshTimes,
 * driven by the ticks given to SetCountdownTiming, renews only the times and, if needed, the
 * places of the bosses. Boss cells are created once and matched to bosses by index, so cell 1
 * shows the second boss in the list. A press in a cell reaches the handler set by
 * SetFightBtnHandler.
 */
#include "pve/battletower/UIBattleTowerMainView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BossInfoMsgExt.h"
#include "pve/battletower/FriendItem.h"
#include "pve/battletower/PartBattleTowerBoss.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <span>

using namespace BattleTowerServer;

COMPONENT_TYPE(UIBattleTowerMainView) {}

namespace
{

// Places of the bosses by how many there are.
constexpr engine::Vec3 OneBoss[] = {{-111, -133, 0}};
constexpr engine::Vec3 TwoBosses[] = {{-265, -133, 0}, {-10, -133, 0}};
constexpr engine::Vec3 ThreeBosses[] = {{-274, -133, 0}, {-111, -133, 0}, {52, -133, 0}};

// Picks the row of places by the number of bosses that belong to the sweep floor and still have
// time left. Of three bosses on that floor, one with time 0 is not counted, so the places for two
// are used. Any count other than 1 or 2, including 0, gives the places for three. The main reply
// must be present, as it is read without a check.
std::span<const engine::Vec3> PlacesOfBosses(IBattleTowerData& data)
{
    const int32_t sweepFloor = data.OpenMainViewRspMsg_()->sweepfloor();
    const auto count =
        std::ranges::count_if(data.AllBossInfoMsgList(), [sweepFloor](IBossInfoMsg* boss)
                              { return BossInfoMsgExt::IsInFloor(boss, sweepFloor) && boss->bossremaintime() > 0; });
    return count == 1   ? std::span<const engine::Vec3>(OneBoss)
           : count == 2 ? std::span<const engine::Vec3>(TwoBosses)
                        : std::span<const engine::Vec3>(ThreeBosses);
}

} // namespace

void UIBattleTowerMainView::OnBindViewElements()
{
    m_friend = Find("ZuoBian_1/Head")->GetOrAdd<FriendItem>();
    UpdateHotPoint(false);
    for (size_t i = 0; i < m_bosses.size(); ++i)
    {
        SceneObject* const cell = UIUtility::AddChildToTarget(
            Find("ZuoBian_1/Boss_Table"),
            UIPoolManager::Instance().GetUITemplate(
                "Assets/Prefab/" + PartBattleTowerBoss::getBossRootTemplate() + ".prefab", Id));
        cell->SetName("Boss_" + std::to_string(i));
        m_bosses[i] = cell->GetOrAdd<PartBattleTowerBoss>();
        m_bosses[i]->chanllengeBoss = [this](int32_t copyId, int32_t uuid)
        {
            // The handler is looked up at the press, so it may be set or replaced after the cells
            // are built.
            if (m_onFight)
            {
                m_onFight({copyId, uuid});
            }
        };
        // Cells stay hidden until ShowBosses finds a boss for them.
        cell->SetActive(false);
    }
}

void UIBattleTowerMainView::InitReactiveEvents()
{
    OnfriendClick = Clicks("ZuoBian_1/BackBtn1");
    OnruleClick = Clicks("ZuoBian_1/BackBtn3");
    OnchestClick = Clicks("BaoXiang");
    OnresetClick = Clicks("ChongZhi/BackBtn");
    OnsweepBtnClick = Clicks("JinRu/BackBtn");
    OnchallengeClick = Clicks("JinRu/BackBtn1");
    OncloseClick = OnClose = Clicks("ReturnBtn");
}

void UIBattleTowerMainView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    const auto* const main = data->OpenMainViewRspMsg_();
    const bool hasFriendAhead = main && main->has_overfriendinfomsg();
    // A null pointer tells the friend cell that nobody is ahead; the notice for that case is
    // switched on below.
    m_friend->UpdateItem(hasFriendAhead ? &main->overfriendinfomsg() : nullptr);
    Find("ZuoBian_1/Friends/None")->SetActive(!hasFriendAhead);
    ShowBosses(*data);

    // The entry buttons and the remaining time exclude each other: one is shown while a sweep
    // runs, the other when none does.
    const bool isSweeping = main && main->sweeplefttotaltime() > 0;
    Find("JinRu")->SetActive(!isSweeping);
    Find("ShengYuShiJian")->SetActive(isSweeping);
    if (isSweeping)
    {
        ShowSweepTimes(*main);
    }
    const int32_t resets = main ? main->leftresettimes() : 0;
    const int32_t highest = main ? main->highestfloor() : 0;
    GameUtil::GrayBtn(Find<Button>("ChongZhi/BackBtn"), resets < 1);
    Find<Label>("ChongZhi/Label")->SetText(FormatText(Text(TextKey::BattleTowerResetsLeft), resets));
    Find<Label>("Label")->SetText(FormatText("{0}/{1}", highest, data->battleTowerFloorSize()));
    // There is nothing to sweep once the sweep has reached the highest floor: at 12 of 12 the
    // button is grey, at 11 of 12 it is not. Before the main reply has come it is not greyed.
    GameUtil::GrayBtn(Find<Button>("JinRu/BackBtn"), main && main->sweepfloor() >= highest);
}

void UIBattleTowerMainView::ShowBosses(IBattleTowerData& data)
{
    const std::vector<IBossInfoMsg*> bosses = data.AllBossInfoMsgList();
    const auto* const main = data.OpenMainViewRspMsg_();
    // Whether a boss belongs on the floor can't be told without the main reply, so the cells are
    // left alone. With no bosses either, the loop below still runs and hides every cell.
    if (!main && !bosses.empty())
    {
        return;
    }
    const auto places = main ? PlacesOfBosses(data) : OneBoss;
    for (size_t i = 0; i < m_bosses.size(); ++i)
    {
        // The size check has to come first: main can be null here only when the list is empty, and
        // then it is never read.
        const bool isShown = i < bosses.size() && BossInfoMsgExt::IsInFloor(bosses[i], main->sweepfloor());
        m_bosses[i]->Owner()->SetActive(isShown);
        if (isShown)
        {
            // There can be fewer places than bosses, because only those with time left were
            // counted; an index past the end takes the place of a single boss.
            m_bosses[i]->Owner()->SetLocalPosition(i < places.size() ? places[i] : OneBoss[0]);
            m_bosses[i]->UpdateBossView(bosses[i]);
        }
    }
}

void UIBattleTowerMainView::ShowSweepTimes(IOpenMainViewRspMsg& main)
{
    Find<Label>("ShengYuShiJian/ShengYuShiJian")->SetText(TimeUtil::GetCDTime(main.sweeplefttotaltime()));
    Find<Label>("ShengYuShiJian/TiShi")
        ->SetText(FormatText(Text(TextKey::SweepingFloor), main.sweepfloor(), main.sweepfloorlefttime()));
}

void UIBattleTowerMainView::SetFightBtnHandler(std::function<void(const FightBossReq&)> handler)
{
    m_onFight = std::move(handler);
}

void UIBattleTowerMainView::SetCountdownTiming(const FRP::IEventStream<FP::Dummy>& ticks)
{
    // Drops the subscription of an earlier call, so that each tick refreshes the times once.
    m_countdown.Run();
    m_countdown += ticks.Subscribe([this] { RefreshTimes(); });
}

/// What the seconds change; only new data shows or hides anything else.
void UIBattleTowerMainView::RefreshTimes()
{
    const BattleTowerDataMgr::Data data = DataSample();
    const auto* const main = data ? data->OpenMainViewRspMsg_() : nullptr;
    // Ticks go on while the window is hidden or its data has not come; they are ignored then.
    if (!main || !IsOnShowing())
    {
        return;
    }
    ShowSweepTimes(*main);
    const std::vector<IBossInfoMsg*> bosses = data->AllBossInfoMsgList();
    // The sizes differ when a listed boss has run out of time or is not on this floor: three
    // bosses of which two count give 3 against 2, and the cells are placed anew. An empty list
    // differs too, from the three places, and has its cells hidden.
    if (bosses.size() != PlacesOfBosses(*data).size())
    {
        ShowBosses(*data);
    }
    for (size_t i = 0; i < std::min(bosses.size(), m_bosses.size()); ++i)
    {
        // Cells of bosses on other floors are hidden by ShowBosses, so their time needs no
        // renewal.
        if (BossInfoMsgExt::IsInFloor(bosses[i], main->sweepfloor()))
        {
            m_bosses[i]->UpdateBossRemainTime(bosses[i]);
        }
    }
}

void UIBattleTowerMainView::UpdateHotPoint(bool show)
{
    Find("BaoXiang/HongDian")->SetActive(show);
}
