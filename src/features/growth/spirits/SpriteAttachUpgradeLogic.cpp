/*
 * Keeps what the player has picked for one spirit and sends it to the server. ShowView sets the
 * spirit and the hero and clears the picks; after that AddOne and MinusOne events or
 * QuickAddMaterial change m_picked, with RefusalOf deciding on each addition. Feeding goes from
 * ReqAttachCheck through a question to ReqAttach, and a successful reply clears the picks and
 * tells the views to repaint. The spirit's own level and experience aren't stored here but read
 * from SpriteAttachHolder through AttachItem.
 */
#include "growth/spirits/SpriteAttachUpgradeLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachUpgradeView.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SpriteAttach/SpriteAttach.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

using SpriteAttach::SpriteAttachRequest;
using SpriteAttach::SpriteAttachResponse;

namespace
{

std::string AttachText(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

int32_t ExpOf(int32_t goods)
{
    const auto row = ItemCfgHelper::GetConfig(goods);
    // An item without a row counts as giving nothing, which makes Reset drop it from the goods.
    return row ? row->enchantExp : 0;
}

bool IsEnchantStone(int32_t goods)
{
    const auto row = ItemCfgHelper::GetConfig(goods);
    return row && row->consumeType == static_cast<int32_t>(ConsumeType::CONSUME_TYPE_ENCHANT);
}

} // namespace

SpriteAttachUpgradeLogic::SpriteAttachUpgradeLogic()
{
    SCRIPT_OVERRIDE("SpriteAttachUpgradeLogic", "SpriteAttachUpgradeLogic");
    m_listeners += UIEventMgr::Register(SpriteAttachToLogicEvent::AddOne,
                                        [this](const ScriptValue& goods) { AddGoods(goods.As<int32_t>()); });
    m_listeners += UIEventMgr::Register(SpriteAttachToLogicEvent::MinusOne,
                                        [this](const ScriptValue& goods)
                                        {
                                            MinusOne(goods.As<int32_t>());
                                            UIEventMgr::Raise(SpriteAttachToViewEvent::AddOrMinusGoods);
                                        });
}

void SpriteAttachUpgradeLogic::ShowView(int32_t spirit, const std::string& hero)
{
    SCRIPT_OVERRIDE("SpriteAttachUpgradeLogic", "ShowView", spirit, hero);
    // Returns before the fields are touched, so a refusal leaves the earlier state as it was. The
    // other methods dereference AttachItem() without a test and rely on a spirit that got past
    // this check.
    if (!SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(hero, spirit))
    {
        UIMsgTips::Show(AttachText("AttachNotOpen"));
        return;
    }
    Instance().m_spirit = spirit;
    Instance().m_hero = hero;
    // The spirit, the hero and the goods have to be in place before the view opens, because it
    // reads them while it is being shown.
    Instance().Reset();
    UIManager::Instance().ShowView<SpriteAttachUpgradeView>();
}

std::shared_ptr<const SpriteAttachItem> SpriteAttachUpgradeLogic::AttachItem() const
{
    return SpriteAttachHolder::Instance().GetSpriteAttachItem(m_hero, m_spirit);
}

void SpriteAttachUpgradeLogic::Reset()
{
    m_picked.clear();
    m_goods = GameData::Instance().GetItemList();
    // What remains has a row in the item table, since ExpOf gives 0 without one. The sort below
    // depends on that when it reads the quality.
    std::erase_if(m_goods, [](const auto& stack)
                  { return stack->type == ItemBag::RoleEquip /* has no row */ || ExpOf(stack->modelId) == 0; });
    // False sorts before true, so enchant stones come first, and within both groups the lower
    // quality leads. Equal items keep the order of the bag.
    std::ranges::stable_sort(
        m_goods, {},
        [](const auto& stack)
        { return std::pair(!IsEnchantStone(stack->modelId), ItemCfgHelper::GetConfig(stack->modelId)->quality); });
}

// --- picking

int32_t SpriteAttachUpgradeLogic::GetCount(int32_t goods) const
{
    const auto found = m_picked.find(goods);
    return found == m_picked.end() ? 0 : found->second;
}

int64_t SpriteAttachUpgradeLogic::VirtualExp() const
{
    int64_t sum = 0;
    for (const auto& [goods, count] : m_picked)
    {
        // Widened before the multiplication, so a large count can't overflow 32 bits. Three items
        // of 50 and two of 200 give 550.
        sum += int64_t{count} * ExpOf(goods);
    }
    return sum;
}

std::string SpriteAttachUpgradeLogic::RefusalOf(int32_t goods) const
{
    const auto item = AttachItem();
    const int64_t picked = VirtualExp();
    // Tested with the present picks, before the new item. At the last level more experience no
    // longer raises the level, so the hero's limit below wouldn't stop it.
    if (SpriteAttachLevelCostCfgHelper::Levels().IsFull(SpriteAttachUtil::CalDisplayLvAndExp(*item, picked)))
    {
        return AttachText("AttachReachMaxLv");
    }
    const auto hero = GameData::Instance().GetRoleDataByUUID(m_hero);
    // The spirit may reach the hero's level but not pass it: for a hero of level 20 an item that
    // would lead to 21 is refused. One that fills level 20 exactly still goes, as a full level
    // doesn't give way yet. A hero who isn't found is refused with the same text.
    const int32_t reached = SpriteAttachUtil::CalDisplayLvAndExp(*item, picked + ExpOf(goods)).level;
    return hero && reached <= hero->Level() ? std::string() : AttachText("AttachHeroLvLimit");
}

void SpriteAttachUpgradeLogic::AddGoods(int32_t goods)
{
    if (const std::string refusal = RefusalOf(goods); !refusal.empty())
    {
        UIMsgTips::Show(refusal);
        return;
    }
    ++m_picked[goods];
    UIEventMgr::Raise(SpriteAttachToViewEvent::AddOrMinusGoods);
}

void SpriteAttachUpgradeLogic::MinusOne(int32_t goods)
{
    // Going down to 0 keeps the entry and with it its place in the ordered map; a further call at
    // 0 removes it.
    if (GetCount(goods) > 0)
    {
        --m_picked[goods];
    }
    else
    {
        m_picked.erase(goods);
    }
}

void SpriteAttachUpgradeLogic::QuickAddMaterial()
{
    std::string refusal;
    bool hasStones = false;
    for (const auto& stack : m_goods)
    {
        if (!IsEnchantStone(stack->modelId))
        {
            continue;
        }
        hasStones = true;
        // The count is tested first, so RefusalOf runs only while the stack still has something to
        // offer. Its last answer stays in refusal and chooses the message after the loop.
        while (GetCount(stack->modelId) < stack->count && (refusal = RefusalOf(stack->modelId)).empty())
        {
            ++m_picked[stack->modelId];
        }
    }
    if (!hasStones)
    {
        UIMsgTips::Show(AttachText("AttachNotStone"));
        return;
    }
    UIMsgTips::Show(refusal.empty() ? AttachText("AttachAllStone") : refusal);
    UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateUpgradeView);
}

// --- feeding

bool SpriteAttachUpgradeLogic::CanUpgrade() const
{
    if (m_picked.empty())
    {
        UIMsgTips::Show(AttachText("AttachChooseMaterial"));
        return false;
    }
    return !GameUtil::checkEnoughByType(eSpecialItemId::Coin,
                                        SpriteAttachUtil::CalUpgradeGold(*AttachItem(), VirtualExp()));
}

void SpriteAttachUpgradeLogic::ReqAttachCheck()
{
    if (CanUpgrade())
    {
        // The answer comes later, so the handler goes through Instance() and captures nothing.
        UIMsgBox::Ask(AttachText("AttachSecondSure"), [] { Instance().ReqAttach(); });
    }
}

void SpriteAttachUpgradeLogic::ReqAttach()
{
    const auto hero = GameData::Instance().GetRoleDataByUUID(m_hero);
    // Checked a second time because the coins or the picks may have changed while the question was
    // open.
    if (!hero || !CanUpgrade())
    {
        return;
    }
    SpriteAttachRequest request;
    request.set_requesttype(SpriteAttach::SpriteAttach);
    request.set_heromodelid(hero->ModelID());
    request.set_spriteattachid(m_spirit);
    for (const auto& [goods, count] : m_picked)
    {
        // Items that were put back are still in the map with 0 and mustn't be sent.
        if (count > 0)
        {
            SpriteAttach::spriteAttachMaterial& material = *request.add_materials();
            material.set_itemmodelid(goods);
            material.set_count(count);
        }
    }
    const auto task = RequestSender::SendMessage<SpriteAttachResponse>(
        MsgDef::MSG_SPRITE_ATTACH_UPGRADE, request,
        [before = AttachItem()->level](const std::shared_ptr<SpriteAttachResponse>& response)
        {
            if (!response)
            {
                return;
            }
            // On a failure the picks stay, so the player can try again without choosing anew.
            if (response->resluttype() != SpriteAttach::Success)
            {
                UIMsgTips::Show(response->reslutvalue());
                return;
            }
            // Must precede the events: the views read the picks while they repaint and would
            // otherwise still show the items just eaten.
            Instance().Reset();
            UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateUpgradeView);
            UIEventMgr::Raise(SpriteAttachToViewEvent::UpdateMainView);
            // Raised after UpdateUpgradeView, because filling the attribute lines switches their
            // shine off. Experience that doesn't complete a level brings no effect.
            if (Instance().AttachItem()->level > before)
            {
                UIEventMgr::Raise(SpriteAttachToViewEvent::ShowUpgradeEffect);
            }
        });
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait; // the view shows them after its effect
    }
}
