#pragma once

#include "lineup/EmbattleRoleInfo.h"
#include "peakarena/EmbattleDataMgr.h"
#include "ui/BaseView.h"

#include <array>
#include <functional>
#include <memory>
#include <string>

class Embattle3DShowView;
class EmbattleHeroSelectView;
class EmbattleMagicSelectView;

/// The buttons that choose which heroes are listed.
enum class EnbattleButtonEnum : int32_t
{
    AllBtn,
    FrontBtn,
    MiddleBtn,
    RearBtn,
};

/// The window on which the player arranges several teams: the stage with the present one, the enemy's team that meets
/// it, and the heroes to choose from. Its stage, list and weapon are those of the common lineup window.
class UIEmbattle : public FRP::BaseView<UIEmbattle, EmbattleDataMgr::DataPointer>
{
    COMPONENT(UIEmbattle, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Peak_EmbattleView;

    using Click = FRP::IEventStream<FP::Dummy>;
    using HeroClick = FRP::IEventStream<std::string>; // the hero's uuid

    UIEmbattle();
    ~UIEmbattle() override;

    HeroClick ModelClickEvt;
    HeroClick BottomHeadClickEvt;
    Click OncloseBtnClick;
    Click OnallBtnClick;
    Click OnfroutBtnClick;
    Click OnmiddleBtnClick;
    Click OnbackBtnClick;
    Click OnmagicChangeBtnClick;
    Click Ontoggle_1Click;
    Click Ontoggle_2Click;
    Click Ontoggle_3Click;
    Click OnconfirmBtnClick;
    Click OnfireBtnClick;
    Click OnnextTeamBtnClick;

    void HightLightBtn(EnbattleButtonEnum whichBtn);
    /// The panels leave, then the callback runs and the window closes.
    void RunHideAnimation(std::function<void()> callback);
    /// In place of filling the team with the strongest who are free.
    void ActiveAutoEmbattleBtn(std::function<void()> callback);

private:
    static constexpr size_t TeamTabs = 3;

    void InitViewProperty() override { Property().isDisposable = true; }
    void OnBindViewElements() override;
    void InitUIView() override;
    void InitReactiveEvents() override;
    void AfterShowView() override;
    void Activated() override;
    void OnUpdate() override;
    void ViewWillDestroy() override;

    void UpdateDataAndUI(const EmbattleDataMgr::DataPointer& data) override;
    void DrawMagic(const EmbattleData& data) const;
    void DrawRival(const EmbattleData& data);
    void DrawTeamTabs(const EmbattleData& data) const;
    void DrawHeroes(const EmbattleData& data);
    void DrawButtons(const EmbattleData& data) const;
    EmbattleRoleInfo HeadOf(const EmbattleData& data, const EmbattleData::Role& hero);

    FRP::EventStream<FP::Dummy> TeamTabClicks(size_t team);
    void ClickHead(const std::string& hero);
    void AutoEmbattleCallback();

    std::unique_ptr<Embattle3DShowView> m_stage;
    std::unique_ptr<EmbattleHeroSelectView> m_heroes;
    std::unique_ptr<EmbattleMagicSelectView> m_magic;
    std::array<Ref<Toggle>, TeamTabs> m_teamTabs;
    FRP::EventStream<FP::Dummy> m_close;
    FRP::EventStream<std::string> m_headClicks;
    std::string m_clickedHead; // while its click is handled
    size_t m_shownTeam = 0;
    std::shared_ptr<const ITeamInfo> m_shownRival;
};
