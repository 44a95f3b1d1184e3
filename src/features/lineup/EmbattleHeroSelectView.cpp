/*
 * Shows the row of role heads in the lineup window, with its filter buttons, arrows and slider.
 * UpdateAllRolePanel takes the finished entries, fills one head for each and hides the rest. Heads
 * are made once for a template id and used again, so FillHead sets afresh what may differ between
 * two refreshes. A tap on another filter notes that the list should start at the left, and the
 * next UpdateAllRolePanel uses up that note.
 */
#include "lineup/EmbattleHeroSelectView.h"

#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <utility>

using engine::Button;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

namespace
{

// The order has to match Filter, whose values index the buttons made from these paths.
constexpr const char* FilterPaths[] = {"Table_AnNiu/QuanBu", "Table_AnNiu/QianPai", "Table_AnNiu/ZhongPai",
                                       "Table_AnNiu/HouPai"};

// --- what a head shows

void SetHeadImageAttribute(SceneObject& head, const std::string& icon)
{
    auto* picture = Find<engine::Picture>(head, "Head/HeadPic");
    // Without an icon the picture is hidden, so a head used before doesn't go on showing the old
    // one.
    picture->Owner()->SetActive(!icon.empty());
    if (!icon.empty())
    {
        GameUtil::LoadHeadIcon(picture, icon);
    }
}

void SetQualityAttribute(SceneObject& head, const std::string& qualityId)
{
    Find<Sprite>(head, "Head/HeadBox")->SetSpriteName(SpriteUtil::GetHeroQuality(qualityId));
    Find<Sprite>(head, "IconOfPor")->SetSpriteName(SpriteUtil::GetCareerIcon(qualityId));
}

void SetTeamAttribute(SceneObject& head, EmbattleTeamEnum team)
{
    auto* badge = Find<Sprite>(head, "Dui");
    badge->Owner()->SetActive(team != EmbattleTeamEnum::NO_TEAM);
    if (team != EmbattleTeamEnum::NO_TEAM)
    {
        // The name has a fixed zero before the number: a team of value 2 gives "ect_ChuZhan_02".
        badge->SetSpriteName("ect_ChuZhan_0" + std::to_string(static_cast<int32_t>(team)));
    }
}

void SetLiftAndEnergyAttribute(SceneObject& head, const EmbattleRoleInfo& entry)
{
    Find(head, "XueTiao")->SetActive(entry.isShowHP);
    if (!entry.isShowHP)
    {
        return;
    }
    // A whole of 0 gives 0 instead of a division by zero. The casts keep the fraction: 300 of 1200
    // is 0.25.
    const auto share = [](auto part, auto whole)
    { return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0; };
    const CurAttrData* state = entry.curAttrData.get();
    // Without a state the role counts as fresh, with full life and, below, no energy.
    Find<engine::Slider>(head, "XueTiao/blood")->SetValue(state ? share(state->curLife, entry.roleData->Life()) : 1);
    Find<engine::Slider>(head, "XueTiao/anger")
        ->SetValue(state ? share(state->curEnergy, entry.roleData->Energy()) : 0);
}

void SetTouchHeroCallback(SceneObject& head, const EmbattleRoleInfo& entry)
{
    if (entry.callback)
    {
        // Takes copies of the callback and the role, since the entry may be gone by the time of
        // the tap.
        UIUtility::SetSceneObjectClickEvent(&head, [callback = entry.callback, role = entry.roleData](SceneObject&)
                                            { callback(role); });
    }
}

void FillHead(SceneObject& head, const EmbattleRoleInfo& entry)
{
    const tagRoleData& role = *entry.roleData;
    const auto row = RoleCfgHelper::GetCfg(role.TemplateId());
    if (!row)
    {
        // A role without a row still gets a head: no picture, and the sprite for attack type 0.
        engine::Log::Error("roleCfg == null  {}", role.TemplateId());
    }
    SetHeadImageAttribute(head, row ? row->battleIcon : std::string());
    SetQualityAttribute(head, role.QualityId());
    Find(head, "XuanZhong")->SetActive(entry.isSelect);
    Find<engine::Label>(head, "LevelVal")->SetText(std::to_string(role.Level()));
    SetTeamAttribute(head, entry.teamState);
    SetLiftAndEnergyAttribute(head, entry);
    Find(head, "Death")->SetActive(entry.isDeath);
    Find(head, "Searching")->SetActive(entry.isSearching);
    SetTouchHeroCallback(head, entry);
    Find<Sprite>(head, "Head/attackType")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row ? row->attackType : 0));
}

} // namespace

EmbattleHeroSelectView::EmbattleHeroSelectView(SceneObject& window)
    : m_LeftHeroBtn(Find<Button>(window, "YingXiong/L")), m_RightHeroBtn(Find<Button>(window, "YingXiong/R")),
      m_AllRoleTable(Find<engine::Grid>(window, "YingXiong/Scroll View/Table")),
      m_HeroSliderController(Find<engine::Slider>(window, "YingXiong/Scroll View/HeroSlider"))
{
    // Filters and arrows start hidden. The paths must exist in the window, because the results of
    // Find are used unchecked.
    for (size_t i = 0; i < m_filters.size(); ++i)
    {
        m_filters[i] = Find<Button>(window, FilterPaths[i]);
        m_filters[i]->Owner()->SetActive(false);
    }
    m_LeftHeroBtn->Owner()->SetActive(false);
    m_RightHeroBtn->Owner()->SetActive(false);
    m_HeroSliderController->BindTo(Find<engine::ScrollView>(window, "YingXiong/Scroll View"));
}

void EmbattleHeroSelectView::BindFilter(Filter filter, Callback callback)
{
    UIUtility::SetButtonEventDelegate(m_filters[filter].Get(),
                                      [this, filter, callback = std::move(callback)]
                                      {
                                          // Compared before the callback, which may lead to
                                          // MarkFilter; after that the two would be equal and the
                                          // list would stay scrolled.
                                          m_IsResetPercent = filter != m_present;
                                          callback();
                                      });
}

void EmbattleHeroSelectView::BindArrow(const engine::Ref<Button>& arrow, float direction, Callback callback)
{
    UIUtility::SetButtonEventDelegate(arrow.Get(),
                                      [this, direction, callback = std::move(callback)]
                                      {
                                          // The step is worked out at each tap, as it depends on
                                          // how many heads are shown at that time.
                                          m_HeroSliderController->SetValue(m_HeroSliderController->Value() +
                                                                           direction * GetMovePercent());
                                          callback();
                                      });
}

void EmbattleHeroSelectView::MarkFilter(Filter current)
{
    // Remembered for BindFilter, which tells by it whether a tap changes the filter.
    m_present = current;
    for (size_t i = 0; i < m_filters.size(); ++i)
    {
        UIUtility::ChangeButtonState(m_filters[i].Get(), i == current);
        Find(*m_filters[i]->Owner(), "JianTou")->SetActive(i == current);
    }
}

float EmbattleHeroSelectView::GetMovePercent() const
{
    constexpr size_t HeadsOnScreen = 6;
    // The slider's way from 0 to 1 covers the heads that don't fit, and a tap moves by two of
    // them. With 10 heads, 4 don't fit and the step is 2 / 4 = 0.5. With 6 or fewer there is
    // nothing to scroll; the check also keeps the unsigned subtraction from wrapping and the
    // divisor from being 0.
    return m_CurrRoleContainer.size() > HeadsOnScreen
               ? 2 / static_cast<float>(m_CurrRoleContainer.size() - HeadsOnScreen)
               : 0;
}

// --- heads

void EmbattleHeroSelectView::UpdateAllRolePanel(const EmbattleRoleInfo* player,
                                                const std::vector<EmbattleRoleInfo>& heroes)
{
    // Empties the list of shown heads, not the heads themselves, which m_AllRoleContainer goes on
    // holding.
    m_CurrRoleContainer.clear();
    if (player)
    {
        ShowHead(*player);
    }
    for (const EmbattleRoleInfo& hero : heroes)
    {
        ShowHead(hero);
    }
    for (const auto& [templateId, head] : m_AllRoleContainer)
    {
        // Heads of roles who are not in this list are hidden rather than destroyed, ready for the
        // next filter.
        if (std::ranges::find(m_CurrRoleContainer, head.Get()) == m_CurrRoleContainer.end())
        {
            head->SetActive(false);
        }
    }
    ResetPositionToLeft();
}

void EmbattleHeroSelectView::ShowHead(const EmbattleRoleInfo& entry)
{
    SceneObject& head = HeadOf(*entry.roleData);
    head.SetActive(true);
    m_CurrRoleContainer.push_back(&head);
    FillHead(head, entry);
}

void EmbattleHeroSelectView::UpdateRole(const EmbattleRoleInfo& entry)
{
    // Refreshes a single head without changing whether it is shown or where the list is scrolled.
    FillHead(HeadOf(*entry.roleData), entry);
}

SceneObject& EmbattleHeroSelectView::HeadOf(const tagRoleData& role)
{
    // Inserts an empty reference for a template id not seen before; the head is then made below,
    // once.
    engine::Ref<SceneObject>& head = m_AllRoleContainer[role.TemplateId()];
    if (!head)
    {
        head = UIUtility::AddChildToTarget(
            m_AllRoleTable->Owner(), UIPoolManager::Instance().GetUITemplate(BIG_HERO_HEAD_PATH, ViewID::EmbattleView));
        head->SetName("Hero_" + std::to_string(role.ModelID()));
        // Another number of stars is another template, so they never change.
        PartStar::UpdateStarShow(Find<engine::Grid>(*head, "Star"), role.StarLevel(), role.StarLevel());
    }
    return *head;
}

void EmbattleHeroSelectView::ResetPositionToLeft()
{
    // Before the slider is set, so that the jump to the left meets the new arrangement.
    m_AllRoleTable->LayOutNow();
    // Reads the flag and clears it in one step. A refresh after a tap on a hero finds it false and
    // leaves the player where he has scrolled to.
    if (std::exchange(m_IsResetPercent, false))
    {
        m_HeroSliderController->SetValue(0);
    }
}
