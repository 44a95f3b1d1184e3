/*
 * Runs the scene where the player picks an opponent, opens boxes and buys buffs between stages.
 * show loads the scene and opens the view, and InitViewEvent fills m_data, draws it and lets
 * ViewOpenOpenOther choose what follows. UnendingWarLogic is shared with the other windows:
 * entryChpterId selects the chapter, and entryDungeon, written by Fight, influences what happens
 * when the scene opens again. A picked place becomes selectDifficulty, from which SelectedDungeon
 * finds the opponent.
 */
#include "unendingwar/UIMagicFamChallengeLogic.h"

#include "battle/BattleEnums.h"
#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"
#include "core/LoadSceneLogic.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/MagicFamDataHolder.h"
#include "tables/CellParsers.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/MagicFamEmbattleLogic.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamChapterPassLogic.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>
#include <tsl/ordered_map.h>

namespace
{

/// None while it isn't open.
UIMagicFamChallengeView* OpenView()
{
    return UIManager::Instance().GetView<UIMagicFamChallengeView>();
}

std::shared_ptr<const MagicChapterInfo> PresentChapter()
{
    // Null while the player has no record of the chapter, so callers have to test it.
    return MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
}

void HideLight()
{
    if (auto* const view = OpenView())
    {
        view->HideCircleEffect();
    }
}

/// "攻击：15%" for each attribute, in the order in which they first come; none when a row doesn't read "攻击+15%".
std::optional<std::string> TextOf(const std::vector<BuffBounsCfgHelper::Pointer>& buffs)
{
    // Keeps the order of insertion, which a sorted or hashed map would lose.
    tsl::ordered_map<std::string, int32_t> sums;
    for (const auto& buff : buffs)
    {
        std::string description = buff->buffDec;
        // With the percent sign turned into a plus, one split is enough: "攻击+15%" becomes
        // "攻击+15+", and its first two parts are the name and the number.
        std::ranges::replace(description, '%', '+');
        const auto parts = SplitCell(description, '+');
        if (parts.size() < 2)
        {
            engine::Log::Info("buffBouns table error,buffDes is not *_*,buffid is :{}", buff->id);
            // One bad row gives up the whole text rather than showing sums that lack a buff.
            return std::nullopt;
        }
        // A new attribute starts at 0, so 15 and 10 for the same one end up as 25.
        sums[std::string(parts[0])] += ParseInt(parts[1]);
    }
    std::string text;
    for (const auto& [attribute, sum] : sums)
    {
        text += fmt::format("{}{}:{}%", text.empty() ? "" : "\n", attribute, sum);
    }
    return text;
}

} // namespace

const MSDungeonInfo* UIMagicFamChallengeViewData::SelectedDungeon() const
{
    // selectDifficulty counts from 1, and 0 means that nothing is picked. With two dungeons, 2
    // gives the second and 3 gives null. The pointer leads into currentStageInfo and must not
    // outlive that record.
    const bool isThere = currentStageInfo && selectDifficulty > 0 &&
                         selectDifficulty <= std::ssize(currentStageInfo->selectableDungeons);
    return isThere ? &currentStageInfo->selectableDungeons[selectDifficulty - 1] : nullptr;
}

// --- into the scene and out of it

void UIMagicFamChallengeLogic::show()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "show");
    InterLayer::LoadSceneLogic::Show(SceneName, true,
                                     [](bool isLoaded)
                                     {
                                         if (isLoaded)
                                         {
                                             // Opened only after the scene has loaded; if loading
                                             // fails, no view appears and m_data isn't touched.
                                             UIManager::Instance().OpenView<UIMagicFamChallengeView>(
                                                 [](UIMagicFamChallengeView& view) { Instance().InitViewEvent(view); });
                                         }
                                     });
}

void UIMagicFamChallengeLogic::ReturnFromBattle()
{
    BattleDataMgr::Instance().ClearBattleData();
    // Listeners run after ClearBattleData and can't count on the battle's data any more.
    UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
    show();
}

void UIMagicFamChallengeLogic::HideView(UIMagicFamChallengeView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "HideView", &view);
    SoundManager::Instance().StopBgSound();
    MainCityOpenWindow::BackMainSceen({});
}

void UIMagicFamChallengeLogic::OnShowView()
{
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/Battle/bg_boss.mp3");
    // OnHideView merely pauses the music, so coming back needs this as well as the call to play.
    SoundManager::Instance().ResumeBgSound();
}

void UIMagicFamChallengeLogic::OnHideView()
{
    SoundManager::Instance().PauseBgSound();
}

// --- what the view shows

void UIMagicFamChallengeLogic::InitViewEvent(UIMagicFamChallengeView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "InitViewEvent", &view);
    // The order matters: the infos are hidden first, the data is filled before it is drawn, and
    // what opens on top comes last.
    view.HideChallageInfos();
    OnShowView();
    SetViewData();
    view.UpdateView(m_data);
    ViewOpenOpenOther(view);
}

void UIMagicFamChallengeLogic::SetViewData()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "SetViewData");
    // Without a record, the stage, stars and buff set earlier stay as they were; SetStarNum sets
    // the stars to 0 in that case.
    if (const auto chapter = PresentChapter())
    {
        m_data.currentStageInfo = chapter;
        m_data.starNum = chapter->starCount;
        if (!chapter->selectableDungeons.empty())
        {
            const MSDungeonInfo& first = chapter->selectableDungeons.front();
            // The first dungeon's first buff stands for the whole stage; null when it has none.
            m_data.fabaoBuff = first.monsterBuff.empty()
                                   ? nullptr
                                   : FabaoBuffCfgHelper::Instance().getMagicBuffInfo(first.monsterBuff.front());
            // The stage is what precedes the underscore: "12_3" gives 12. A key without one is
            // parsed whole.
            m_data.stageNum = ParseInt(first.dungeonKey.substr(0, first.dungeonKey.find('_')));
        }
    }
    const auto row =
        MagicChapterCfgCfgHelper::Instance().GetCfg(std::to_string(UnendingWarLogic::Instance().entryChpterId));
    if (row)
    {
        const auto player = MagicFamDataHolder::Instance().getFirstData();
        m_data.chaptername = row->stageName;
        m_data.todayIntegral = player ? player->todayScore : 0;
    }
}

void UIMagicFamChallengeLogic::SetStarNum()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "SetStarNum");
    const auto chapter = PresentChapter();
    if (!chapter)
    {
        GameDebug::Log(
            fmt::format("can't get the chapter info ,chanpter is :{}", UnendingWarLogic::Instance().entryChpterId));
    }
    m_data.starNum = chapter ? chapter->starCount : 0;
}

void UIMagicFamChallengeLogic::UpdateView()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "UpdateView");
    if (auto* const view = OpenView())
    {
        // Only the stars are read anew; name, score and stage remain as SetViewData left them.
        SetStarNum();
        view->UpdateView(m_data);
    }
}

void UIMagicFamChallengeLogic::ViewOpenOpenOther(UIMagicFamChallengeView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "ViewOpenOpenOther", &view);
    const UnendingWarLogic& war = UnendingWarLogic::Instance();
    // True for stage numbers that end in 1, such as 1, 11 or 21, and false for 12.
    if (war.entryDungeon % 10 == 1)
    {
        if (war.IsFirstPassChapter)
        {
            // Returning here keeps the box and camera animations from starting along with the
            // chapter's window.
            return UIMagicFamChapterPassLogic::Show();
        }
        showCameraAnimator();
    }
    const auto chapter = PresentChapter();
    // The box animation needs at least two kinds of boxes, with exactly one of the first to open.
    // Counts of 1 and 5 pass, 2 and 1 don't. The size is tested first, so front() never meets an
    // empty list.
    if (chapter && chapter->canOpenBoxes.size() >= 2 && chapter->canOpenBoxes.front().itemNum == 1)
    {
        return view.showBoxAnimator();
    }
    GameDebug::Log("普通打开箱子时开箱子是数据异常，为空或种类数量小于2或可打开数量大于1！！！！！！");
    // Ordinary cases such as no boxes at all come here too. The camera moves only if no other
    // window has opened.
    if (!UIMagicFamChestLogic::ViewCloseOpenOther())
    {
        showCameraAnimator();
    }
}

void UIMagicFamChallengeLogic::showCameraAnimator()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "showCameraAnimator");
    // Other windows call this as they close, perhaps when this view is gone; then nothing happens.
    if (auto* const view = OpenView())
    {
        view->showCameraAnimator();
    }
}

// --- boxes and buffs

void UIMagicFamChallengeLogic::ClickHandEffect(UIMagicFamChallengeView& view, bool isbox)
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "ClickHandEffect", &view, isbox);
    isbox ? OnClickBox() : OnClickBuff();
}

void UIMagicFamChallengeLogic::OnClickBox()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "OnClickBox");
    UIMagicFamChestLogic::Show(false);
    HideLight();
}

void UIMagicFamChallengeLogic::OnClickBuff()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "OnClickBuff");
    UIMagicFamBuffExchangeLogic::Show(false);
    HideLight();
}

void UIMagicFamChallengeLogic::ClickBuffEvent(UIMagicFamChallengeView& view, bool state)
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "ClickBuffEvent", &view, state);
    if (!state)
    {
        return view.HideBuffList();
    }
    const auto chapter = PresentChapter();
    // A missing record counts as no buffs and ends in the tip below.
    const std::optional<std::string> text =
        TextOf(BuffBounsCfgHelper::Instance().getListBuff(chapter ? chapter->selectedBuff : std::vector<int32_t>()));
    // There are three outcomes: a bad row in the table shows nothing, an empty text brings the
    // tip, and anything else opens the list.
    if (text)
    {
        text->empty() ? UIMsgTips::Show(TextKey::NoBuffExchangedYet) : view.ShowBuffList(*text);
    }
}

// --- those who hold the stage

void UIMagicFamChallengeLogic::OnClickJiandan()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "OnClickJiandan");
    engine::Log::Info("点击了简单");
    Preview(0);
}

void UIMagicFamChallengeLogic::OnClickKunnan()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "OnClickKunnan");
    engine::Log::Info("点击了困难");
    Preview(1);
}

void UIMagicFamChallengeLogic::OnClickFengkuang()
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "OnClickFengkuang");
    engine::Log::Info("点击了疯狂");
    Preview(2);
}

void UIMagicFamChallengeLogic::Preview(int32_t place)
{
    constexpr int32_t Places = 3;
    constexpr int32_t Middle = 1;
    const int32_t count =
        m_data.currentStageInfo ? static_cast<int32_t>(m_data.currentStageInfo->selectableDungeons.size()) : 0;
    // With fewer than three dungeons, the outer places have nobody to offer, and only the middle
    // one goes on.
    if (count < Places && place != Middle)
    {
        return GameDebug::Log("数据出错，可挑战关卡数小于3但是出现其他两个可挑战位！！！！");
    }
    if (count < Places)
    {
        engine::Log::Info("可选任务数量小于三个，个数为：： {}", count);
    }
    // Turns the place into a count from 1. With three dungeons, place 2 gives 3; with one or two,
    // the middle place stands for the first dungeon.
    m_data.selectDifficulty = count < Places ? 1 : place + 1;
    // Fails only when there are no dungeons, as the middle place then still asks for the first.
    if (count >= m_data.selectDifficulty)
    {
        showDifficultyPreView();
    }
}

void UIMagicFamChallengeLogic::showDifficultyPreView() const
{
    SCRIPT_OVERRIDE("UIMagicFamChallengeLogic", "showDifficultyPreView", m_data);
    UIMagicFamIntegralRankingRoleInfoLogic::Show(m_data);
}

void UIMagicFamChallengeLogic::Fight(const std::string& dungeonKey)
{
    const auto chapter = PresentChapter();
    // A key that the present chapter no longer offers must not start a fight. Without a record
    // this test is skipped.
    if (chapter && std::ranges::count(chapter->selectableDungeons, dungeonKey, &MSDungeonInfo::dungeonKey) == 0)
    {
        return show(); // a new day has begun, and the chapter with it
    }
    const auto row = DungeonDataCfgHelper::Instance().GetCfg(dungeonKey);
    if (!row)
    {
        return GameDebug::Log("dungeonData中不存在key为" + dungeonKey + "的数据！！！！！");
    }
    // A copyId of 0 names no copy to open a lineup for, so the attempt ends here with a log line.
    if (row->copyId == 0)
    {
        return engine::Log::Info("dungeonData key :{}   ,copyid is 0", dungeonKey);
    }
    MagicFamEmbattleLogic::ShowView(CopyCfgHelper::Instance().GetCopyCfg(row->copyId));
    const size_t end = dungeonKey.find('_');
    // "12_3" is kept as stage 12 with difficulty 3; a key without an underscore gets difficulty 0.
    // The returns above leave the values of the previous fight in place. ViewOpenOpenOther reads
    // the stage when the player is back.
    UnendingWarLogic::Instance().entryDungeon = ParseInt(dungeonKey.substr(0, end));
    UnendingWarLogic::Instance().dungeonDifficulty =
        end == std::string::npos ? 0 : ParseInt(dungeonKey.substr(end + 1));
}
