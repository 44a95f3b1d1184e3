/*
 * A small popup with a line of text: Show hands the string to the view manager, and InitData
 * writes it into the label.
 */
#include "fashion/PartFashionItemTip.h"

#include "engine/ui/Label.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(PartFashionItemTip) {}

void PartFashionItemTip::Show(const std::string& text)
{
    UIManager::Instance().ShowView<PartFashionItemTip>({.data = text});
}

void PartFashionItemTip::HideView()
{
    UIManager::Instance().CloseView<PartFashionItemTip>();
}

void PartFashionItemTip::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderMode = UIViewColliderMode::None;
}

void PartFashionItemTip::InitData(const ViewData& data)
{
    // Relies on Show passing exactly the Data type, a std::string.
    Find<Label>("LblContent")->SetText(Read<Data>(data));
}
