/*
 * Turns plain arena values into what a window shows: which action its button offers, and how a row
 * of marks stands for the battles of a series. It keeps no state.
 */
#include "peakarena/PeakArenaHelper.h"

#include "core/GameDebug.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"

PeakArenaOperateState PeakArenaHelper::GetOperateState(int32_t cdTime, int32_t remainCount)
{
    // The count goes before the cooldown: with 30 seconds left and no challenge left, the answer
    // is BuyMoreTimes.
    if (remainCount < 1)
    {
        return PeakArenaOperateState::BuyMoreTimes;
    }
    return cdTime > 0 ? PeakArenaOperateState::ResetCD : PeakArenaOperateState::Challenge;
}

void PeakArenaHelper::UpdateSpriteGrid(engine::SceneObject* grid, const std::vector<bool>& results)
{
    if (!grid)
    {
        return;
    }
    const auto marks = grid->Children();
    if (marks.empty())
    {
        return GameDebug::LogError("no children to hide!");
    }
    for (size_t i = 0; i < marks.size(); ++i)
    {
        if (i < results.size())
        {
            marks[i]->GetOrAdd<engine::Sprite>()->SetSpriteName(results[i] ? "ect_DianFeng_01" : "ect_DianFeng_02");
        }
        // With three marks and the results true and false, the first two get their sprites and the
        // third is hidden.
        marks[i]->SetActive(i < results.size());
    }
    if (auto* const container = grid->Get<engine::LayoutContainer>())
    {
        container->LayOutNow(); // it appears later, but in order
    }
    // Results beyond the last mark have no place to appear and are only logged.
    if (results.size() > marks.size())
    {
        GameDebug::Log("resultSet count", results.size());
        GameDebug::LogWithFormat(engine::LogKind::Error, "children index out of bound:{0},children count:{1}",
                                 marks.size(), marks.size());
    }
}
