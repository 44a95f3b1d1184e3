/*
 * Controls the rankings' window and remembers which ranking was chosen. Show opens it on
 * curSelectRankType. A choice in the menu sends the request and calls ClickAction; the answer
 * arrives in UpdateList, which passes it to the view with lastSelect, so that a new ranking can be
 * told from the same one asked for again.
 */
#include "social/ranking/UIRankingLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingCfg.h"
#include "social/ranking/UIRankingView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

namespace
{

/// None while the window is closed.
UIRankingView* OpenRankingView()
{
    return UIRankingLogic::IsShow() ? UIManager::Instance().GetView<UIRankingView>() : nullptr;
}

} // namespace

bool UIRankingLogic::Show()
{
    SCRIPT_OVERRIDE_RESULT("UIRankingLogic", "Show");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::RANKING, true))
    {
        return false;
    }
    UIManager::Instance().OpenView<UIRankingView>([](UIRankingView& view)
                                                  { view.GotoRanking(Instance().curSelectRankType); });
    return true;
}

void UIRankingLogic::GotoRanking(eRankingType ranking)
{
    SCRIPT_OVERRIDE("UIRankingLogic", "GotoRanking", ranking);
    // Tested before the window opens, so a ranking missing from the table gives only the message
    // box.
    if (!RankingCfgHelper::Instance().Contains(ranking))
    {
        UIMsgBox::Show(Text(TextKey::RankingIsMissing));
        return;
    }
    if (!Show())
    {
        return;
    }
    if (UIRankingView* const view = OpenRankingView())
    {
        // Show opens the window on the remembered ranking, so the wanted one still has to be
        // chosen.
        view->GotoRanking(ranking);
    }
}

void UIRankingLogic::UpdateList(const RankService::MsgRankResponse& response)
{
    SCRIPT_OVERRIDE("UIRankingLogic", "UpdateList", response);
    if (UIRankingView* const view = OpenRankingView())
    {
        view->UpdateList(response, Instance().lastSelect);
    }
}

bool UIRankingLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("UIRankingLogic", "IsShow");
    return UIManager::Instance().IsOnShowing(UIRankingView::Id);
}

bool UIRankingLogic::IsActiveMyInfo()
{
    SCRIPT_OVERRIDE_RESULT("UIRankingLogic", "IsActiveMyInfo");
    const auto* const view = UIManager::Instance().GetView<UIRankingView>();
    return view && view->IsActiveMyInfo();
}

void UIRankingLogic::ClickAction(eRankingType ranking)
{
    // The old choice is saved before it is overwritten. Going from 101 to 301 leaves lastSelect at
    // 101; choosing 301 again makes both 301, and the list counts as unchanged.
    lastSelect = curSelectRankType;
    curSelectRankType = ranking;
}

void RankingUtils::OpenRankingByCareer()
{
    UIRankingLogic::GotoRanking(eRankingType::AREN);
}

void RankingUtils::OpenRankingByCareer(int32_t)
{
    OpenRankingByCareer();
}
