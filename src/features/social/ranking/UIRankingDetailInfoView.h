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
    using Data = std::shared_ptr<RankService::MsgRankResponse>;

    UIRankingDetailInfoView();
    ~UIRankingDetailInfoView() override;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitUIView() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void ViewWillDestroy() override;

    void ShowPlayer() const;
    void ShowPlaces(const RankService::BaseRankInfo& info) const;
    void ShowModel() const;

    Data rankResponse;
    std::unique_ptr<RoleModel> m_roleModel;
};
