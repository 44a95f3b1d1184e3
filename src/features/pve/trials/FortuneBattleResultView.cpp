/*
 * Shows the result of a fortune battle and connects its two buttons.
 * FortuneBattleResultLogic::ShowView opens the view, gives it the actions for the damage details
 * and for leaving, and then fills in the figures. If the view can't be opened, none of this
 * happens.
 */
#include "pve/trials/FortuneBattleResultView.h"

#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/hud/HurtInfoView.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "maincity/MainCityOpenWindow.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

#include <utility>

COMPONENT_TYPE(FortuneBattleResultView) {}

FortuneBattleResultView* FortuneBattleResultView::Show()
{
    return UIManager::Instance().ShowView<FortuneBattleResultView>();
}

void FortuneBattleResultView::InitViewProperty()
{
    // Comes first, so that the two settings below replace what it has set.
    SetTipsProperty();
    Property().viewType = UIViewType::Normal;
    Property().colliderEvent = [] {}; // only its buttons lead on
}

void FortuneBattleResultView::UpdateView(const FortuneResultData& result)
{
    const auto show = [this](const char* path, int32_t number) { Find<Label>(path)->SetText(std::to_string(number)); };
    Find<Sprite>("offset/Part_WinSign/bg_star1/shengli")->SetSpriteName(result.gradeImage);
    // The share is a fraction: the slider takes it as it is, the label multiplies it by 100, so
    // 0.5 becomes "50%".
    Find<Slider>("offset/Win/GoldProportion/pro")->SetValue(result.gainGoldPercent);
    Find<Label>("offset/Win/GoldProportion/number")->SetText(std::to_string(ToInt(result.gainGoldPercent * 100)) + "%");
    show("offset/Win/GetGold/number", result.gainGoldCount);
    show("offset/Win/HurtValue", result.totalHurt);
    show("offset/Win/MonsterNum", result.killMonsterCount);
    show("offset/Win/CoverDrawGold/number", result.deductGoldCount);
}

// Also switches the button on. With an empty function it stays visible, but a tap does nothing.
void FortuneBattleResultView::SetHurtValueCallback(std::function<void()> onClick)
{
    Find("offset/Win/Btn_Data")->SetActive(true);
    OnClick("offset/Win/Btn_Data",
            [onClick = std::move(onClick)]
            {
                if (onClick)
                {
                    onClick();
                }
            });
}

void FortuneBattleResultView::SetContinueCallback(std::function<void()> onClick)
{
    OnClick("offset/Win/Btn_Next",
            [onClick = std::move(onClick)]
            {
                if (onClick)
                {
                    onClick();
                }
                // Cleared after the action, which can therefore still use the battle's data, and
                // cleared even if no action was given.
                BattleDataMgr::Instance().ClearBattleData();
            });
}

void FortuneBattleResultLogic::ShowView(const FortuneResultData& result)
{
    SCRIPT_OVERRIDE("FortuneBattleResultLogic", "ShowView", &result);
    if (auto* const view = FortuneBattleResultView::Show())
    {
        view->SetHurtValueCallback(HurtInfoLogic::ShowView);
        view->SetContinueCallback([] { MainCityOpenWindow::BackMainSceen({}); });
        view->UpdateView(result);
    }
}
