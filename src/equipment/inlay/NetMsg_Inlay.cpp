/*
 * Sends the requests that put gems in or take them out, and redraws the gem screen after answers
 * and pushes. InlayOne, InlayAll and XieXiaAll differ in type, gem and closing step, and share
 * sendMsg for the rest. The closing step runs only when the answer counts as done.
 */
#include "equipment/inlay/NetMsg_Inlay.h"

#include "equipment/inlay/InlayLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/Inlay/Inlay.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <fmt/ranges.h>

using Inlay::MsgInlayRequest;
using Inlay::MsgInlayResponse;

namespace
{

void sendMsg(Inlay::EInlayType type, const std::string& hero, int32_t gem, std::function<void()> whenDone)
{
    MsgInlayRequest request;
    request.set_type(type);
    request.set_roleid(hero);
    request.set_gemid(gem);
    request.set_gemsolt(0);
    RequestSender::SendMessage<MsgInlayResponse>(
        MsgDef::MSG_Inlay, request,
        [type, whenDone = std::move(whenDone)](const std::shared_ptr<MsgInlayResponse>& response)
        {
            // For Inlay_All any answer counts, whatever its result; the other types need
            // InlaySuccess. No answer at all changes nothing.
            const bool isDone = response && (type == Inlay::Inlay_All || response->result() == Inlay::InlaySuccess);
            if (isDone)
            {
                InlayLogic::RefreshUI();
                whenDone();
            }
        });
}

/// What the role has won or lost.
void ShowGem(int32_t gem, const char* what, const char* color, char sign)
{
    if (const auto row = ItemCfgHelper::getGemCfg(gem))
    {
        // "A+5;B+3" becomes "A+5  B+3", and with '-' as the sign "A-5  B-3".
        std::string attributes = fmt::format("{}", fmt::join(StringUtils::Split(row->attrDesc, ';'), "  "));
        std::ranges::replace(attributes, '+', sign);
        UIMsgTips::Show(fmt::format("{}{}\n{}{}[-]", CodeChineseHelper::Text(what), row->name, color, attributes));
    }
}

} // namespace

void NetMsg_Inlay::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_Inlay,
                                    [](int32_t, std::string_view message)
                                    {
                                        const auto push = ProtobufHelper::DeSerialize<MsgInlayResponse>(message);
                                        // The push only prompts a redraw; nothing of its content
                                        // is kept here. One that can't be read, or whose type the
                                        // enum lacks, is passed over.
                                        if (push && Inlay::EInlayType_IsValid(push->type()))
                                        {
                                            InlayLogic::RefreshUI();
                                        }
                                    });
}

void NetMsg_Inlay::InlayOne(const std::string& hero, int32_t gem)
{
    sendMsg(Inlay::Inlay_One, hero, gem, [gem] { ShowGem(gem, "96", "[00ff00]", '+'); });
}

void NetMsg_Inlay::InlayAll(const std::string& hero)
{
    // No single gem is meant, so 0 is sent and no tip follows.
    sendMsg(Inlay::Inlay_All, hero, 0, [] {});
}

void NetMsg_Inlay::XieXiaAll(const std::string& hero, int32_t gem)
{
    // The request carries one gem, and the tip names that gem alone, in red and with its
    // attributes as losses.
    sendMsg(Inlay::XieXia_All, hero, gem, [gem] { ShowGem(gem, "97", "[ff0000]", '-'); });
}
