/*
 * Shows the result after a lost battle and leaves the way onward, by countdown or by a click on
 * the background, to PeakResultNext.
 */
#include "peakarena/PeakResultLose.h"

#include "peakarena/PeakArenaHelper.h"

COMPONENT_TYPE(PeakResultLose) {}

void PeakResultLose::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    // Goes through m_next so that the countdown stops as well.
    Property().colliderEvent = [this] { m_next.HideResultView(); };
}

void PeakResultLose::InitReactiveEvents()
{
    constexpr int32_t DefaultTime = 3;
    // Begin must come first: it makes the stream that CloseWhenHide is then asked for.
    m_next.Begin(*Find("offset"), DefaultTime);
    OnClose = m_next.CloseWhenHide();
    OnnextBtnClick = Clicks("offset/ToIndex");
    OndetailBtnClick = Clicks("offset/hurtValuButton");
    OnequipBtnClick = Clicks("offset/Lose/ToAddHeroBtn");
    OnstarBtnClick = Clicks("offset/Lose/ToRoleBtn");
    OnskillBtnClick = Clicks("offset/Lose/ToHeroBtn");
    OnmagicBtnClick = Clicks("offset/Lose/ToMagicBtn");
}

void PeakResultLose::UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data)
{
    PeakArenaHelper::UpdateSpriteGrid(Find("offset/Lose/LoseTimes"), data->resultList);
    m_next.Update(data->IsFinal());
    // Less than one second left counts as a loss by time, and exactly one of the two hints is
    // shown.
    const bool isOvertime = data->battleRemainTime < 1;
    Find("offset/Lose/Overtime")->SetActive(isOvertime);
    Find("offset/Lose/star1")->SetActive(!isOvertime);
}
