/*
 * Shows the arena's last champion with a button to worship him. InitChampionInfo has to run first,
 * as it stores the two objects that the other methods use and ties the button to its handler and
 * red point. UpdateChampionInfo then shows the champion's box or the vacant note, and Worship
 * handles the click.
 */
#include "social/ranking/UILastChampionInfo.h"

#include "engine/ui/Button.h"
#include "maincity/HotPoint.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "social/ranking/RankingRow.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipLogic.h"

using engine::Button;
using engine::SceneObject;

namespace
{
constexpr const char* WorshipButton = "WorshipButton";
} // namespace

void UILastChampionInfo::InitChampionInfo(SceneObject& box, SceneObject& vacant)
{
    m_box = &box;
    m_vacant = &vacant;
    // Neither shows until UpdateChampionInfo has decided between them.
    box.SetActive(false);
    vacant.SetActive(false);
    // The handler keeps this, so the object must stay where it is for as long as the button can be
    // clicked.
    UIUtility::SetClick(box, WorshipButton, [this] { Worship(); });
    HotPoint::Follow(RedPointType::RANKING_ARENA_CHAMPION, UIUtility::Find(box, WorshipButton));
}

void UILastChampionInfo::UpdateChampionInfo(eRankingType ranking) const
{
    const bool isArena = ranking == eRankingType::AREN;
    const auto champion = UIWorshipDataMgr::Instance().GetWorshipInfo();
    m_box->SetActive(isArena && champion);
    m_vacant->SetActive(isArena && !champion);
    // The box is active only if there is a champion, so he can be dereferenced below.
    if (!m_box->IsActive())
    {
        return;
    }
    const PlayerPlate plate{.name = champion->username(),
                            .level = champion->level(),
                            .portrait = champion->imageid(),
                            .frame = champion->headframe(),
                            .fashion = FashionUsed(champion->fashionusage()),
                            .sex = static_cast<eSex>(champion->sex()),
                            .vip = champion->vip()};
    plate.Show(*UIUtility::Find(*m_box, "Plate"));
    GameUtil::GrayBtn(UIUtility::Find<Button>(*m_box, WorshipButton), !UIWorshipDataMgr::Instance().CanWorship());
}

void UILastChampionInfo::Worship() const
{
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::WORSHIP, true))
    {
        return UIMsgTips::Show(TextKey::WorshipIsClosed);
    }
    // The button's gray state dates from the last update, so the click asks anew.
    if (!UIWorshipDataMgr::Instance().CanWorship())
    {
        return UIMsgTips::Show(TextKey::CantWorshipNow);
    }
    // The callback holds the box and not this, so it does not need this object when it runs.
    UIWorshipLogic::StarWorship(
        [box = m_box]
        {
            if (box)
            {
                GameUtil::GrayBtn(UIUtility::Find<Button>(*box, WorshipButton),
                                  !UIWorshipDataMgr::Instance().canWorship());
            }
        });
}
