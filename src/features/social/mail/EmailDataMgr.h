#pragma once

#include "core/PSingleton.h"

#include <memory>
#include <string>
#include <vector>

namespace EmailProtos
{
class EmailInfo;
class EmailResponse;
} // namespace EmailProtos

/// The player's mails, the unread ones first and in both parts the latest first. The mail window is told of each
/// change, and opens for it.
class EmailDataMgr : public PSingleton<EmailDataMgr>
{
public:
    using Email = std::shared_ptr<EmailProtos::EmailInfo>;
    using List = std::vector<Email>;

    const List& emailList() const { return _emailList; }
    /// The server's list in place of the present one.
    void UpdateEmailList(const EmailProtos::EmailResponse& response);
    /// The player has read it.
    void CheckEmail(const Email& info);

private:
    void SortAndUpdateList();

    List _emailList;
};
