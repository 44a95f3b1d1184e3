/*
 * Sends gem requests and brings their results to the screen. The three public calls build one kind
 * of message and differ in type, gem and what happens on success. sendMsg judges the reply,
 * refreshes the gem screen and then runs the caller's step, which shows a tip for a single gem.
 * Messages that arrive through MessageMonitor take a shorter path and only refresh.
 */
#include "equipment/inlay/NetMsg_Inlay.h"

#include "core/GameDebug.h"
#include "equipment/inlay/InlayLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/Inlay/Inlay.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <fmt/ranges.h>

using Inlay::MsgInlayRequest;
using Inlay::MsgInlayResponse;

namespace
{

const char* NameOf(int32_t type)
{
    return type == Inlay::Inlay_One ? "inlay one" : type == Inlay::Inlay_All ? "inlay all" : "takeoff";
}

// Gem and slot default to 0, for requests that concern all gems or leave the place open.
MsgInlayRequest Request(Inlay::EInlayType type, const std::string& hero, int32_t gem = 0, int32_t slot = 0)
{
    MsgInlayRequest request;
    request.set_type(type);
    request.set_roleid(hero);
    request.set_gemid(gem);
    request.set_gemsolt(slot);
    return request;
}

void sendMsg(const MsgInlayRequest& request, std::function<void()> whenDone)
{
    RequestSender::SendMessage<MsgInlayResponse>(
        MsgDef::MSG_Inlay, request,
        [type = request.type(), whenDone = std::move(whenDone)](int32_t command, int32_t seqId,
                                                                const std::shared_ptr<MsgInlayResponse>& response)
        {
            GameDebug::LogWithFormat(engine::LogKind::Information, "{0} request success,cmd={1},seqID={2},response={3}",
                                     NameOf(type), command, seqId, response ? response->ShortDebugString() : "");
            // A reply to inlaying all counts as done whatever its result says; the other types
            // need InlaySuccess. A missing reply is never done.
            const bool isDone = response && (type == Inlay::Inlay_All || response->result() == Inlay::InlaySuccess);
            if (isDone)
            {
                InlayLogic::RefreshUI();
                // Runs after the refresh and not at all on failure, so no tip announces a change
                // that didn't happen.
                whenDone();
            }
        });
}

/// What the role has won or lost.
void ShowGem(int32_t gem, TextKey what, const char* color, char sign)
{
    // Without a table row for the gem there is no tip.
    if (const auto row = ItemCfgHelper::getGemCfg(gem))
    {
        std::string attributes = fmt::format("{}", fmt::join(StringUtils::Split(row->attrDesc, ';'), "  "));
        // The table writes gains, so a loss swaps each plus: "A+10;B+5" becomes "A-10  B-5" with
        // the minus sign.
        std::ranges::replace(attributes, '+', sign);
        UIMsgTips::Show(fmt::format("{}{}\n{}{}[-]", Text(what), row->name, color, attributes));
    }
}

} // namespace

void NetMsg_Inlay::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_Inlay,
                                    [](int32_t, std::string_view message)
                                    {
                                        const auto push = ProtobufHelper::DeSerialize<MsgInlayResponse>(message);
                                        // Unreadable messages and unknown types are ignored.
                                        if (push && Inlay::EInlayType_IsValid(push->type()))
                                        {
                                            InlayLogic::RefreshUI();
                                        }
                                    });
}

void NetMsg_Inlay::InlayOne(const std::string& hero, int32_t gem, int32_t slot)
{
    sendMsg(Request(Inlay::Inlay_One, hero, gem, slot), [gem] { ShowGem(gem, TextKey::GemInlaid, "[00ff00]", '+'); });
}

void NetMsg_Inlay::InlayAll(const std::string& hero)
{
    // No single gem can be named here, so there is no tip.
    sendMsg(Request(Inlay::Inlay_All, hero), [] {});
}

void NetMsg_Inlay::XieXiaAll(const std::string& hero, int32_t gem)
{
    sendMsg(Request(Inlay::XieXia_All, hero, gem), [gem] { ShowGem(gem, TextKey::GemTakenOut, "[ff0000]", '-'); });
}
