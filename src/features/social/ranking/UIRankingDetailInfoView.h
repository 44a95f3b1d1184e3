/*
 * Declares a window that ShowInfo fills from one response, which it keeps along with the role
 * model on display.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <memory>

class RoleModel;
namespace RankService
{
class BaseRankInfo;
class MsgRankResponse;
} // namespace RankService

/// Another player: how he looks, his places in the rankings and his teams.
class UIRankingDetailInfoView : public UIBaseView
{
    COMPONENT(UIRankingDetailInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RankingDetailInfo;

    // Both are defined in the source file: RoleModel is only declared here, and a unique_ptr
    // cannot delete an incomplete type.
    UIRankingDetailInfoView();
    ~UIRankingDetailInfoView() override;

    void ShowInfo(const std::shared_ptr<RankService::MsgRankResponse>& response);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitUIView() override;
    void ViewWillDestroy() override;

    void ShowPlayer() const;
    void ShowPlaces(const RankService::BaseRankInfo& info) const;
    void ShowModel() const;

    // Null until the first ShowInfo; ShowPlayer and ShowModel rely on it.
    std::shared_ptr<RankService::MsgRankResponse> rankResponse;
    std::unique_ptr<RoleModel> m_roleModel;
};
