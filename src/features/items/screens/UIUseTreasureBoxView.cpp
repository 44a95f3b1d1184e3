/*
 * Shows a stack of boxes with one button to open a single box and one to open a batch. Both go
 * through UseTreasureBoxHandler, which checks the costs before it asks the server. The view has no
 * state of its own: Refresh takes the stack and the batch size from UseTreasureBoxLogic, and runs
 * again after data syncs and the use-item event.
 */
#include "items/screens/UIUseTreasureBoxView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "items/screens/UseTreasureBoxLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(UIUseTreasureBoxView) {}

void UIUseTreasureBoxView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIUseTreasureBoxView::OnBindViewElements()
{
    OnClick("offset/UseButton", [] { UseTreasureBoxLogic::Instance().UseTreasureBoxHandler(1); });
    OnClick("offset/AutoUseButton",
            []
            {
                // The batch size is worked out at the click rather than taken from the label, so
                // it fits what the player owns at that moment.
                const UseTreasureBoxLogic& boxes = UseTreasureBoxLogic::Instance();
                boxes.UseTreasureBoxHandler(boxes.BatchSize());
            });
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIUseTreasureBoxView::OnShowView()
{
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder, MajorDataHolder>([this] { Refresh(); });
    untilHidden += UIEventMgr::Register(ItemEventType::USE_ITEM, [this] { Refresh(); });
    Refresh();
}

void UIUseTreasureBoxView::Refresh()
{
    const UseTreasureBoxLogic& boxes = UseTreasureBoxLogic::Instance();
    const auto stack = boxes.Stack();
    // The stack disappears from the bag once it is used up. This check has to come first, since
    // the table row is looked up by the stack's model ID.
    if (!stack)
    {
        Close();
        return;
    }
    const auto row = ItemCfgHelper::GetConfig(stack->modelId);
    GameUtil::LoadHeadIcon(Find("offset/Icon"), row->icon);
    Find<Label>("offset/Name")->SetText(row->name);
    Find<Label>("offset/Count")->SetText(FormatText(Text(TextKey::OwnedCount), stack->count));
    Find<Label>("offset/Description")->SetText(row->description);
    Find<Label>("offset/AutoUseButton/Label")->SetText(FormatText(Text(TextKey::OpenManyBoxes), boxes.BatchSize()));
}
