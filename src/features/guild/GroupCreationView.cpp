/*
 * Draws the window with its three tabs, join, create and search, and turns input into streams that
 * GroupCreationLogic subscribes to. InitReactiveEvents builds those streams, and UpdateDataAndUI
 * shows the panel of the tab named in the data and fills it. Drawing also sets toggles, so their
 * callbacks compare with the data before they fire; otherwise a redraw would pass for a click.
 * While the window is shown, a sync of the player's guild record either leads to the hall or
 * redraws.
 */
#include "guild/GroupCreationView.h"

#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupUtil.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

COMPONENT_TYPE(GroupCreationView) {}
COMPONENT_TYPE(GroupJoinGuildItem) {}

namespace
{

// Used by the name field's validator; the field's characterLimit is a second limit and comes from
// the configuration.
constexpr int32_t maxCharsOfGroupName = 6;
constexpr int32_t searchGroupIdInputLimit = 12;

constexpr const char* NameInput = "offset/BangPai_2/Label1/input";
constexpr const char* IdInput = "offset/BangPai_3/GulidIdLabel";
constexpr const char* GuildFound = "offset/BangPai_3/ShenQingJiaRu";

// Ties a tab to the paths of its toggle and its panel, so wiring and drawing go through the same
// table and a new tab needs a row there, besides a case in UpdateDataAndUI.
struct TabOfView
{
    TabType tab;
    const char* toggle;
    const char* panel;
};
constexpr TabOfView Tabs[] = {
    {TabType::Join, "offset/AnNiu/jiaru", "offset/BangPai_1"},
    {TabType::Create, "offset/AnNiu/chuanzjian", "offset/BangPai_2"},
    {TabType::Inquiry, "offset/AnNiu/chazhao", "offset/BangPai_3"},
};

struct Recommendation
{
    int32_t type;
    const char* toggle;
    // A pointer to member, so that the loop in InitReactiveEvents can assign the stream belonging
    // to each row.
    FRP::IEventStream<bool> GroupCreationView::*stream;
};
// The order matters: AfterShowView switches on the first row, which has to match the type that
// ShowCreateView sets.
constexpr Recommendation Recommendations[] = {
    {groupproto::RANDOM_RECOMMENT, "offset/BangPai_1/TuiJian", &GroupCreationView::OnRandomToggle},
    {groupproto::RANK_RECOMMENT, "offset/BangPai_1/PaiHangBang", &GroupCreationView::OnRankToggle},
};

} // namespace

void GroupCreationView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NoNeedBackgroundView;
}

void GroupCreationView::OnBindViewElements()
{
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    auto* const name = Find<TextInput>(NameInput);
    // Without a configuration row the limit is 0.
    name->characterLimit = rules ? rules->groupNameCharLimit : 0;
    // Asked for a typed character: returning it accepts it, returning 0 refuses it.
    name->validator = [](const std::string& text, int32_t, char32_t typed)
    { return GameUtil::AddCharSingleChinese(text, typed, maxCharsOfGroupName) ? typed : 0; };
    Find<TextInput>(IdInput)->characterLimit = searchGroupIdInputLimit;
}

void GroupCreationView::InitReactiveEvents()
{
    OnClose = Clicks("offset/ButtonBack");
    OnRefreshClick = Clicks("offset/BangPai_1/ShuaXing");
    OnIconClick = Clicks("offset/BangPai_2/Label2/XiuGai");
    OnCreate = Typed("offset/BangPai_2/Label3/ChuangJian", NameInput);
    OnFind = Typed("offset/BangPai_3/ChuangJian", IdInput);
    // A fresh stream drops the subscribers of an earlier setup. It has to be in place before
    // drawing, since the guild rows take a copy of it.
    OnApply = {};

    // Drawing switches the toggles too: only what differs from the data was the player's doing.
    const FRP::EventStream<TabType> tabs;
    OnTab = tabs;
    for (const TabOfView& each : Tabs)
    {
        auto* const toggle = Find<Toggle>(each.toggle);
        toggle->onChanged.Set(
            [this, toggle, tabs, tab = each.tab]
            {
                // When the data says Create, drawing switches the Create toggle on, but the tab
                // equals the data and nothing fires. A click on Join while the data says Create
                // differs and fires Join.
                if (toggle->Value() && DataSample().createViewTab != tab)
                {
                    tabs.Fire(tab);
                }
            });
    }
    for (const Recommendation& each : Recommendations)
    {
        const FRP::EventStream<bool> choice;
        this->*each.stream = choice;
        auto* const toggle = Find<Toggle>(each.toggle);
        toggle->onChanged.Set(
            [this, toggle, choice, type = each.type]
            {
                // Suppose the data says random and the player picks the ranking: its toggle
                // differs from the data and fires true. If the random toggle goes off after the
                // data has changed, it fires false, which the handler ignores.
                if (DataSample().groupRecommentType != type)
                {
                    choice.Fire(toggle->Value());
                }
            });
    }
}

FRP::IEventStream<std::string> GroupCreationView::Typed(std::string_view button, std::string_view input)
{
    // The field is read at the moment of the click, not when the stream is built. The reference is
    // checked because the field may be gone by then; the result is an empty string, which the
    // handlers treat as no input.
    return FRP::Map(Clicks(button), [field = Ref(Find<TextInput>(input))](const FP::Dummy&)
                    { return field ? field->Value() : std::string(); });
}

void GroupCreationView::AfterShowView()
{
    // ShowCreateView has already set the random type, so this matches the data and sends no
    // request.
    Find<Toggle>(Recommendations[0].toggle)->SetValue(true);
    // An emptied field lets ShowCreatePanel put in the name kept in the data.
    Find<TextInput>(NameInput)->SetValue("");
    Find(GuildFound)->SetActive(false);
    // Leaders may answer him at any time, and some guilds do at once.
    untilHidden += DataSynHelper::WhenSynced<UserGroupDataHolder>(
        [this]
        {
            // Without a guild a redraw is still due, because the same record lists the guilds
            // applied to, and the join panel disables their buttons.
            UserGroupDataHolder::Instance().hasGroup() ? GroupCreationLogic::EnterGroupMainView()
                                                       : UpdateDataAndUI(DataSample());
        });
}

// --- drawing

void GroupCreationView::UpdateDataAndUI(const GroupCreationViewData& data)
{
    // With TabType::Invalid no row matches, so the three panels are hidden and the switch below
    // draws nothing.
    for (const TabOfView& each : Tabs)
    {
        Find(each.panel)->SetActive(data.createViewTab == each.tab);
        if (data.createViewTab == each.tab)
        {
            Find<Toggle>(each.toggle)->SetValue(true);
        }
    }
    switch (data.createViewTab)
    {
    case TabType::Join:
        return ShowJoinPanel(data);
    case TabType::Create:
        return ShowCreatePanel(data);
    case TabType::Inquiry:
        return ShowFindPanel(data);
    case TabType::Invalid:
        return;
    }
}

void GroupCreationView::ShowJoinPanel(const GroupCreationViewData& data)
{
    auto* const grid = Find<Grid>("offset/BangPai_1/Grid");
    // Hidden until a first list has arrived, so the grid never shows its unfilled state.
    grid->Owner()->SetActive(data.recomandList != nullptr);
    if (!data.recomandList)
    {
        return;
    }
    const auto self = UserGroupDataHolder::Instance().get();
    UITableExtension::UpdateContainer<GroupJoinGuildItem>(
        grid, data.recomandList->groupsimpleinfo(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Guild/PART_JoinGuild.prefab", Id),
        [this, &self](const groupproto::GroupSimpleInfo& guild, GroupJoinGuildItem& item)
        {
            item.UpdateItem(guild);
            // A guild already applied to gets a disabled button and the row is left before a
            // handler is set.
            if (self && std::ranges::find(self->applyGroupIdList, guild.groupid()) != self->applyGroupIdList.end())
            {
                return item.DisableBtn();
            }
            item.LightenBtn();
            // Takes a copy of the stream, not the view; copies share their subscribers, so firing
            // this one reaches the logic.
            item.onApply = [apply = OnApply](const std::string& groupId) { apply.Fire(groupId); };
        },
        true);
}

void GroupCreationView::ShowCreatePanel(const GroupCreationViewData& data)
{
    if (auto* const name = Find<TextInput>(NameInput); name->Value().empty()) // else he has typed another one since
    {
        name->SetValue(data.createName);
    }
    Find<Picture>("offset/BangPai_2/Label2/Icon")
        ->SetMainTexture(GroupUtil::LoadGroupIcon(GroupCreationLogic::createIcon()));
    const auto [currency, price] = GroupCfgHelper::Intance().consumeInfo();
    GameUtil::SetConsumeIcon(currency, Find("offset/BangPai_2/Label3/Background"));
    const bool isPaid = GameData::MainRole()->Gold() >= price;
    // With 300 gold and a price of 500 the label gets [e80100]500[-], which colours the number;
    // with exactly 500 it is the plain number.
    Find<Label>("offset/BangPai_2/Label3/Label")
        ->SetText(isPaid ? std::to_string(price) : FormatText("[e80100]{0}[-]", price));
}

void GroupCreationView::ShowFindPanel(const GroupCreationViewData& data)
{
    Find(GuildFound)->SetActive(data.findResult != nullptr);
    if (data.findResult)
    {
        // GetOrAdd puts the component on the object once and finds it again for later results.
        auto* const item = Find(GuildFound)->GetOrAdd<GroupJoinGuildItem>();
        item->UpdateItem(*data.findResult);
        item->onApply = [apply = OnApply](const std::string& groupId) { apply.Fire(groupId); };
    }
}

// --- a guild

void GroupJoinGuildItem::UpdateItem(const groupproto::GroupSimpleInfo& guild)
{
    using engine::Label;
    UIUtility::Find<engine::Picture>(*Owner(), "Head/Icon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild.headicon()));
    // Players write the name and the declaration, so both are escaped to keep the label from
    // reading markup in them.
    UIUtility::SetText(*Owner(), "Label1", Label::Escape(guild.groupname()));
    UIUtility::SetText(*Owner(), "Label2", "Lv " + std::to_string(guild.grouplevel()));
    UIUtility::SetText(
        *Owner(), "Label3",
        FormatText("{0}/{1}", guild.groupmembernum(), GroupCfgHelper::getMaxMemberNum(guild.grouplevel())));
    // Ranks start at 1; anything lower is shown as not ranked.
    UIUtility::SetText(*Owner(), "Label4",
                       guild.rankindex() < 1 ? Text(TextKey::NotRanked) : std::to_string(guild.rankindex()));
    UIUtility::SetText(*Owner(), "Label5/input", Label::Escape(guild.groupdeclaration()));
    // The id is captured by value, as the guild message may be gone when the click comes.
    UIUtility::SetClick(*Owner(), "JiaRu",
                        [this, groupId = guild.groupid()]
                        {
                            // Read at the click, so onApply may be set after UpdateItem, as both
                            // panels do. The local copy keeps the function alive if applying leads
                            // to a redraw that replaces onApply while it runs.
                            if (const auto apply = onApply)
                            {
                                apply(groupId);
                            }
                        });
}

void GroupJoinGuildItem::LightenBtn() const
{
    // Undoes DisableBtn, for a row that showed a guild already applied to.
    GameUtil::DisableButton(UIUtility::Find<engine::Button>(*Owner(), "JiaRu"), false);
    UIUtility::SetText(*Owner(), "JiaRu/Label", Text(TextKey::ApplyToGuild));
}

void GroupJoinGuildItem::DisableBtn() const
{
    GameUtil::DisableButton(UIUtility::Find<engine::Button>(*Owner(), "JiaRu"), true);
    UIUtility::SetText(*Owner(), "JiaRu/Label", Text(TextKey::AlreadyApplied));
}
