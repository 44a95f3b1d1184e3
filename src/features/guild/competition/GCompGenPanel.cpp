/*
 * Switches the buttons around the bracket and writes the time line.
 */
#include "guild/competition/GCompGenPanel.h"

#include "engine/ui/Button.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(GCompGenPanel) {}

void GCompGenPanel::ShowOrHide(bool isShown)
{
    const bool isOpen = GCompMainLogic::IfCanGoIntoPrepareScene().first;
    // Being open decides the grey state and the glow, while isShown decides visibility below. Both
    // are set on every call, so the entry button is already in the right state when it appears.
    GCompUtil::GrayAndDisableBoxCollider(UIUtility::Find<engine::Button>(*Owner(), "BtnToPreScene"), !isOpen, true);
    UIUtility::Find(*Owner(), "BtnToPreScene/fx_ui_anniu_huang")->SetActive(isOpen);
    for (const char* button : {"BtnToPreScene", "Bottem/BtnReward", "Bottem/BtnGC", "Bottem/BtnRank", "Bottem/BtnRule"})
    {
        UIUtility::Find(*Owner(), button)->SetActive(isShown);
    }
}

void GCompGenPanel::SetTime(const std::string& text)
{
    UIUtility::SetText(*Owner(), "Time", text);
}
