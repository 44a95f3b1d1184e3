/*
 * Asks the server for another player's data and opens UIOtherRoleInfoView with it as soon as the
 * reply has come.
 */
#include "social/friends/NetMsg_OtherRoleInfo.h"

#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/OtherRoleAttr/OtherRoleAttr.pb.h"
#include "social/friends/UIOtherRoleInfoView.h"

using namespace OtherRoleAttr;

void NetMsg_OtherRoleInfo::SendOtherUserInfoRequest(const std::string& userId)
{
    OtherRoleAttrRequest request;
    request.set_userid(userId);
    request.set_type(BaseMsg);
    RequestSender::SendMessage<OtherRoleAttrResponse>(MsgDef::MSG_OtherRoleAttr, request,
                                                      [](const std::shared_ptr<OtherRoleAttrResponse>& reply)
                                                      {
                                                          // The view is filled from the reply, so without one
                                                          // nothing opens. A second request brings its own
                                                          // reply and calls Show again.
                                                          if (reply)
                                                          {
                                                              UIOtherRoleInfoView::Show(reply->info());
                                                          }
                                                      });
}
