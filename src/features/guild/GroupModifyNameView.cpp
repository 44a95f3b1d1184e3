/*
 * Lets the player type a new guild name and asks the server for the change. The confirming button
 * reaches reqGroupNameModify through OnChangeNameClick, and the name is read from the box at that
 * moment. After a success the name is kept in the creation draft, the hall and the settings are
 * refreshed and the window closes; after a refusal it stays open for another try.
 */
#include "guild/GroupModifyNameView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupSettingLogic.h"
#include "guild/NetMsg_GroupBase.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupModifyNameView) {}

namespace
{

constexpr const char* NewNameInput = "offset/NeiRong";

} // namespace

void GroupModifyNameLogic::InitChangeView(GroupModifyNameView& view)
{
    SCRIPT_OVERRIDE("GroupModifyNameLogic", "InitChangeView", &view);
    // The handler holds a reference to the view that owns the stream, so it must not outlive that
    // view.
    view.OnChangeNameClick.Subscribe([&view] { reqGroupNameModify(view); });
}

void GroupModifyNameLogic::reqGroupNameModify(const GroupModifyNameView& view)
{
    // Copied once, so that the reply's handler stores the name that was sent, even if the box has
    // changed meanwhile.
    const std::string name = view.GroupName();
    auto request = NetMsg_GroupBase::getCommonReqMsg(groupproto::MODIFY_GROUP_NAME_TYPE);
    request.mutable_modifygroupnamereq()->set_groupname(name);
    NetMsg_GroupBase::Send(request,
                           [name](const groupproto::GroupBaseMgrCommonRspMsg& reply)
                           {
                               // Send shows no message of its own when a success handler is given,
                               // so it is told here.
                               UIMsgTips::ShowText(reply.tipmsg());
                               GroupCreationLogic::setCreateName(name);
                               GroupMainLogic::fireDataUpdate();
                               GroupSettingLogic::fireDataUpdate();
                               GroupModifyNameView::Close();
                           });
}

std::string GroupModifyNameView::GroupName() const
{
    return Find<TextInput>(NewNameInput)->Value();
}

void GroupModifyNameView::OnBindViewElements()
{
    autoRefreshWhenActive = false; // a box that closes over it must not take the name that is being typed
    constexpr int32_t maxCharsOfGroupName = 6;
    // Gives the typed character back to accept it, or 0 to drop it once the limit would be passed.
    Find<TextInput>(NewNameInput)->validator = [](const std::string& text, int32_t, char32_t typed)
    { return GameUtil::AddCharSingleChinese(text, typed, maxCharsOfGroupName) ? typed : 0; };
    Find<Label>("offset/Label1")
        ->SetText(FormatText(Text(TextKey::GuildNamePrice), GroupCfgHelper::Intance().renameInfo().second));
}

void GroupModifyNameView::InitReactiveEvents()
{
    OnClose = Clicks("offset/BtnClose");
    OnChangeNameClick = Clicks("offset/QueDing");
}

void GroupModifyNameView::UpdateDataAndUI(const GroupCreationViewData& data)
{
    // Writes over whatever is in the box, which is why the refresh is turned off in
    // OnBindViewElements.
    Find<TextInput>(NewNameInput)->SetValue(data.createName);
}

void GroupModifyNameView::AfterShowView()
{
    // Clears the name that UpdateDataAndUI puts in from the draft, so that the player starts with
    // an empty box.
    Find<TextInput>(NewNameInput)->SetValue("");
}
