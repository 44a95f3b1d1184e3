/*
 * Shows the choice that CareerLogic holds and passes the player's clicks back to it. A toggle that
 * turns on hands its career or sex to CareerLogic, and RefreshView paints toggles, skills, model,
 * texts and buttons from what the logic then returns. The view keeps no copy of the choice, only
 * the model and the skill icons. RefreshView merely empties the bars; OnUpdate fills them frame by
 * frame. The cost line is renewed by a repeated call that lives from OnShowView to OnHideView.
 */
#include "growth/career/CareerView.h"

#include "battle/hud/UIBattleMgr.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "growth/career/CareerLogic.h"
#include "growth/career/CareerTables.h"
#include "hero/models/RoleModel.h"
#include "hero/widgets/PartSkillIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

COMPONENT_TYPE(CareerView) {}

namespace
{

constexpr std::pair<eCareerType, const char*> Careers[] = {{eCareerType::Warrior, "offset/right/TankBtn"},
                                                           {eCareerType::SwordsMan, "offset/right/SwordBtn"},
                                                           {eCareerType::Magican, "offset/right/MagicBtn"},
                                                           {eCareerType::Priest, "offset/right/AssitBtn"}};
constexpr std::pair<eSex, const char*> Sexes[] = {{eSex::men, "offset/right/Tiao/boy"},
                                                  {eSex::women, "offset/right/Tiao/girl"}};
// The position counts: bar i grows to the share i of CareerCfg::Percents.
constexpr const char* Bars[] = {"offset/right/ZhiYe/FenXi/ShangHai/Tiao", "offset/right/ZhiYe/FenXi/ShengMing/Tiao",
                                "offset/right/ZhiYe/FenXi/SuDu/Tiao"};
// Icons exist for the orders 0 to 4; a skill with another order finds no icon and is not shown.
constexpr int32_t SkillCount = 5;
constexpr size_t StrengthCount = 3;
constexpr const char* CostLabel = "offset/shijian";
constexpr const char* CountDown = "updateTick";

// Asks for the career the main role really has, not for the one chosen in the window.
bool HasCareer()
{
    return GameData::MainRole()->Career() != eCareerType::None;
}

} // namespace

CareerView::CareerView() = default;
CareerView::~CareerView() = default;

void CareerView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/CreateBtn", [] { CareerLogic::Instance().sureOnClick(); });
    m_model = std::make_unique<RoleModel>(EModelSetting::Career, Find("offset/modelEvent"));
    // The index in m_skills is the order of the skill, which ShowSkills relies on.
    auto* const grid = Find<Grid>("offset/right/skill/grid");
    for (int32_t order = 0; order < SkillCount; ++order)
    {
        m_skills.emplace_back(PartSkillIcon::Create(*grid->Owner()));
    }
    grid->LayOutNow();
    BindToggles();
}

void CareerView::InitUIView()
{
    // Needs m_model, so OnBindViewElements has to run before.
    Add3DModelToBackGround(m_model->GetModelRoot());
}

void CareerView::InitData(const ViewData&)
{
    CareerLogic::Instance().InitData();
}

void CareerView::BindToggles()
{
    for (const auto& [career, path] : Careers)
    {
        auto* const toggle = Find<Toggle>(path);
        toggle->onChanged.Set(
            [toggle, career = career]
            {
                // The handler gets no value and must ask the toggle: one that turns off must not
                // choose its own career again.
                if (toggle->Value())
                {
                    CareerLogic::Instance().ChooseCareer(career);
                }
            });
    }
    for (const auto& [sex, path] : Sexes)
    {
        auto* const toggle = Find<Toggle>(path);
        toggle->onChanged.Set(
            [toggle, sex = sex]
            {
                if (toggle->Value())
                {
                    CareerLogic::Instance().ChooseSex(sex);
                }
            });
    }
}

void CareerView::OnShowView()
{
    UIBattleMgr::HideBattleWorld();
    RefreshView();
    // RefreshView has drawn the cost already, so the line is right before the first repeated call
    // comes.
    CallRepeatedly(CountDown, 1, 1, [this] { ShowCost(); });
}

void CareerView::OnHideView()
{
    CancelCalls(CountDown);
    UIBattleMgr::ShowBattleWorld();
}

void CareerView::ViewWillDestroy()
{
    m_model = nullptr;
}

void CareerView::RefreshView()
{
    // Each call starts the bars over, even if the choice is still the same.
    for (const char* const bar : Bars)
    {
        Find<Slider>(bar)->SetValue(0); // they fill before the player's eyes
    }
    ShowToggles();
    ShowSkills();
    ShowModel();
    ShowDescription();
    ShowState();
    ShowCost();
}

void CareerView::ShowToggles() const
{
    const CareerLogic::Choice& choice = CareerLogic::Instance().Chosen();
    for (const auto& [career, path] : Careers)
    {
        const std::string toggle = path;
        Find<Toggle>(toggle + "/Head")->SetValue(choice.sex == eSex::men);
        // Marks the career the role has now, which stays put while the player tries others.
        Find(toggle + "/DangQian")->SetActive(GameData::MainRole()->Career() == career);
        // Only the chosen toggle is switched on and none is switched off here. Should this run the
        // handler from BindToggles, it would choose what is chosen already.
        if (choice.career == career)
        {
            Find<Toggle>(toggle)->SetValue(true);
        }
    }
    for (const auto& [sex, path] : Sexes)
    {
        if (choice.sex == sex)
        {
            Find<Toggle>(path)->SetValue(true);
        }
    }
}

void CareerView::ShowSkills() const
{
    const auto& skills = CareerLogic::Instance().Chosen().skills;
    for (size_t order = 0; order < m_skills.size(); ++order)
    {
        // The skills may come in any sequence and with gaps: with the orders 0, 1 and 3, the icons
        // 2 and 4 are hidden.
        const auto skill =
            std::ranges::find(skills, static_cast<int32_t>(order), [](const auto& each) { return each->order; });
        m_skills[order]->Owner()->SetActive(skill != skills.end());
        if (skill != skills.end())
        {
            m_skills[order]->SetData(
                *skill,
                {.side = PartSkillIcon::TipSide::Top, .isCircular = true, .tipParent = Find("offset/right/skill")});
        }
    }
}

void CareerView::ShowModel() const
{
    const CareerLogic::Choice& choice = CareerLogic::Instance().Chosen();
    // Model and sex follow the choice, but the weapon is the one the role carries now; without one
    // the id is 0.
    const auto& weapon = GameData::MainRole()->GetMagic();
    m_model->CreateModel({.modelId = choice.modelId,
                          .fashionUsed = nullptr,
                          .magicId = weapon ? weapon->modelId : 0,
                          .gender = choice.sex,
                          .viewId = Id},
                         choice.career);
}

void CareerView::ShowDescription() const
{
    const auto row = CareerLogic::Instance().Description();
    // Without a row the texts stay as they were, and OnUpdate leaves the bars at zero.
    if (!row)
    {
        return;
    }
    Find<Sprite>("offset/right/icon")->SetSpriteName(row->icon);
    Find<Label>("offset/right/ZhiYe/desc")->SetText(row->desc);
    const auto strengths = row->GetGoodDesc();
    // With two strengths good0 and good1 are shown and good2 is hidden; a fourth strength would be
    // ignored.
    for (size_t i = 0; i < StrengthCount; ++i)
    {
        const std::string label = fmt::format("offset/right/ZhiYe/good{}", i);
        Find(label)->SetActive(i < strengths.size());
        if (i < strengths.size())
        {
            Find<Label>(label)->SetText(strengths[i].first);
            if (!strengths[i].second.empty())
            {
                Find<Sprite>(label + "/Bg")->SetSpriteName(strengths[i].second);
            }
        }
    }
}

/// Whoever has no career yet can only choose one.
void CareerView::ShowState() const
{
    for (const char* const part : {"offset/right/BianGeng", "offset/right/Tiao", "offset/CloseBtn"})
    {
        Find(part)->SetActive(HasCareer());
    }
    Find<Label>("offset/CreateBtn/Label")->SetText(Text(HasCareer() ? TextKey::ChangeCareer : TextKey::Confirm));
    // The button works only while the choice differs from what the role is, and the cost shows
    // under the same condition.
    GameUtil::DisableButton(Find<Button>("offset/CreateBtn"), !CareerLogic::Instance().IsChange());
    Find(CostLabel)->SetActive(HasCareer() && CareerLogic::Instance().IsChange());
}

void CareerView::ShowCost() const
{
    constexpr int32_t Minute = 60;
    const int32_t left = CareerLogic::SecondsToWait();
    // 3725 seconds give 01:02:05. Hours are not turned into days, so 90000 seconds read 25:00:00.
    Find<Label>(CostLabel)->SetText(
        left > 0 ? fmt::format("{}  {:02}:{:02}:{:02}{}", CareerLogic::Instance().NeedCost(), left / Minute / Minute,
                               left / Minute % Minute, left % Minute, Text(TextKey::UntilCareerIsFree))
                 : Text(TextKey::Free));
}

void CareerView::OnUpdate()
{
    constexpr float SharePerSecond = 1.4f;
    const auto row = CareerLogic::Instance().Description();
    const std::vector<float> shares = row ? row->Percents() : std::vector<float>();
    for (size_t i = 0; i < std::min(std::size(Bars), shares.size()); ++i)
    {
        auto* const bar = Find<Slider>(Bars[i]);
        // The step depends on the frame time, so a share of 0.7 takes half a second at any frame
        // rate. The minimum stops the bar exactly at its share.
        bar->SetValue(std::min(bar->Value() + engine::Clock::FrameTime() * SharePerSecond, shares[i]));
    }
}
