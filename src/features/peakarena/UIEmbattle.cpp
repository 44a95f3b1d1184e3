/*
 * Shows the present team and turns what the player does into event streams; the window itself
 * changes no lineup. Subscribers handle the clicks, and a new data sample comes back through
 * UpdateDataAndUI, which redraws the parts. The stage, hero and weapon views must exist before the
 * other set-up steps and the drawing use them. Between draws the window remembers the team and
 * rival last shown, and the head whose click is being handled, to tell the player's actions from
 * its own redrawing and to avoid needless work.
 */
#include "peakarena/UIEmbattle.h"

#include "battle/units/BattleOffsetUtil.h"
#include "campaign/CopyTweenHelper.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "lineup/Embattle3DShowView.h"
#include "lineup/EmbattleBaseLogic.h"
#include "lineup/EmbattleHeroSelectView.h"
#include "lineup/EmbattleMagicSelectView.h"
#include "peakarena/TeamInfoItem.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(UIEmbattle) {}

namespace
{

constexpr engine::Vec3 StagePlace{1000, 0, 0}; // away from all else that the 3D layer shows
// Team indices start at 0, so this is the third of the three tabs.
constexpr int32_t LastTeamIndex = 2;

constexpr const char* RivalPanel = "TopPanelWidget/RivalTeamPanel";
constexpr const char* ConfirmPath = "Adapter3/SingleTeamOperate/Qieding";
constexpr const char* FightPath = "Adapter3/SingleTeamOperate/ChuZhan";
constexpr const char* NextTeamPath = "Adapter3/SingleTeamOperate/NextTeamBtn";

} // namespace

UIEmbattle::UIEmbattle()
{
    autoRefreshWhenActive = false; // a box that closes over it has changed nothing
}

UIEmbattle::~UIEmbattle() = default;

// --- life

void UIEmbattle::OnBindViewElements()
{
    // InitUIView and InitReactiveEvents use these views without a check for null, so they have to
    // be made here.
    m_stage = std::make_unique<Embattle3DShowView>();
    m_heroes = std::make_unique<EmbattleHeroSelectView>(*Owner());
    m_magic = std::make_unique<EmbattleMagicSelectView>(*Owner());
    for (size_t team = 0; team < TeamTabs; ++team)
    {
        // The object names count from 1: team 0 has the tab "1_Dui".
        m_teamTabs[team] = Find<Toggle>("Adapter2/MultipleTeamOperate/" + std::to_string(team + 1) + "_Dui");
    }
    ActiveAutoEmbattleBtn([this] { AutoEmbattleCallback(); });
}

void UIEmbattle::InitUIView()
{
    if (SceneObject* stage = Add3DModelToBackGround(m_stage->GetViewRoot()))
    {
        stage->SetLocalPosition(StagePlace);
    }
}

void UIEmbattle::InitReactiveEvents()
{
    // Copies of a stream share their subscribers, so firing m_close in RunHideAnimation reaches
    // whoever listens to OnClose.
    m_close = {};
    OnClose = m_close; // the panels leave first
    OncloseBtnClick = Clicks("FanHui");
    OnconfirmBtnClick = Clicks(ConfirmPath);
    OnfireBtnClick = Clicks(FightPath);
    OnnextTeamBtnClick = Clicks(NextTeamPath);

    // Makes a stream, gives the view a callback that fires it, and returns the stream for
    // subscribers. The callback holds its own copy and needs nothing of the window.
    const auto bind = [](auto setCallback)
    {
        const FRP::EventStream<FP::Dummy> clicks;
        setCallback([clicks] { clicks.Fire({}); });
        return clicks;
    };
    OnallBtnClick = bind([this](auto fire) { m_heroes->SetAllHeroCallback(fire); });
    OnfroutBtnClick = bind([this](auto fire) { m_heroes->SetFrontHeroCallback(fire); });
    OnmiddleBtnClick = bind([this](auto fire) { m_heroes->SetMiddleHeroCallback(fire); });
    OnbackBtnClick = bind([this](auto fire) { m_heroes->SetBackHeroCallback(fire); });
    OnmagicChangeBtnClick = bind([this](auto fire) { m_magic->SetMagicChangeCallback(fire); });
    // These two callbacks do nothing on purpose, as the window has no stream for them.
    m_heroes->SetLeftHeroCallback([] {});
    m_heroes->SetRightHeroCallback([] {});

    Ontoggle_1Click = TeamTabClicks(0);
    Ontoggle_2Click = TeamTabClicks(1);
    Ontoggle_3Click = TeamTabClicks(2);

    m_headClicks = {};
    BottomHeadClickEvt = m_headClicks;
    const FRP::EventStream<std::string> modelClicks;
    ModelClickEvt = modelClicks;
    m_stage->SetTouchHeroModelCallback(
        [modelClicks](const std::string& templateId)
        {
            // The stage reports template ids, while subscribers expect uuids. The main role's uuid
            // is taken from his own record, and the other heroes are looked up by their template.
            const auto& player = GameData::MainRole();
            modelClicks.Fire(templateId == player->TemplateId() ? player->UUID()
                                                                : GameData::Instance().ConvertTempToUUID(templateId));
        });
}

FRP::EventStream<FP::Dummy> UIEmbattle::TeamTabClicks(size_t team)
{
    const FRP::EventStream<FP::Dummy> clicks;
    UIUtility::SetToggleEventDelegate(m_teamTabs[team].Get(),
                                      [this, team, clicks]
                                      {
                                          // The toggle's value drops the tab that is being
                                          // switched off, and the comparison drops the one that
                                          // drawing switches on. With team 0 shown, a press on the
                                          // second tab passes, since 1 differs from 0.
                                          // UpdateDataAndUI then sets m_shownTeam to 1 before it
                                          // marks the tab, so this marking fires no second click.
                                          if (m_teamTabs[team]->Value() && team != m_shownTeam)
                                          {
                                              clicks.Fire({});
                                          }
                                      });
    return clicks;
}

void UIEmbattle::AfterShowView()
{
    // Without data there is nothing to arrange, so the window closes before its panels come in.
    if (!DataSample())
    {
        return Close();
    }
    CopyTweenHelper::EnterAnimation(Owner(), CopyTweenType::TweenPosition);
}

void UIEmbattle::RunHideAnimation(std::function<void()> callback)
{
    // The lambda holds the stream and the callback instead of the window, so it doesn't depend on
    // the window's life. The callback runs before the stream tells subscribers to close.
    CopyTweenHelper::QuitAnimation(Owner(), CopyTweenType::TweenPosition,
                                   [close = m_close, callback = std::move(callback)]
                                   {
                                       callback();
                                       close.Fire({});
                                   });
}

void UIEmbattle::Activated()
{
    m_stage->OnActive();
}

void UIEmbattle::OnUpdate()
{
    m_stage->Update();
}

void UIEmbattle::ViewWillDestroy()
{
    m_stage->OnDestory();
}

// --- what it shows

void UIEmbattle::UpdateDataAndUI(const EmbattleDataMgr::DataPointer& data)
{
    if (!data)
    {
        return;
    }
    // Set before DrawTeamTabs, which uses it as an index into the tabs and whose marking is
    // compared with it. With several teams the index must lie from 0 to 2.
    m_shownTeam = static_cast<size_t>(data->curTeamIndex);
    DrawMagic(*data);
    UIUtility::SetText(*Owner(), "YingXiong/Power/Label", std::to_string(data->Power()));
    DrawRival(*data);
    DrawTeamTabs(*data);
    DrawHeroes(*data);
    // One list serves both for the models and for their offset, so the two always agree.
    const EmbattleData::RoleList roles = data->MidTeamHeros();
    m_stage->UpdateEmbattleStanceScene(roles, data->curSelectHero, BattleOffsetUtil::GetRoleBattleOffset(roles), false);
    DrawButtons(*data);
    if (data->curSelectHero)
    {
        EmbattleBaseLogic::PlayHeroSound(data->curSelectHero->TemplateId());
    }
}

void UIEmbattle::DrawMagic(const EmbattleData& data) const
{
    const auto weapon = GameData::Instance().GetMagicByItemID(data.MagicID());
    // An unknown weapon is passed on as null, and its two labels are hidden below.
    m_magic->SetMagicAttribute(weapon.get());
    for (const char* part : {"Adapter1/FaBao/attackType", "Adapter1/FaBao/Label"})
    {
        Find(part)->SetActive(weapon != nullptr);
    }
}

void UIEmbattle::DrawRival(const EmbattleData& data)
{
    SceneObject& panel = *Find(RivalPanel);
    const auto rival = data.UpTeamInfo();
    panel.SetActive(rival != nullptr);
    // The exchange stores the new rival and returns the former one, so a rival is drawn once and
    // then skipped while the pointer stays the same. A null rival returns before the exchange: if
    // rival A disappears and comes back, the panel is shown again with A's content still in it.
    if (!rival || rival == std::exchange(m_shownRival, rival))
    {
        return;
    }
    UIUtility::SetText(panel, "label1", FormatText(Text(TextKey::TeamNumber), data.curTeamIndex + 1));
    TeamInfoItem::ShowTeam(*rival, {.mainRole = *UIUtility::Find(panel, "UpPlayerGO"),
                                    .magic = *UIUtility::Find(panel, "UpTeamMagic"),
                                    .heroes = *UIUtility::Find(panel, "RivalTeamTable"),
                                    .hero = *UIUtility::Find(panel, "UpHeroGO"),
                                    .magicIcon = "icon/icon",
                                    .magicFrame = "Di1",
                                    .magicLevel = "level"});
}

void UIEmbattle::DrawTeamTabs(const EmbattleData& data) const
{
    // A single team needs no tabs, so their whole panel is hidden and the texts are left alone.
    Find("Adapter2")->SetActive(data.TeamCnt() > 1);
    if (data.TeamCnt() < 2)
    {
        return;
    }
    const std::string format = CONFIG_chineseString::ChineseString::GetWithDefault("PEAK_TEAM_NUM_0", "");
    for (size_t team = 0; team < TeamTabs; ++team)
    {
        // The extra one is the place that AutoEmbattleCallback keeps for the main role: three
        // heroes are shown as 4 units.
        const int32_t units = data.GetHeroCnt(static_cast<int32_t>(team)) + 1;
        UIUtility::SetText(*m_teamTabs[team]->Owner(), "Label",
                           FormatText(format, team + 1, units, EmbattleDataMgr::MAX_TEAM_HERO_CNT));
    }
    m_teamTabs[m_shownTeam]->SetValue(true);
}

void UIEmbattle::DrawButtons(const EmbattleData& data) const
{
    // Just one of the three buttons is shown. Teams 0 and 1 lead to the next team; team 2 leads to
    // the fight if there is a rival, and otherwise to confirming the lineup.
    const bool isLast = data.curTeamIndex == LastTeamIndex;
    const bool hasRival = data.UpTeamInfo() != nullptr;
    Find(FightPath)->SetActive(isLast && hasRival);
    Find(ConfirmPath)->SetActive(isLast && !hasRival);
    Find(NextTeamPath)->SetActive(!isLast);
}

void UIEmbattle::HightLightBtn(EnbattleButtonEnum whichBtn)
{
    switch (whichBtn)
    {
    case EnbattleButtonEnum::AllBtn:
        return m_heroes->ChangeToAllHeroState();
    case EnbattleButtonEnum::FrontBtn:
        return m_heroes->ChangeToFrontHeroState();
    case EnbattleButtonEnum::MiddleBtn:
        return m_heroes->ChangeToMiddleHeroState();
    case EnbattleButtonEnum::RearBtn:
        return m_heroes->ChangeToBackHeroState();
    }
}

// --- the heroes to choose from

EmbattleRoleInfo UIEmbattle::HeadOf(const EmbattleData& data, const EmbattleData::Role& hero)
{
    // The state is one ahead of the team index, so team 0 gives value 1. Clicks go through
    // ClickHead, which lets DrawHeroes know whose head was pressed.
    return {.roleData = hero,
            .isSelect = data.IsInCurTeamOrIsMainRole(hero->UUID()),
            .teamState = static_cast<EmbattleTeamEnum>(data.GetTeamIndex(hero->TeamId()) + 1),
            .callback = [this](const EmbattleData::Role& clicked) { ClickHead(clicked->UUID()); }};
}

void UIEmbattle::DrawHeroes(const EmbattleData& data)
{
    // A sample that arrives while a click is handled updates just the clicked head, which spares
    // rebuilding the whole list. If the hero isn't in the list at the bottom, no head changes.
    if (!m_clickedHead.empty())
    {
        const auto clicked = std::ranges::find(data.bottomHeroList, m_clickedHead, &tagRoleData::UUID);
        if (clicked != data.bottomHeroList.end())
        {
            m_heroes->UpdateRole(HeadOf(data, *clicked));
        }
        return;
    }
    std::vector<EmbattleRoleInfo> heads;
    for (const auto& hero : data.bottomHeroList)
    {
        heads.push_back(HeadOf(data, hero));
    }
    m_heroes->UpdateAllRolePanel(nullptr, heads);
}

void UIEmbattle::ClickHead(const std::string& hero)
{
    // The name has to be set before the stream fires, since a subscriber may publish new data at
    // once and so reach DrawHeroes. It is cleared afterwards, so that later samples rebuild the
    // whole list.
    m_clickedHead = hero;
    m_headClicks.Fire(hero);
    m_clickedHead.clear();
}

void UIEmbattle::ActiveAutoEmbattleBtn(std::function<void()> callback)
{
    UIUtility::SetButtonEventDelegate(Find<Button>("Adapter3/SingleTeamOperate/AutoEmbattle"), std::move(callback));
}

void UIEmbattle::AutoEmbattleCallback()
{
    // The sample is used without a check, which relies on AfterShowView having closed a window
    // without data.
    const auto data = DataSample();
    const auto* const team = data->CurTeam();
    if (!team)
    {
        return;
    }
    std::vector<std::string> chosen;
    // Heroes are taken in the order of allHeroList, so those at its front win the places. Those of
    // another team are passed over, while those already in this one compete again. The limit is
    // one below the maximum, which leaves the main role his place.
    for (const auto& hero : data->allHeroList)
    {
        const auto* const his = data->TeamOf(hero->UUID());
        if (!GameData::IsMainRole(hero->UUID()) && (!his || his == team) &&
            std::ssize(chosen) < EmbattleDataMgr::MAX_TEAM_HERO_CNT - 1)
        {
            chosen.push_back(hero->UUID());
        }
    }
    // Copied before the first click, because each click can change the team while the loops below
    // still run.
    const std::vector<std::string> present = team->HeroIds();
    const auto clickThoseMissingIn = [this](const std::vector<std::string>& others, const auto& heroes)
    {
        for (const std::string& hero : heroes)
        {
            if (std::ranges::count(others, hero) == 0)
            {
                ClickHead(hero);
            }
        }
    };
    // Heroes leave first, so that the newcomers find free places. With A, B and C present and B, C
    // and D chosen, the first pass clicks A and the second D; B and C are in both lists and stay
    // untouched.
    clickThoseMissingIn(chosen, present); // they leave
    clickThoseMissingIn(present, chosen); // they come
}
