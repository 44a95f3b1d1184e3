/*
 * Plays the level-up view in timed stages. The level before arrives as view data, while the
 * present level is read from the main role whenever it is needed. OnShowView hides the parts,
 * fills the rows and plays the sound; 2 seconds later ShowGround brings in the background, and
 * 0.35 seconds after that ShowRest reveals the rows, the button and what the level opens. Hiding
 * the view cancels the calls still waiting.
 */
#include "hero/panel/UpgradeView.h"

#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "hero/RoleUpgradeCfg.h"
#include "playerdata/GameData.h"
#include "playerdata/UIOpenLevelUnlockLogic.h"
#include "playerdata/UnlockFuncData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"

#include <algorithm>

COMPONENT_TYPE(UpgradeView) {}

namespace
{

constexpr float SecondsToGround = 2;
constexpr float SecondsToFadeIn = 0.15f;
constexpr float SecondsToRest = 0.35f;

/// What the levels above the first and up to the second have brought together.
int32_t PowerGained(int32_t before, int32_t now)
{
    // Sums over the levels after the first up to and including the second: from 3 to 5 it adds the
    // rows of 4 and 5. A level without a row adds nothing, and the sum is 0 when now isn't above
    // before.
    int32_t power = 0;
    for (int32_t level = before + 1; level <= now; ++level)
    {
        const auto row = RoleUpgradeCfgHelper::GetConfig(level);
        power += row ? row->recoverPower : 0;
    }
    return power;
}

int32_t PowerLimit(int32_t level)
{
    const auto row = RoleUpgradeCfgHelper::GetConfig(level);
    return row ? row->maxPower : 0;
}

} // namespace

void UpgradeView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing; // what lay behind it may have closed meanwhile
    // The button doubles as the sign that the stages are over, since ShowRest activates it about
    // 2.35 seconds after the opening.
    Property().colliderEvent = [this]
    {
        if (Find("offset/QueDing")->IsActive()) // else he hasn't seen what the level brings
        {
            Close();
        }
    };
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void UpgradeView::OnBindViewElements()
{
    OnClick("offset/QueDing", [this] { Close(); });
}

void UpgradeView::OnShowView()
{
    // The starting state is set by hand, so that each opening runs through the same stages
    // whatever was active before.
    Find("offset")->SetActive(true);
    for (const char* const part :
         {"offset/Bg", "offset/QueDing", "offset/Rows", "offset/OpenFun", "offset/NewFunction"})
    {
        Find(part)->SetActive(false);
    }
    RefreshView();
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_LevelUp.mp3");
    CallLater(SecondsToGround, [this] { ShowGround(); });
}

void UpgradeView::RefreshView() const
{
    const tagPlayerData& player = *GameData::MainRole();
    const int32_t power = player.Power();
    // The former power is reckoned backwards: 50 now after a gain of 20 gives 30 before.
    const int32_t powerBefore = power - PowerGained(m_preLevel, player.Level());
    SetRow("level", m_preLevel, player.Level());
    // If the gain exceeds what he has now, the difference is negative and the present power stands
    // on both sides: 10 now after a gain of 20 shows 10 and 10, not -10.
    SetRow("curPower", powerBefore < 0 ? power : powerBefore, power);
    SetRow("LimitPower", PowerLimit(m_preLevel), PowerLimit(player.Level()));
    SetRow("levelLimit", m_preLevel, player.Level());
}

void UpgradeView::SetRow(const std::string& row, int32_t before, int32_t after) const
{
    Find<Label>("offset/Rows/" + row + "/before")->SetText(std::to_string(before));
    Find<Label>("offset/Rows/" + row + "/after")->SetText(std::to_string(after));
}

void UpgradeView::ShowGround()
{
    SceneObject* const ground = Find("offset/Bg");
    ground->SetActive(true);
    UITweenerExtension::playTween(Find<TweenScale>("offset/Bg"));
    TweenAlpha* const fade = TweenAlpha::Begin(*ground, SecondsToFadeIn, 1);
    // The start value is set after Begin, so the tween has to be rewound to take it up before it
    // plays.
    fade->from = 0;
    fade->ResetToStart();
    fade->PlayForward();
    UIOpenLevelUnlockLogic::Show();
    CallLater(SecondsToRest, [this] { ShowRest(); });
}

void UpgradeView::ShowRest() const
{
    const int32_t level = GameData::MainRole()->Level();
    Find("offset/QueDing")->SetActive(true);
    Find("offset/Rows")->SetActive(true);
    const auto row = RoleUpgradeCfgHelper::GetConfig(level);
    Find("offset/OpenFun")->SetActive(row && !row->openFun.empty());
    // Set even when the panel is hidden, so no text of another level is left in it.
    Find<Label>("offset/OpenFun/Label1")->SetText(row ? row->openFun : "");
    ShowUnlock(level);
}

void UpgradeView::ShowUnlock(int32_t level) const
{
    const auto next = UnlockCfgHelper::Search(level);
    Find("offset/NewFunction")->SetActive(next != nullptr);
    if (next)
    {
        Find<Label>("offset/NewFunction/UnlockName")->SetText(next->funcName);
        Find<Label>("offset/NewFunction/UnlockDesc")->SetText(next->intro);
        Find<Label>("offset/NewFunction/UnlockFuncTitle")->SetText(next->tip);
        UITextureExtension::LoadTexture(Find<Picture>("offset/NewFunction/UnlockPic"), next->iconPath);
    }
}
