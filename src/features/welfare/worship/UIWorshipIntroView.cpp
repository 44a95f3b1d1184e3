/*
 * Shows the worship introduction text as a pop-up with a background. The text is looked up by its
 * key once, when the elements are bound, and the close button goes through UIWorshipIntroLogic, as
 * scripts do.
 */
#include "welfare/worship/UIWorshipIntroView.h"

#include "engine/ui/Label.h"
#include "tables/chineseString/ChineseString.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipLogic.h"

COMPONENT_TYPE(UIWorshipIntroView) {}

void UIWorshipIntroView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIWorshipIntroView::OnBindViewElements()
{
    OnClick("offset/BtnClose", UIWorshipIntroLogic::Hide);
    Find<Label>("offset/Scroll View/intro")
        ->SetText(ChineseCfgHelper::Instance().GetString(UIWorshipDataMgr::IntroText));
}
