/*
 * Two pop-ups for reading. The first gets its title and text from the caller after Show, once its
 * labels are bound; the second shows what its template holds and needs no more than a close
 * button.
 */
#include "ui/UIIntroduceView.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(UIIntroduceView) {}

UIIntroduceView* UIIntroduceView::Show()
{
    return UIManager::Instance().ShowView<UIIntroduceView>();
}

void UIIntroduceView::InitViewProperty()
{
    SetPopupViewProperty();
    // Comes after the call above, so that this mode replaces the one from the common pop-up
    // settings.
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIIntroduceView::OnBindViewElements()
{
    lbltitle = Find<Label>("offset/Sprite/BiaoTi");
    lblcontent = Find<Label>("offset/Scroll View/Rule");
    m_scroll = Find<ScrollView>("offset/Scroll View");
    OnClick("offset/BtnClose", [this] { Close(); });
}

void UIIntroduceView::SetTitle(const std::string& title)
{
    lbltitle->SetText(title);
}

void UIIntroduceView::SetContent(const std::string& content)
{
    lblcontent->SetText(content);
    // Done after the text is set, so that a new text is read from its beginning and not from where
    // the last one was left.
    m_scroll->ResetPosition();
}

COMPONENT_TYPE(UIIntroducePanel) {}

UIIntroducePanel* UIIntroducePanel::Show()
{
    return UIManager::Instance().ShowView<UIIntroducePanel>();
}

void UIIntroducePanel::OnBindViewElements()
{
    OnClick("offset/Button", [this] { Close(); });
}
