/*
 * Draws the guild's donation window and hands its clicks on as event streams. New data goes
 * through UpdateDataAndUI, which sets the tab's lights and then draws both the figures and the
 * list of donations, while a sync of the guild, player or bag records draws only the figures again
 * from the last data. A click on a donation's button runs from the row's handler through
 * OnDonateBtnClick into OnDonateClick, which carries the donation's id. Nothing is donated here:
 * whoever listens to the streams does that.
 */
#include "guild/GroupDonateView.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupBaseDataHolder.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/DonateTips.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

using CONFIG_Group::DonateTips;
using enum CONFIG_Group::DonateTipsKey;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GroupDonateView) {}
COMPONENT_TYPE(GroupDonateItemScript) {}

namespace
{

constexpr const char* DonationTemplate = "Assets/Prefab/UI/MainCity/Guild/Part_DonateItem.prefab";
constexpr int32_t FirstItem = 20; // what costs less than that is a currency

// Fills the text of the key's row with the values in the order given. A key without a row gives an
// empty text, so the label is cleared instead of keeping what it showed before.
template <class... Values>
std::string Tip(CONFIG_Group::DonateTipsKey key, const Values&... values)
{
    const auto row = DonateTips::GetByKey(key);
    return row ? FormatText(row->desc, values...) : "";
}

} // namespace

void GroupDonateView::InitReactiveEvents()
{
    OnMoneyDonateBtnClick = Clicks("offset/ButtonList/moneyDonateBtn");
    OnTokenDonateBtnClick = Clicks("offset/ButtonList/tokenDonateBtn");
    OnClose = Clicks("offset/BtnClose");
    // A new stream takes the place of the old one. ShowDonations copies the stream into each row's
    // handler, so rows drawn after this fire into the new one.
    OnDonateClick = {};
}

void GroupDonateView::AfterShowView()
{
    // Others donate too.
    untilHidden += DataSynHelper::WhenSynced<GroupBaseDataHolder, UserGroupDataHolder, ItemBagDataHolder>(
        [this]
        {
            // There may be no data yet. Nothing is lost then, because UpdateDataAndUI draws these
            // figures as well once the data comes.
            if (const GroupDonateLogic::Data data = DataSample())
            {
                // The rows stay as they are: what they show comes from the donation data, which
                // these three records don't change.
                ShowGuild(*data);
            }
        });
    // The counts hold for one day only, so they have to be asked for again when the day changes
    // while the window is open.
    untilHidden += UIEventMgr::Register(GameMainEvent::NewDay, GroupDonateLogic::RefreshOffer);
}

void GroupDonateView::UpdateDataAndUI(const GroupDonateLogic::Data& data)
{
    // Whatever isn't MONEY_DONATE counts as the token tab. ShowGuild writes the two daily limits
    // for money only, so they are hidden on the other tab and can't show old numbers there.
    const bool isMoney = data->donateType == groupproto::MONEY_DONATE;
    Find("offset/ButtonList/moneyDonateBtn/light")->SetActive(isMoney);
    Find("offset/ButtonList/tokenDonateBtn/light")->SetActive(!isMoney);
    Find("offset/DayMaxExp")->SetActive(isMoney);
    Find("offset/DayMaxSupply")->SetActive(isMoney);
    ShowGuild(*data);
    ShowDonations(*data);
}

void GroupDonateView::ShowGuild(const GroupDonateViewData& data) const
{
    const auto known = GroupBaseDataHolder::Instance().get();
    const auto self = UserGroupDataHolder::Instance().get();
    const auto row = GroupBaseCfgHelper::Instance().getBaseCfg();
    // Default records stand in for what hasn't arrived, so the lines below need no checks. The
    // player's own record is the exception and is checked where it is used.
    const GroupBaseData guild = known ? *known : GroupBaseData();
    const GroupBaseCfg rules = row ? *row : GroupBaseCfg();

    const auto show = [this](const char* path, const std::string& text)
    { Find<Label>(std::string("offset/") + path)->SetText(text); };
    show("GroupLevel", Tip(GroupLevel, guild.groupLevel));
    show("MyContribution", Tip(MyContribution, data.privateContribution));
    if (data.donateType == groupproto::MONEY_DONATE)
    {
        show("GroupExp", Tip(GroupExp, guild.groupExp, GroupCfgHelper::getMaxExp(guild.groupLevel)));
        show("GroupSupply", Tip(GroupSupply, guild.supplies));
        show("DayMaxExp", Tip(DayGroupExpLimit, guild.dayExp, rules.maxExpLimitPerDay));
        show("DayMaxSupply", Tip(DayGroupSupplyLimit, guild.daySupplies, rules.maxSupplyLimitPerDay));
        // Shows the donations made, not those left: with 10 in total and 3 left the text gets 7
        // and 10.
        show("DonateTimes", Tip(DonateTimes, data.totalDonateTimes - data.leftDonateTimes, data.totalDonateTimes));
    }
    else
    {
        // GroupExp, GroupSupply and DonateTimes are shared by both tabs and mean something else on
        // each, so a label written in one branch must be written in the other too.
        show("GroupExp", Tip(GroupToken, guild.token));
        show("GroupSupply", Tip(MyToken, GameData::Instance().GetItemCountByModelId(rules.tokenId)));
        show("DonateTimes", Tip(DayContribution, self ? self->dayContribution : 0, rules.maxContributionLimitPerDay));
    }
}

void GroupDonateView::ShowDonations(const GroupDonateViewData& data) const
{
    // Picks the tab's donations and keeps their order. Each entry must have its table row, since
    // donateCfg is read without a check.
    std::vector<std::shared_ptr<const DonateInfo>> donations;
    for (const auto& donation : data.donates)
    {
        if (donation->donateCfg->donateType == data.donateType)
        {
            donations.push_back(donation);
        }
    }
    Find("offset/Grid")->SetActive(!donations.empty());
    UITableExtension::UpdateContainer<GroupDonateItemScript>(
        Find<Grid>("offset/Grid"), donations, UIPoolManager::Instance().GetUITemplate(DonationTemplate, Id),
        [this](const std::shared_ptr<const DonateInfo>& donation, GroupDonateItemScript& item)
        {
            // The row's handler holds its own copy of the stream and not the view.
            item.OnDonateBtnClick = [clicks = OnDonateClick](int32_t id) { clicks.Fire(id); };
            item.UpdateItem(donation);
        },
        true);
}

// --- one donation

void GroupDonateItemScript::UpdateItem(const std::shared_ptr<const DonateInfo>& donation) const
{
    engine::SceneObject& item = *Owner();
    const GroupDonateCfg& row = *donation->donateCfg;
    UITextureExtension::LoadTexture(Find<engine::Picture>(item, "BG"), row.bgIcon, "bg_BangPai_01");
    UITextureExtension::LoadTexture(Find<engine::Picture>(item, "title"), row.titleIcon);
    SetText(item, "Label1", CostOf(row));
    SetText(item, "Suo/Label", row.unlockLabel);
    Find(item, "Suo")->SetActive(!donation->isEnable);

    std::vector<std::string> incomes;
    for (const auto& [income, amount] : donation->incomeTuple)
    {
        // Kinds that bring nothing get no label: amounts of 50 and 0 make one label, not two.
        if (amount > 0)
        {
            const std::string name = FormatText("DonateIncomeType_{0}", static_cast<int32_t>(income));
            incomes.push_back(ChineseCfgHelper::Instance().GetString(name) + std::to_string(amount));
        }
    }
    UITableExtension::UpdateContainer<engine::Label>(
        Find<engine::Grid>(item, "rewardGO"), incomes, Find(item, "Label2"),
        [](const std::string& income, engine::Label& label) { label.SetText(income); });

    GameUtil::GrayBtn(Find<engine::Button>(item, "JiaRu"), !donation->isEnable);
    // A closed donation keeps its click, which then tells how to unlock it. OnDonateBtnClick is
    // looked up at the click, so it may be set before or after this call, and the captured pointer
    // keeps the donation alive until then.
    UIUtility::SetClick(item, "JiaRu",
                        [this, donation]
                        {
                            if (!donation->isEnable)
                            {
                                UIMsgTips::Show(donation->donateCfg->unlockTip);
                            }
                            else if (OnDonateBtnClick)
                            {
                                OnDonateBtnClick(donation->donateID);
                            }
                        });
}

// Names the price in one of two ways. Type 5 with a value of 100 is below FirstItem, so the name
// comes from the string "Consume_item_5" and 100 follows it. From 20 on the name comes from the
// item's row, with the unit after the number, and the text is empty when there is no such row.
std::string GroupDonateItemScript::CostOf(const GroupDonateCfg& row)
{
    if (row.donateItemType < FirstItem)
    {
        const std::string name = FormatText("Consume_item_{0}", row.donateItemType);
        return ChineseCfgHelper::Instance().GetString(name) + std::to_string(row.donateVal);
    }
    const auto item = ItemCfgHelper::GetConfig(row.donateItemType);
    return item ? item->name + std::to_string(row.donateVal) + Text(TextKey::ItemUnit) : "";
}
