/*
 * Fills the window of one mail with its text and the goods that can still be claimed.
 * SetEmailContent decides once whether there are such goods and keeps them in m_goods; the
 * button's label, the reward area and UIEmailContentLogic's handling of the click all follow from
 * that. Each show clears the reward cells, builds them again and then lays everything out.
 */
#include "social/mail/UIEmailContentView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "items/widgets/ItemSlot.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/UIEmailContentLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"

using ItemNameSpace::ItemSlot;

COMPONENT_TYPE(UIEmailContentView) {}

namespace
{

constexpr const char* MoneyCell = "Assets/Prefab/UI/MainCity/Email/Part_EmailReward.prefab";
constexpr const char* Goods = "offset/Scroll View/Table/Attachment";
// Holds the money cells, while itemGrid holds the item slots.
constexpr const char* Accessory = "offset/Scroll View/Table/Attachment/accessory";
constexpr const char* ItemGrid = "offset/Scroll View/Table/Attachment/itemGrid";

} // namespace

void UIEmailContentView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [] { UIEmailContentLogic::Hide(); });
    OnClick("offset/ReceiveButton", [] { UIEmailContentLogic::ReceiveButtonClick(); });
}

void UIEmailContentView::InitData(const ViewData& data)
{
    m_email = Read<Data>(data);
}

void UIEmailContentView::OnShowView()
{
    if (m_email)
    {
        SetEmailContent();
    }
}

void UIEmailContentView::SetEmailContent()
{
    // Goods that were already claimed count as none, so such a mail shows no reward area and its
    // button says Close.
    const bool hasGoods = !m_email->emailattachment().empty() && !m_email->isreceive();
    m_goods = hasGoods ? std::optional(ItemUtils::GetRewardData(m_email->emailattachment())) : std::nullopt;
    Find<Label>("offset/Title")->SetText(m_email->title());
    Find<Label>("offset/Sender")->SetText(m_email->sender());
    Find<Label>("offset/Scroll View/Table/Content")->SetText(m_email->content());
    Find<Label>("offset/ReceiveButton/Label")->SetText(Text(hasGoods ? TextKey::Take : TextKey::Close));
    ShowReward();
    RepositionTable();
}

void UIEmailContentView::ShowReward()
{
    // Comes before the early return, so cells of a mail shown earlier don't stay when this one has
    // no goods.
    ClearReward();
    Find(Goods)->SetActive(m_goods.has_value());
    if (!m_goods)
    {
        return;
    }
    for (const ResourceData& money : m_goods->resourceList)
    {
        AddRewardItem(money);
    }
    for (const ItemData& item : m_goods->itemList)
    {
        AddSubItem(item);
    }
}

void UIEmailContentView::AddRewardItem(const ResourceData& money)
{
    SceneObject* const cell =
        UIUtility::AddChildToTarget(Find(Accessory), UIPoolManager::Instance().GetUITemplate(MoneyCell, Id));
    // Without a cell this kind of money is skipped and the rest of the mail is still shown.
    if (cell)
    {
        // Money has its pictures under item ids, and the number of its type serves as that id.
        const std::string item = std::to_string(static_cast<int32_t>(money.type));
        GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(*cell, "icon"), SpriteUtil::GetSpecialItemImagePath(item));
        // A count of 500 reads "X500".
        UIUtility::SetText(*cell, "icon/Label", "X" + std::to_string(money.count));
    }
}

void UIEmailContentView::AddSubItem(const ItemData& item)
{
    if (ItemSlot* const slot = ItemSlot::Create(Find(ItemGrid)))
    {
        slot->UpdateWithData({item.itemId, item.count}, {.isShowTip = true});
        // The name is blanked after UpdateWithData, so that nothing the update writes there
        // remains.
        slot->SetName({});
    }
}

void UIEmailContentView::ClearReward()
{
    GameUtil::DeleteAllChild(Find(Accessory));
    GameUtil::DeleteAllChild(Find(ItemGrid));
}

void UIEmailContentView::RepositionTable()
{
    // From the inside out: each outer table places its children by their size, which is settled
    // only when the inner ones are laid out. The scroll position is reset last, against the final
    // height.
    Find<Table>(Accessory)->LayOutNow();
    Find<Grid>(ItemGrid)->LayOutNow();
    Find<Table>(Goods)->LayOutNow();
    Find<Table>("offset/Scroll View/Table")->LayOutNow();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
