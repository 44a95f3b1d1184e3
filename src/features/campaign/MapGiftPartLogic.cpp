/*
 * Draws a chapter's row of star boxes and opens the gift of a box that is tapped. The functions of
 * MapGiftPartView paint any row they are given, while MapGiftPartLogic owns one row, made from a
 * template. InitView has to come first: it makes the row and fills it through UpdateView, which
 * can then be called again whenever the stars or boxes change. Both the states of the boxes and
 * the count of stars are read from CopyDataMgr at each update.
 */
#include "campaign/MapGiftPartLogic.h"

#include "campaign/CopyDataMgr.h"
#include "campaign/MapGiftLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

#include <algorithm>

using engine::SceneObject;
using UIUtility::Find;

std::string MapGiftPartView::PathFor(size_t boxes)
{
    return FormatText("Assets/Prefab/UI/MainCity/Copy/Part/PART_MapGift_{0}.prefab", boxes);
}

std::string MapGiftPartView::GetBoxName(int32_t state, int32_t box)
{
    // Each box has two pictures in a row, the second for when it is taken: box 2 has 3 before that
    // and 4 after.
    const int32_t picture = 2 * box - (state == CopyDataMgr::STATE_GIFT_GETED ? 0 : 1);
    return std::string(CommonConst::COPY_BOX_IMAGE_NAME_PREFIX) + std::to_string(picture);
}

SceneObject* MapGiftPartView::BoxOf(const SceneObject& row, int32_t box)
{
    return row.FindChild("Button" + std::to_string(box));
}

void MapGiftPartView::ShowBoxes(SceneObject& row, const WorldMapCfg& chapter,
                                const std::function<void(int32_t box)>& onClick)
{
    int32_t box = 0;
    for (const int32_t stars : chapter.rewardStarList)
    {
        ++box;
        SceneObject* const button = BoxOf(row, box);
        // A list longer than the row's buttons ends here; the boxes before are already painted.
        if (!button)
        {
            return;
        }
        const int32_t state = CopyDataMgr::Instance().GetStateGift(chapter, box);
        Find(*button, "fx_baoxiang")->SetActive(state == CopyDataMgr::STATE_GIFT_CAN);
        Find<engine::Sprite>(*button, "Background")->SetSpriteName(GetBoxName(state, box));
        Find<engine::Label>(*button, "PART_BoxStar/StarNum")->SetText(std::to_string(stars));
        UIUtility::SetClick(*button, "", [onClick, box] { onClick(box); });
    }
}

void MapGiftPartView::ShowStars(SceneObject& row, const WorldMapCfg& chapter)
{
    // The last entry serves as the total, so the list has to be in ascending order. With steps 3
    // and 6, a player with 7 stars reads "6/6".
    const int32_t total = chapter.rewardStarList.empty() ? 0 : chapter.rewardStarList.back();
    const int32_t stars = std::min(CopyDataMgr::Instance().GetCountStar(chapter), total);
    Find<engine::Label>(row, "Star_Bg/Label")->SetText(FormatText("{0}/{1}", stars, total));
}

float MapGiftPartView::ProgressOf(const WorldMapCfg& chapter, int32_t stars)
{
    const std::vector<int32_t>& steps = chapter.rewardStarList;
    // Keeps the division below from a total of zero.
    if (steps.empty() || steps.back() <= 0)
    {
        return 0;
    }
    const auto share = [](auto part, auto whole) { return static_cast<float>(part) / static_cast<float>(whole); };
    // The index of the first step not yet reached is also the number of boxes reached. With steps
    // 2 and 10, 2 stars give the larger of 0.2 and 1/2, so 0.5; 6 stars give 0.6; 12 stars are cut
    // to 1.
    const auto next = std::ranges::find_if(steps, [stars](int32_t step) { return stars < step; });
    return std::min(std::max(share(stars, steps.back()), share(next - steps.begin(), steps.size())), 1.0f);
}

bool MapGiftPartLogic::InitView(const Chapter& chapter)
{
    // A row from an earlier call is destroyed first, or it would stay on the map with nothing
    // pointing to it.
    Close();
    m_ViewRoot = chapter->rewardNumber > 0 ? UIPoolManager::Instance().GetUITemplate(
                                                 MapGiftPartView::PathFor(static_cast<size_t>(chapter->rewardNumber)))
                                           : nullptr;
    if (m_ViewRoot)
    {
        UpdateView(chapter);
    }
    return m_ViewRoot != nullptr;
}

void MapGiftPartLogic::UpdateView(const Chapter& chapter)
{
    SCRIPT_OVERRIDE("MapGiftPartLogic", "UpdateView", chapter);
    if (m_ViewRoot)
    {
        // Stored before the taps are set, since RewardBoxCallback reads the chapter from here. The
        // taps also hold this object, so it must outlive the row.
        m_WorldMapCfg = chapter;
        MapGiftPartView::ShowBoxes(*m_ViewRoot, *chapter,
                                   [this](int32_t box)
                                   { RewardBoxCallback(MapGiftPartView::BoxOf(*m_ViewRoot, box)); });
        MapGiftPartView::ShowStars(*m_ViewRoot, *chapter);
        Find<engine::Slider>(*m_ViewRoot, "ExpProgress")
            ->SetValue(MapGiftPartView::ProgressOf(*chapter, CopyDataMgr::Instance().GetCountStar(*chapter)));
    }
}

void MapGiftPartLogic::RewardBoxCallback(const SceneObject* box) const
{
    SCRIPT_OVERRIDE("MapGiftPartLogic", "RewardBoxCallback", box);
    // Finds the number again by comparing the tapped object with each button of the row.
    for (int32_t i = 1; i <= m_WorldMapCfg->rewardNumber; ++i)
    {
        if (MapGiftPartView::BoxOf(*m_ViewRoot, i) == box &&
            CopyDataMgr::Instance().GetStateGift(*m_WorldMapCfg, i) != CopyDataMgr::STATE_GIFT_GETED)
        {
            return MapGiftLogic::ShowView(m_WorldMapCfg, i);
        }
    }
}

void MapGiftPartLogic::SetPosition(engine::Vec2 position)
{
    if (m_ViewRoot)
    {
        m_ViewRoot->SetLocalPosition({position.x, position.y, 0});
    }
}

void MapGiftPartLogic::Close()
{
    SCRIPT_OVERRIDE("MapGiftPartLogic", "Close");
    if (m_ViewRoot)
    {
        m_ViewRoot->Destroy();
        // With no row, UpdateView and SetPosition do nothing until the next InitView.
        m_ViewRoot = nullptr;
    }
}
