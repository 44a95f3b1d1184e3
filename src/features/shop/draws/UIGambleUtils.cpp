/*
 * Carries a draw from the button to the reward window and answers small questions about draws for
 * the screens. TryBuy decides whether a request may go out and BuyGamble sends it. Once the server
 * agrees, the open windows close, the fisher's animation plays, the heroes are presented and the
 * reward window opens. Each of these steps starts from the callback of the one before and passes
 * the reply along. The other methods only read tables and player data.
 */
#include "shop/draws/UIGambleUtils.h"

#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "net/RequestSender.h"
#include "playerdata/GainHeroLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/draws/GambleCfg.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleDataVo.h"
#include "shop/draws/UIGambleReward.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

using CONFIG_chineseString::ChineseString;
using namespace GambleService;

namespace
{

/// Each hero takes the stage, then all that was drawn is laid out.
void PresentRewards(const UIGambleReward::Draw& draw)
{
    // Heroes are picked by the hero table and kept in the order of the draw. One that was drawn
    // twice stands here twice.
    std::vector<std::string> heroes;
    for (const GambleRewardData& reward : draw->itemlist())
    {
        if (RoleCfgHelper::GetCfg(reward.itemid()))
        {
            heroes.push_back(reward.itemid());
        }
    }
    // The callback shares ownership of the reply, which therefore lives until the reward window
    // takes it.
    GainHeroLogic::ShowGainHeroes(heroes, [draw] { UIGambleReward::Show(draw); });
}

} // namespace

void UIGambleUtils::TryBuy(const UIGambleDataVo& offer)
{
    // A free draw skips the price check altogether, since the check isn't called once the left
    // side is true.
    if (offer.isCanFree() || !GameUtil::checkEnoughByType(offer.gambleCfg().moneyType, offer.moneyValue()))
    {
        BuyGamble(offer.gambleType(), offer.lotteryType(),
                  offer.lotteryType() == ONE ? eGambleAction::FishingSmall : eGambleAction::FishingLarge);
    }
}

void UIGambleUtils::TryBuy(EGambleType kind, ELotteryType count)
{
    TryBuy(UIGambleDataMgr::Instance().GetGambleData(kind, count));
}

void UIGambleUtils::BuyGamble(EGambleType kind, ELotteryType count, eGambleAction action)
{
    RoleMgr::Instance().UpdateModeIdList(); // by it a hero's scene knows whether he is new
    GambleRequest request;
    request.set_requesttype(GAMBLE);
    request.set_gambletype(kind);
    request.set_lotterytype(count);
    const auto task = RequestSender::SendMessage<GambleResponse>(
        MsgDef::MSG_GAMBLE, request,
        [action](const std::shared_ptr<GambleResponse>& reply)
        {
            // No reply, a refusal and a failed request all end in the same message. The windows
            // are closed only further down, so after a failure the player is still where he
            // tapped.
            if (!reply || reply->resulttype() != SUCCESS)
            {
                return ShowFailure();
            }
            // When the player draws again, the window with the last rewards is still open and has
            // to go before the animation.
            UIGambleReward::Hide();
            UIGamble::HideCards();
            GambleCity::Instance().PlayAnimation(action, [reply] { PresentRewards(reply); });
        },
        [](int32_t, const std::string&) { ShowFailure(); });
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait; // nothing pops up over the catch
    }
}

void UIGambleUtils::ShowFailure()
{
    UIMsgTips::Show(TextKey::ActionFailed);
}

// --- the advanced kind

std::vector<std::string> UIGambleUtils::GetOpenAdvancedConditon()
{
    // A row with "30,5" gives "30" and "5" as texts; without a row for the advanced kind the list
    // is empty.
    const auto row = GambleCfgHelper::Instance().getGambleCfg(ADVANCED);
    return row ? StringUtils::Split(row->appearFactor, ',') : std::vector<std::string>();
}

bool UIGambleUtils::GetIsOpenAdvanced()
{
    // Asks the player's privileges, while the overload with a row compares his level and VIP level
    // with the numbers in that row.
    return PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowSoulBox, false);
}

bool UIGambleUtils::GetIsOpenAdvanced(const GambleCfg& row)
{
    std::vector<std::string> least = StringUtils::Split(row.appearFactor, ',');
    // Brings the list to exactly two parts, so that both indices below exist even if the row names
    // fewer. With "30,5" a player of level 30 and VIP 4 is turned down, as both must be reached.
    least.resize(2);
    const auto player = GameData::MainRole();
    return player->Level() >= ParseInt(least[0]) && player->Vip() >= ParseInt(least[1]);
}

// --- what can be won

bool UIGambleUtils::IsHero(std::string_view id)
{
    // Goes by the form of the id alone: an id with an underscore counts as a hero even if the
    // table has no such row.
    return id.find('_') != std::string_view::npos;
}

std::string UIGambleUtils::GetItemIcon(const std::string& id)
{
    if (IsHero(id))
    {
        const auto hero = RoleCfgHelper::GetCfg(id);
        return hero ? hero->battleIcon : std::string();
    }
    const auto item = ItemCfgHelper::GetConfig(ParseInt(id));
    return item ? item->icon : std::string();
}

std::string UIGambleUtils::GetItemQuality(const std::string& id)
{
    if (IsHero(id))
    {
        const auto hero = RoleCfgHelper::GetCfg(id);
        // Heroes and items have their own sprites for quality, so the two numbers can't be
        // exchanged.
        return hero ? SpriteUtil::GetHeroQuality(hero->qualityId) : std::string();
    }
    const auto item = ItemCfgHelper::GetConfig(ParseInt(id));
    return item ? SpriteUtil::GetGoodsQuality(item->quality) : std::string();
}

// --- names and texts

std::string UIGambleUtils::getUIStrID(EGambleType kind)
{
    switch (kind)
    {
    case PRIMARY:
        return "Primary";
    case MIDDLE:
        return "Middle";
    case ADVANCED:
        return "Advanced";
    default:
        return {};
    }
}

std::string UIGambleUtils::GetRewardTips(EGambleType kind, ELotteryType count)
{
    const std::string form =
        ChineseString::GetWithDefault("Gamble_Buy_Success_Template", Text(TextKey::DrawRewardGained));
    std::string name;
    // An unknown kind leaves the name empty. Without this check its key would be just "Gamble_",
    // as protobuf has no name for such a value.
    if (EGambleType_IsValid(kind))
    {
        const TextKey byDefault = kind == PRIMARY  ? TextKey::CoinSummon
                                  : kind == MIDDLE ? TextKey::GoldSummon
                                                   : TextKey::AdvancedSummon;
        // For PRIMARY the key is "Gamble_PRIMARY", and the text for CoinSummon stands in if the
        // string table lacks it.
        name = ChineseString::GetWithDefault("Gamble_" + EGambleType_Name(kind), Text(byDefault));
    }
    return FormatText(form, name, GetLottery(count));
}

std::string UIGambleUtils::GetLottery(ELotteryType count)
{
    const std::string unit = ChineseString::GetWithDefault("Gamble_Unit_Name", Text(TextKey::ItemUnit));
    switch (count)
    {
    case ONE:
        return "1" + unit;
    case SIX:
        return "6" + unit;
    case TEN:
        return "10" + unit;
    default:
        return {};
    }
}
