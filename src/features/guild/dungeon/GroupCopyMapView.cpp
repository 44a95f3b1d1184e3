/*
 * Draws a chapter's map with its levels, state and arrows. UpdateView takes the chapter id from
 * GroupCopyMapLogic and the record from GroupCopyMapRecordHolder, then fills in the state, the
 * arrows and the levels in turn. Each level is a GroupCopyIconPartLogic node, owned by
 * m_StagePartCache and built anew in every drawing. Drawing is started by paging and by syncs of
 * the player's own records while the map is shown.
 */
#include "guild/dungeon/GroupCopyMapView.h"

#include "campaign/CopyCfg.h"
#include "core/CommonConst.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/dungeon/GroupCopyDetailsLogic.h"
#include "guild/dungeon/GroupCopyHurtListView.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/GroupCopyWarPriceView.h"
#include "net/DataSynHelper.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

COMPONENT_TYPE(GroupCopyMapView) {}

// --- a level

GroupCopyIconPartLogic::GroupCopyIconPartLogic()
{
    partView.Init();
}

void GroupCopyIconPartLogic::UpdateView(const Level& level, int32_t currentLevel, bool isGray)
{
    const auto record = GroupCopyLevelRecordHolder::Instance().getRecord(std::to_string(level->levelID));
    // A level without a record counts as untouched, with progress 0.
    const double progress = record ? record->Process() : 0;
    // Being the current level goes before being passed. If level 12 is current, level 11 with
    // progress 1 is PASS and level 13 without progress is NO_PASS, while level 12 is CURRENT
    // whatever its progress.
    const StageState state = level->levelID == currentLevel ? StageState::CURRENT
                             : progress >= 1                ? StageState::PASS
                                                            : StageState::NO_PASS;
    const bool isCurrent = state == StageState::CURRENT;
    const bool isBoss = level->subtype == CopySubType::BOSS_SMALL || level->subtype == CopySubType::BOSS_BIG;
    // Both sizes of boss share one ground and differ in the plate above it. Ordinary levels get
    // the other ground and no plate name.
    const std::string_view ground =
        isBoss ? CommonConst::COPY_STAGE_DOWN_BIGBOSS_IMAGE : CommonConst::COPY_STAGE_DOWN_NOPASS_IMAGE;
    const std::string_view plate = level->subtype == CopySubType::BOSS_BIG ? CommonConst::COPY_STAGE_UP_BIGBOSS_IMAGE
                                   : isBoss                                ? CommonConst::COPY_STAGE_UP_SMALLBOSS_IMAGE
                                                                           : std::string_view();
    partView.SetDownAndUpIconRes(std::string(ground), std::string(plate), state);
    partView.SetBossImage(level->eliteLevelIcon);
    partView.RefreshPosition(level->subtype == CopySubType::BOSS_BIG);
    partView.SetStarState(false, 0);
    partView.SetUnlockTips(state, {});
    partView.SetHeroName(level->name);
    // Only the current level shows its progress, and only until it is complete.
    if (isCurrent && record && progress < 1)
    {
        partView.SetCopyProgress(static_cast<float>(progress));
    }
    // The bonus is shown on any unfinished level that has one, not just on the current one. The
    // count is already in percent: 5 is written as 5%.
    if (record && record->GetTotalBuffCount() > 0 && progress < 1)
    {
        partView.SetBuffValue(Text(TextKey::TeamBonus) + std::to_string(record->GetTotalBuffCount()) + "%");
    }
    partView.UpdateView(*level, state);
    // Grey has two causes: the whole chapter isn't under way, or this level is done.
    partView.SetGray(isGray || progress >= 1);
    // In a chapter that isn't under way the levels get neither animation nor tap actions. Nothing
    // old has to be removed, because ShowLevels gives every drawing new nodes.
    if (isGray)
    {
        return;
    }
    partView.SetCurrentStageAnimation(isCurrent);
    // The state is fixed at drawing time, so the map must be drawn again before a newly reached
    // level opens its details. Other levels only tell why they can't be fought.
    const auto click = [level, state]
    {
        state == StageState::CURRENT
            ? GroupCopyDetailsLogic::ShowView(level)
            : UIMsgTips::Show(state == StageState::PASS ? TextKey::StageIsPassed : TextKey::PassEarlierStages);
    };
    partView.SetUpIconDelegate(click);
    partView.SetDownIconDelegate([click](engine::SceneObject&) { click(); });
}

// --- the map

void GroupCopyMapView::OnBindViewElements()
{
    OnClick("BackPanel/BackBtn", [this] { Close(); });
    OnClick("Background/RightArrow", [] { GroupCopyMapLogic::Instance().NextMapButtonCallBack(); });
    OnClick("Background/LeftArrow", [] { GroupCopyMapLogic::Instance().PrevButtonCallBack(); });
    // The id is asked for at the tap, so the buttons, bound once, follow the player as he pages.
    OnClick("bangpaifuben/paiming", [] { GroupCopyHurtListViewLogic::Show(GroupCopyMapLogic::Instance().ChaterID()); });
    OnClick("bangpaifuben/zhanliping",
            [] { GroupCopyWarPriceViewLogic::ShowView(GroupCopyMapLogic::Instance().ChaterID()); });
}

void GroupCopyMapView::OnShowView()
{
    untilHidden += GroupCopyMainLogic::LeaveWithoutGuild();
    // The fights left come from the player's own records, so their arrival has to draw the map
    // again.
    untilHidden += DataSynHelper::WhenSynced<UserGroupCopyMapRecordHolder>([this] { UpdateView(); });
}

void GroupCopyMapView::UpdateView()
{
    const auto chapter =
        GroupCopyMapRecordHolder::Instance().GetRecordWithCfg(GroupCopyMapLogic::Instance().ChaterID());
    // Without a record the map stays as it was last drawn.
    if (!chapter)
    {
        return;
    }
    Find<Label>("NameOfMapLabel")->SetText(chapter->name);
    UITextureExtension::LoadTexture(Find<Picture>("LevelButtonPanel/Texture"), "Map/bg_map_PuTong");
    UITextureExtension::LoadTexture(Find<Picture>("LevelButtonPanel/Map"), "Map/" + chapter->chaterBg);
    ShowState(*chapter);
    ShowArrows(*chapter);
    ShowLevels(*chapter);
}

void GroupCopyMapView::ShowState(const GroupCopyMapRecord& chapter)
{
    const bool isOnGoing = chapter.status == GroupCopyCmd::ONGOING;
    const bool isFinished = chapter.status == GroupCopyCmd::FINISH;
    // Asked for without words around it, since it goes into a label of its own. It is empty once
    // the time is over, which hides that part even though the chapter is still under way.
    const std::string rewardTime = GroupCopyMainLogic::getRewardTipsByServerTime(chapter.rewardTime, false);
    Find("bangpaifuben/Label1")->SetActive(isOnGoing && !rewardTime.empty());
    Find<Label>("bangpaifuben/Label1/Label")->SetText(rewardTime);
    Find("bangpaifuben/Label2")->SetActive(isFinished);
    // Stands for every remaining state, so a locked chapter and one not yet started look the same
    // here.
    Find("bangpaifuben/Label3")->SetActive(!isOnGoing && !isFinished);
    Find("bangpaifuben/paiming")->SetActive(isOnGoing || isFinished);
    Find("bangpaifuben/zhanliping")->SetActive(isOnGoing || isFinished);

    const auto own = UserGroupCopyMapRecordHolder::Instance().getRecord(chapter.chaterID);
    Find("bangpaifuben/Label")->SetActive(isOnGoing);
    // Without an own record the player is taken to have both fights left. With leftFightCount 1
    // the label reads 1/2.
    Find<Label>("bangpaifuben/Label/Label")->SetText(own ? std::to_string(own->leftFightCount) + "/2" : "2/2");
}

void GroupCopyMapView::ShowArrows(const GroupCopyMapRecord& chapter)
{
    const GroupCopyLevelCfgHelper& levels = GroupCopyLevelCfgHelper::Instance();
    const auto next = levels.GetNextCfg(std::to_string(chapter.endLvID));
    const auto nextChapter = next ? GroupCopyMapCfgHelper::Instance().GetCfg(next->chaterID) : nullptr;
    const auto guild = GroupBaseDataHolder::Instance().get();
    // Much the same conditions as in NextMapButtonCallBack, so the arrow is missing where a tap
    // would mostly be refused. With a guild of level 4 and a next chapter that needs 5 it is
    // hidden, as it is on the last chapter.
    Find("Background/RightArrow")->SetActive(nextChapter && guild && guild->groupLevel >= nextChapter->unlockLv);
    // Going back needs only an earlier level; the guild's level isn't asked.
    Find("Background/LeftArrow")->SetActive(levels.GetPreviousCfg(chapter.startLvID) != nullptr);
}

void GroupCopyMapView::ShowLevels(const GroupCopyMapRecord& chapter)
{
    // The levels are built from nothing each time, so no picture, bonus or tap action of the
    // chapter shown before can remain.
    m_StagePartCache.clear();
    for (const auto& level : GroupCopyMapCfgHelper::levelIds(chapter.chaterID))
    {
        // The cache owns the node and keeps it beyond this loop. The reference is used only until
        // the next one is added.
        auto& node = m_StagePartCache.emplace_back(std::make_unique<GroupCopyIconPartLogic>());
        UIUtility::AddChildToTarget(Find("LevelButtonPanel/ButtonList"), node->GetViewRoot());
        node->GetViewRoot()->SetActive(true);
        // The record holds its current level as text while levels have numeric ids, hence the
        // parsing. Every state but ONGOING greys all levels and leaves them without tap actions.
        node->UpdateView(level, ParseInt(chapter.curLevelID), chapter.status != GroupCopyCmd::ONGOING);
    }
}
