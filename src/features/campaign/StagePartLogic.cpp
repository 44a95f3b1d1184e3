/*
 * Works out how the player stands with one level and drives a StagePartView to show it. InitView
 * comes first, since UpdateView gives up without a view root. UpdateView keeps the level and its
 * StageState, and the icons, texts, flash and later taps read these two. CopyDataMgr supplies the
 * progress, StageBubbleDataMgr the last win.
 */
#include "campaign/StagePartLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/StageBubbleDataMgr.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "ui/SceneObjectExtension.h"

namespace
{

// The order of the tests decides: a level that isn't open is NO_OPEN whatever its stars, and the
// current level counts as PASS once it has a star. CURRENT and NO_PASS are thus both open levels
// without stars.
StageState StateOf(const std::shared_ptr<const CopyCfg>& level, const CopyCfg& current)
{
    CopyDataMgr& progress = CopyDataMgr::Instance();
    if (!progress.IsOpenLevel(level))
    {
        return StageState::NO_OPEN;
    }
    if (progress.GetCopyLevelRecordByLevelID(level->levelID)->passStar >= 1)
    {
        return StageState::PASS;
    }
    return level->levelID == current.levelID ? StageState::CURRENT : StageState::NO_PASS;
}

} // namespace

void StagePartLogic::InitView()
{
    SCRIPT_OVERRIDE("StagePartLogic", "InitView");
    m_StagePartView.Init();
}

void StagePartLogic::UpdateView(const Level& level, const Level& current, const StageMarkers& markers,
                                engine::SceneObject* scene)
{
    SCRIPT_OVERRIDE("StagePartLogic", "UpdateView", level, current, markers.ground, markers.bossGround,
                    markers.smallBoss, markers.bigBoss, scene);
    if (!level || !current || !m_StagePartView.GetViewRoot())
    {
        return;
    }
    m_TargetCopyCfg = level;
    m_StageState = StateOf(level, *current);
    // Undoes what an earlier Update3DBossView hid. It has to precede ShowIcons, which then hides
    // again the parts this level doesn't use, such as the stars.
    m_StagePartView.ShowOtherView(true);
    ShowIcons();
    if (m_StageState == StageState::CURRENT)
    {
        m_StagePartView.ShowMarkers(markers, level->subtype);
    }
    ShowTexts();
    m_StagePartView.RefreshPosition(level->subtype == CopySubType::BOSS_BIG);
    FlashIfNew();
    m_StagePartView.SetCurrentStageAnimation(m_StageState == StageState::CURRENT);
    m_StagePartView.UpdateView(*level, m_StageState);
    // The old model goes before a new one is made; otherwise models would pile up with each
    // refresh.
    m_StagePartView.DeleteBossModel();
    if (scene)
    {
        const int32_t stars = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level->levelID)->passStar;
        m_StagePartView.Update3DBossView(*scene, *level, m_StageState, stars);
    }
    // Last, because the boss plate's tap can be bound only once Update3DBossView has made the
    // plate.
    BindTaps();
}

void StagePartLogic::ShowIcons()
{
    const int32_t subtype = m_TargetCopyCfg->subtype;
    const bool isBoss = subtype == CopySubType::BOSS_SMALL || subtype == CopySubType::BOSS_BIG;
    const std::string_view down =
        isBoss ? CommonConst::COPY_STAGE_DOWN_BIGBOSS_IMAGE : CommonConst::COPY_STAGE_DOWN_NOPASS_IMAGE;
    // An ordinary level gets an empty name here, and the view then hides its plate.
    const std::string_view up = subtype == CopySubType::BOSS_BIG ? CommonConst::COPY_STAGE_UP_BIGBOSS_IMAGE
                                : isBoss                         ? CommonConst::COPY_STAGE_UP_SMALLBOSS_IMAGE
                                                                 : std::string_view();
    m_StagePartView.SetDownAndUpIconRes(std::string(down), std::string(up), m_StageState);
    m_StagePartView.SetBossImage(m_TargetCopyCfg->eliteLevelIcon);

    const int32_t stars = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(m_TargetCopyCfg->levelID)->passStar;
    m_StagePartView.SetStarState(stars > 0 && CopyDataMgr::IsCountStar(*m_TargetCopyCfg), stars);
}

void StagePartLogic::ShowTexts()
{
    m_StagePartView.SetUnlockTips(m_StageState, m_TargetCopyCfg->tipsUnlock);
    m_StagePartView.SetHeroName(m_TargetCopyCfg->tipsName);
}

/// The level that a win has just opened.
void StagePartLogic::FlashIfNew()
{
    StageBubbleDataMgr& won = StageBubbleDataMgr::Instance();
    const int32_t level = m_TargetCopyCfg->levelID;
    const bool isNew = m_TargetCopyCfg->levelType == CopyType::COPY_TYPE_NORMAL  ? won.NormalCopyShowBubble(level)
                       : m_TargetCopyCfg->levelType == CopyType::COPY_TYPE_ELITE ? won.EliteCopyShowBubble(level)
                                                                                 : false;
    m_StagePartView.SetOpenEffect(isNew);
    // Forgetting the win here makes the flash happen once: after a win at 101, the level whose
    // previousLevelID is 101 flashes, the record becomes 0, and the next UpdateView finds nothing
    // new. Only the two types tested above can get here, so not normal means elite.
    if (isNew)
    {
        m_TargetCopyCfg->levelType == CopyType::COPY_TYPE_NORMAL ? won.ClearNormalCopyRecord()
                                                                 : won.ClearEliteCopyReward();
    }
}

// The handlers capture this, so the object must outlive them and stay where it is. For a one-time
// level only the ground icon is bound.
void StagePartLogic::BindTaps()
{
    m_StagePartView.SetDownIconDelegate([this](engine::SceneObject& icon) { SetDownCallback(&icon); });
    if (!IsOneTimeLevel())
    {
        m_StagePartView.SetUpIconDelegate([this] { SetUpCallback(); });
        m_StagePartView.SetBossUIDelegate([this] { SetUpCallback(); });
    }
}

void StagePartLogic::SetActive(bool isActive)
{
    SCRIPT_OVERRIDE("StagePartLogic", "SetActive", isActive);
    m_StagePartView.SetActive(isActive);
}

bool StagePartLogic::IsActive() const
{
    SCRIPT_OVERRIDE_RESULT("StagePartLogic", "IsActive");
    return SceneObjectExtension::IsTruelyActive(m_StagePartView.GetViewRoot());
}

void StagePartLogic::ShowFinishEffect()
{
    SCRIPT_OVERRIDE("StagePartLogic", "ShowFinishEffect");
    m_StagePartView.SetOpenEffect(true);
}

// Only takes the model away; a new one comes with the next UpdateView that is given a scene.
void StagePartLogic::RefreshBossModel()
{
    SCRIPT_OVERRIDE("StagePartLogic", "RefreshBossModel");
    m_StagePartView.DeleteBossModel();
}

void StagePartLogic::Close()
{
    SCRIPT_OVERRIDE("StagePartLogic", "Close");
    m_StagePartView.Close();
    // The level itself is kept, so GetCopyId still returns its id after this.
    m_StageState = StageState::NONE;
}

bool StagePartLogic::IsOneTimeLevel() const
{
    SCRIPT_OVERRIDE_RESULT("StagePartLogic", "IsOneTimeLevel");
    return m_TargetCopyCfg && m_TargetCopyCfg->subtype == CopySubType::ONCE;
}

int32_t StagePartLogic::GetCopyId() const
{
    return m_TargetCopyCfg ? m_TargetCopyCfg->levelID : 0;
}

void StagePartLogic::SetUpCallback()
{
    SCRIPT_OVERRIDE("StagePartLogic", "SetUpCallback");
    SetDownCallback(nullptr);
}

void StagePartLogic::SetDownCallback(engine::SceneObject* icon)
{
    SCRIPT_OVERRIDE("StagePartLogic", "SetDownCallback", icon);
    // NO_OPEN and NO_PASS never open the details, PASS does so only where IsLoop holds, and
    // CURRENT always does. The icon plays no part in this choice, which is why SetUpCallback can
    // pass null.
    const bool isClosed = m_StageState == StageState::NO_OPEN || m_StageState == StageState::NO_PASS;
    const bool isDone = m_StageState == StageState::PASS && !CopyDataMgr::IsLoop(*m_TargetCopyCfg);
    if (!isClosed && !isDone)
    {
        CopyLevelDetailsLogic::NormalShowView(m_TargetCopyCfg);
    }
}
