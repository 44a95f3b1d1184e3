/*
 * Turns taps and holds into steps of the selected art. PressOneCoreLogic takes a step on the
 * client alone: it draws a number, raises the level and adds up coins and steps.
 * CancelandUpdateTaoist sends the number of steps, and the answer clears the generator and the
 * coins through ResetAllTempState. Holds and waits hang on m_timers, and running its actions ends
 * them. The selected art must not change while steps are unsent, as they are sent for the art
 * selected at that moment.
 */
#include "growth/taoist/TaoistLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/UIEvents.h"
#include "functional/AsynUITask.h"
#include "functional/TimingEventGenerator.h"
#include "growth/taoist/RandomSeqHelpter.h"
#include "growth/taoist/TaoistDataMgr.h"
#include "growth/taoist/TaoistView.h"
#include "maincity/UIMainTopBar.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

using CONFIG_chineseString::ChineseString;
using CONFIG_TaoistMagic::TaoistMagicCfg;

// Defined here because the header only declares RandomSeqGenerator, and the unique_ptr needs the
// whole type to delete it.
TaoistLogic::TaoistLogic() = default;
TaoistLogic::~TaoistLogic() = default;

void TaoistLogic::ShowTaoistView()
{
    SCRIPT_OVERRIDE("TaoistLogic", "ShowTaoistView");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::TAOIST, true))
    {
        return;
    }
    if (GameData::MainRole()->Career() == eCareerType::None)
    {
        UIMsgTips::Show(TextKey::ChooseCareerForTaoist);
        return;
    }
    Instance().ClearData();
    // Before the request, because the reply only fills in arts that exist. The view opens once the
    // request has succeeded.
    TaoistDataMgr::Instance().InitData();
    NetMsg_Taoist::ReqGetTaoistData(
        []
        {
            TaoistView::Show(TaoistDataMgr::Instance().taoistDataUpdator(),
                             [](TaoistView& view) { Instance().InitTaoistView(view); });
        });
}

void TaoistLogic::InitTaoistView(TaoistView& view)
{
    SCRIPT_OVERRIDE("TaoistLogic", "InitTaoistView", &view);
    view.DeactiveUpgradeClick.Subscribe([] { Instance().CancelandUpdateTaoist(); });
    view.OnHide.Subscribe(
        []
        {
            Instance().CancelandUpdateTaoist();
            Instance().ResetAllTempState();
        });
    // Nothing is sent here: the view fires DeactiveUpgradeClick before OnPageClick, and that sends
    // the steps while their art is still selected.
    view.OnPageClick.Subscribe(
        [](int32_t page)
        {
            TaoistDataMgr::Instance().SelectPage(page);
            TaoistDataMgr::Instance().FireData();
        });
    view.OnLockClick.Subscribe([](int32_t page) { ShowOpenTip(page); });
    view.TaoistItemClick.Subscribe(
        [](int32_t taoistId)
        {
            // Before the selection moves, or the steps would be sent for the art just clicked.
            Instance().CancelandUpdateTaoist();
            TaoistDataMgr::Instance().UpdateCurTaoist(taoistId);
            TaoistDataMgr::Instance().FireData();
        });
    view.ConfirmBtnClick.Subscribe([] { Instance().ConfirmBtnClickHandler(); });
    view.ConfirmBtnPress.Subscribe([](bool isPress) { Instance().ConfirmBtnPressHandler(isPress); });
}

// --- pages

bool TaoistLogic::CheckTaoistOpen(bool isToggle, int32_t pageNum)
{
    if (!isToggle)
    {
        return true;
    }
    if (pageNum <= TaoistMagicCfg::getTotalPage() &&
        GameData::MainRole()->Level() >= TaoistMagicCfg::getOpenLevel(pageNum))
    {
        return true;
    }
    ShowOpenTip(pageNum);
    return false;
}

void TaoistLogic::ShowOpenTip(int32_t pageNum)
{
    // A page beyond the tables has no level to name, so there is no tip; CheckTaoistOpen refuses
    // it all the same.
    if (pageNum <= TaoistMagicCfg::getTotalPage())
    {
        UIMsgTips::Show(FormatText(ChineseString::GetWithDefault("TAOIST_OPENLEVEL_TIP", "{0}/{1}"),
                                   TaoistMagicCfg::getOpenLevel(pageNum), pageNum));
    }
}

// --- one step

int64_t TaoistLogic::HasNum() const
{
    // With 1000 coins and two unsettled steps of 50 this gives 900.
    return GameData::MainRole()->Coin() - m_consumeAcc;
}

std::optional<int32_t> TaoistLogic::CheckCanStart(const TaoistInfo& art) const
{
    const auto row = TaoistMagicCfg::GetByKey(art.taoistID);
    if (!row)
    {
        UIMsgTips::Show(TextKey::TaoistArtIsMissing);
        return std::nullopt;
    }
    if (GameData::MainRole()->Level() < row->openLevel)
    {
        UIMsgTips::Show(FormatText(Text(TextKey::TaoistArtOpensAtLevel), row->openLevel));
        return std::nullopt;
    }
    if (art.level >= RandomSeqHelpter::HighestLevel(art.taoistID))
    {
        if (const std::string text = ChineseString::GetWithDefault("TAOIST_LEVEL_MAX", ""); !text.empty())
        {
            UIMsgTips::Show(text);
        }
        return std::nullopt;
    }
    const int32_t cost = TaoistMagicCfg::getConsumeCoin(art.taoistID, art.level);
    // A true from checkEnoughByType stops the step. It gets the whole sum because the role's coins
    // still include the earlier steps: with 200 spent and a cost of 50 it is asked about 250.
    return GameUtil::checkEnoughByType(eSpecialItemId::Coin, m_consumeAcc + cost) ? std::nullopt : std::optional(cost);
}

bool TaoistLogic::PressOneCoreLogic()
{
    const TaoistDataMgr::Art art = TaoistDataMgr::Instance().CurTaoist();
    // The cost is taken at the level before the step, as the price goes by the level.
    const std::optional<int32_t> cost = art ? CheckCanStart(*art) : std::nullopt;
    if (!cost)
    {
        return false;
    }
    // Made at the first step and kept for those after it, since each draw goes on from where the
    // last one ended.
    if (!m_randomSeqGenerator)
    {
        m_randomSeqGenerator = std::make_unique<RandomSeqGenerator>(
            RandomSeqHelpter::CreateRandomSeqGenerator(TaoistDataMgr::Instance().Seed(), art->taoistID, art->level));
    }
    const auto [number, level] =
        RandomSeqHelpter::GetRandomCriticalResult(*m_randomSeqGenerator, art->taoistID, art->level);
    // CheckCanStart has made sure that there is room above the level, so no gain means that the
    // sequence is over. Such a step isn't counted and costs nothing.
    if (level <= art->level)
    {
        return false;
    }
    // Counts steps, not levels: a 2 lifts the art from level 3 to 5 but adds one here.
    ++m_steps;
    m_consumeAcc += *cost;
    art->setlevel(level);
    UIMainTopBar::Instance().UpdateCoin(HasNum());
    TaoistDataMgr::Instance().FireData();
    m_results.Fire(number);
    return true;
}

// --- taps and holds

void TaoistLogic::ConfirmBtnClickHandler()
{
    m_timers.Run();
    PressOneCoreLogic();
    // Must come before CancelandUpdateTaoist. If the step has failed, that call clears the flag at
    // once; set afterwards, it would stay and presses would go on being ignored.
    m_hasClick = true;
    CancelandUpdateTaoist();
}

void TaoistLogic::ConfirmBtnPressHandler(bool isPress)
{
    constexpr float SecondsOfStep = 0.5f;
    constexpr float SecondsAtOnce = 10;
    if (m_hasClick)
    {
        return;
    }
    if (!isPress)
    {
        CancelandUpdateTaoist();
        return;
    }
    // Ends an earlier hold or wait, so that two timers never run side by side.
    m_timers.Run();
    m_timers += MultiTasks::TimingEventGenerator::func(
        SecondsAtOnce, SecondsOfStep, [this](auto&) { HoldStep(); }, true);
}

void TaoistLogic::HoldStep()
{
    engine::UIEvents::UseUpTouch();
    if (!PressOneCoreLogic())
    {
        // A hold that can't go on sends what it has gathered.
        CancelandUpdateTaoist();
    }
}

void TaoistLogic::waitNextClickOrStop(float delay, std::function<void()> onStop)
{
    // A tap or hold that runs m_timers first drops this, and onStop isn't called. Otherwise onStop
    // follows the sending without waiting for the answer.
    m_timers += MultiTasks::AsynUITask::Run(delay,
                                            [this, onStop = std::move(onStop)]
                                            {
                                                CancelandUpdateTaoist();
                                                onStop();
                                            });
}

// --- the server settles

void TaoistLogic::CancelandUpdateTaoist()
{
    m_timers.Run();
    // Set to 0 before sending, so that a second call, such as the one on hiding, can't send the
    // same steps again.
    const int32_t steps = std::exchange(m_steps, 0);
    const TaoistDataMgr::Art art = TaoistDataMgr::Instance().CurTaoist();
    if (!art || steps == 0)
    {
        // With nothing to send no answer will come, so the state is cleared here.
        ResetAllTempState();
        return;
    }
    // The callback runs after success and failure alike. Until then m_consumeAcc still counts, so
    // HasNum doesn't jump back up.
    NetMsg_Taoist::ReqUpdateTaoistData(art->taoistID, steps,
                                       []
                                       {
                                           Instance().ResetAllTempState();
                                           TaoistDataMgr::Instance().FireData();
                                       });
    engine::UIEvents::EachTapIsMeant(); // levels come by tapping
}

void TaoistLogic::ResetAllTempState()
{
    ClearData();
    UIMainTopBar::Instance().ResetView();
}

void TaoistLogic::ClearData()
{
    SCRIPT_OVERRIDE("TaoistLogic", "ClearData");
    // m_steps is left alone here: CancelandUpdateTaoist takes it back to 0.
    m_timers.Run();
    m_randomSeqGenerator.reset();
    m_consumeAcc = 0;
    m_hasClick = false;
}
