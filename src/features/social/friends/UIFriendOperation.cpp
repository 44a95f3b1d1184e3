/*
 * Runs the panels that go with the friends list: their buttons, inputs and counts. The constructor
 * connects the buttons, whose taps send requests or change FriendDataMgr. ListChange hides all
 * panels, then shows one chosen by the current list type, with the size of that list. Several tap
 * handlers hold this, so the object must live as long as the panels can be tapped.
 */
#include "social/friends/UIFriendOperation.h"

#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/NetMsg_Praise.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/StringUtils.h"

#include <utility>

using namespace FriendService;
using engine::Label;
using engine::TextInput;
using UIUtility::Find;

namespace
{

// Both limits are mere text behind the count, so 12 friends read "12/100"; nothing here enforces
// them.
constexpr const char* MostFriends = "/100";
constexpr const char* MostBlocked = "/30";

// Requests that need no player and no text, so the type alone is sent.
constexpr std::pair<const char*, EFriendRequestType> ListButtons[] = {
    {"friend/giveAllButton", GIVE_POWER_ALL},
    {"friend/receiveAllButton", RECEIVE_POWER_ALL},
    {"friend/refreshButton", FRIEND_LIST},
    {"request/consentAllButton", CONSENT_ADD_FRIEND_ALL},
    {"request/refusedAllButton", REFUSED_ADD_FRIEND_ALL},
    {"recommend/changeButton", SEARCH_FRIEND}, // without a text it brings others
};

} // namespace

UIFriendOperation::UIFriendOperation(engine::SceneObject& panels) : m_panels(&panels)
{
    BindButtons();
}

void UIFriendOperation::BindButtons() const
{
    engine::SceneObject& panels = *m_panels;
    for (const auto& [button, request] : ListButtons)
    {
        UIUtility::SetClick(panels, button, [request = request] { NetMsg_Friend::sendFriendMsg(request); });
    }
    UIUtility::SetClick(panels, "recommend/addAllButton", [this] { AddAll(); });
    UIUtility::SetClick(panels, "recommend/searchButton",
                        [this]
                        {
                            // The order matters: the text is copied to the other input and sent
                            // before its own input is emptied. Search reads the input itself, so
                            // emptying it first would send a search without a text.
                            Find<TextInput>(*m_panels, "search/Input")
                                ->SetValue(Find<TextInput>(*m_panels, "recommend/Input")->Value());
                            Search("recommend/Input");
                            Find<TextInput>(*m_panels, "recommend/Input")->SetValue({});
                        });
    UIUtility::SetClick(panels, "search/searchButton", [this] { Search("search/Input"); });
    UIUtility::SetClick(panels, "search/backSearch", [this] { BackFromSearch(); });
}

void UIFriendOperation::Search(std::string_view input) const
{
    const std::string& text = Find<TextInput>(*m_panels, input)->Value();
    // A text of nothing but blanks is trimmed to an empty one. sendFriendMsg then leaves the key
    // unset, and the request is the same as that of the change button.
    NetMsg_Friend::sendFriendMsg(SEARCH_FRIEND, {}, std::string(StringUtils::Trim(text)));
}

void UIFriendOperation::AddAll() const
{
    FriendDataMgr& data = FriendDataMgr::Instance();
    std::vector<std::string> ids;
    // Everybody goes into a single request and is noted as asked before it is sent. NoteAsked
    // appends to a different list, so the one being walked here does not change.
    for (const FriendDataMgr::Player& player : data.searchList())
    {
        ids.push_back(player->userid());
        data.NoteAsked(player);
    }
    if (ids.empty())
    {
        return UIMsgTips::Show(TextKey::NobodyToAdd);
    }
    NetMsg_Friend::sendFriendMsg(REQUEST_ADD_MUTI_FRIEND, {}, {}, ids);
}

void UIFriendOperation::BackFromSearch() const
{
    Find<TextInput>(*m_panels, "search/Input")->SetValue({});
    FriendDataMgr::Instance().ClearSearchList();
    FriendDataMgr::Instance().SetCurrentListType(eFriendListType::Request);
}

void UIFriendOperation::ListChange()
{
    const FriendDataMgr& data = FriendDataMgr::Instance();
    // Must be read before the loop hides the panels. After it the answer would always be false,
    // and each redraw would wipe the input.
    const bool wasRecommending = Find(*m_panels, "recommend")->IsActive();
    for (engine::SceneObject* const panel : m_panels->Children())
    {
        panel->SetActive(false);
    }
    const std::string count = std::to_string(data.GetCurrentList().size());
    switch (data.currentListType())
    {
    case eFriendListType::Friend:
        ShowPanel("friend", count + MostFriends);
        return AskForPopularity();
    case eFriendListType::Request:
        return ShowPanel("request", count);
    case eFriendListType::Black:
        return ShowPanel("black", count + MostBlocked);
    default:
        if (!wasRecommending) // else he may be typing
        {
            Find<TextInput>(*m_panels, "recommend/Input")->SetValue({});
        }
        return ShowPanel("recommend", count);
    }
}

// The panel's name is also the start of the label's path: "black" writes to "black/Label/Label". A
// panel passed here must therefore have such a label.
void UIFriendOperation::ShowPanel(const std::string& panel, const std::string& count) const
{
    Find(*m_panels, panel)->SetActive(true);
    UIUtility::SetText(*m_panels, panel + "/Label/Label", count);
}

void UIFriendOperation::AskForPopularity()
{
    // The exchange sets the flag and returns its old value, so once it is set every further call
    // ends here. A request that failed is thus not repeated on the next redraw.
    if (std::exchange(isInitPopularity, true))
    {
        return;
    }
    // The reply may come after the labels are gone, so the lambda holds references it can test,
    // and not this.
    const auto show = [praises = engine::Ref<Label>(Find<Label>(*m_panels, "friend/Popularity/Value")),
                       place = engine::Ref<Label>(Find<Label>(*m_panels, "friend/Popularity/Rank"))](
                          const PraiseService::GetPraiseRspMsg& popularity)
    {
        if (praises && place)
        {
            praises->SetText(std::to_string(popularity.praisenum()));
            // Only a rank above 0 is a place: 7 is shown as "7", while 0 gives the text for
            // players without one.
            place->SetText(popularity.rank() > 0 ? std::to_string(popularity.rank()) : Text(TextKey::PlayerNotRanked));
        }
    };
    // An empty message has zeros in it, so the labels show 0 praises and no rank until the reply
    // comes. They stay like that if it fails, as show is then not called again.
    show({});
    NetMsg_Praise::SendGetPraiseDataMsg(GameData::MainRole()->UUID(), show);
}
