/*
 * Shows one message over the battle, either a single picture or the names of boss and killer, and
 * hides it after a delay. The public methods hand Show a function that fills the view; Show opens
 * the view, fills it and plans HideTips. HideTips finds the view through UIManager, so the planned
 * call holds no pointer to it.
 */
#include "battle/hud/UIBattleTips.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(UIBattleTips) {}

void UIBattleTips::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIBattleTips::OnBindViewElements()
{
    _sampleTip = Find<Picture>("offset/tip");
    _complexTip = Find("offset/tip1");
    _bossName = Find<Label>("offset/tip1/bossName");
    _playerName = Find<Label>("offset/tip1/playerName");
}

void UIBattleTips::ShowTimeUp(float showTime)
{
    Show(showTime, [](UIBattleTips& view) { view.SetTexture("BlendTex/TimeEnd"); });
}

void UIBattleTips::ShowActiveEnd(float showTime)
{
    Show(showTime, [](UIBattleTips& view) { view.SetTexture("BlendTex/WorldActiveEnd"); });
}

void UIBattleTips::ShowFinalBlow(float showTime)
{
    Show(showTime, [](UIBattleTips& view) { view.SetTexture("BlendTex/WorldFinalBlow"); });
}

void UIBattleTips::ShowKilled(float showTime, const std::string& bossName, const std::string& playerName)
{
    if (!bossName.empty() && !playerName.empty())
    {
        // Capturing by reference works here because Show runs the function before it returns and
        // does not keep it.
        Show(showTime, [&](UIBattleTips& view) { view.SetLabel(bossName, playerName); });
    }
}

void UIBattleTips::Show(float showTime, const std::function<void(UIBattleTips&)>& fill)
{
    if (showTime <= 0)
    {
        return;
    }
    if (auto* const view = UIManager::Instance().ShowView<UIBattleTips>())
    {
        fill(*view);
        view->_cancelAction = MultiTasks::AsynUITask::Run(showTime, HideTips);
    }
}

void UIBattleTips::HideTips()
{
    auto* const view = UIManager::Instance().GetView<UIBattleTips>();
    if (view && UIManager::Instance().IsOnShowing(Id))
    {
        // A hide that comes early calls off the one planned last, which could otherwise close a
        // tip shown later.
        view->_cancelAction();
        view->Close();
    }
}

void UIBattleTips::SetTexture(const std::string& texturePath)
{
    // Both parts are set each time, since the view may still carry the other kind of tip.
    _sampleTip->Owner()->SetActive(true);
    _complexTip->SetActive(false);
    GameUtil::LoadHeadIcon(_sampleTip.Get(), texturePath);
    _sampleTip->MakePixelPerfect();
}

void UIBattleTips::SetLabel(const std::string& bossName, const std::string& playerName)
{
    _sampleTip->Owner()->SetActive(false);
    _complexTip->SetActive(true);
    _bossName->SetText(bossName);
    _playerName->SetText(FormatText(Text(TextKey::LastBlowBy), playerName));
}
