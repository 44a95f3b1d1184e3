/*
 * Opens the window about another player from the server's answer, or shows a tip instead when the
 * answer carries no hero id.
 */
#include "social/ranking/UIRankingDetailInfoLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/UIRankingDetailInfoView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void UIRankingDetailInfoLogic::Show(const std::shared_ptr<RankService::MsgRankResponse>& response)
{
    SCRIPT_OVERRIDE("UIRankingDetailInfoLogic", "Show", response);
    if (!response)
    {
        return;
    }
    if (response->myrankinfo().herouuid().empty())
    {
        return UIMsgTips::Show(TextKey::PlayerShowsNoHeroes);
    }
    // The lambda shares ownership of the response, so the data lives until ShowInfo takes it,
    // whenever the view calls back.
    UIManager::Instance().OpenView<UIRankingDetailInfoView>([response](UIRankingDetailInfoView& view)
                                                            { view.ShowInfo(response); });
}

bool UIRankingDetailInfoLogic::IsShow()
{
    return UIManager::Instance().IsOnShowing(UIRankingDetailInfoView::Id);
}
