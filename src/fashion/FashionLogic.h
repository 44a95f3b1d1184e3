#pragma once

/// Leads through the fashion windows.
class FashionLogic
{
public:
    /// Has the main role's models made anew, unless the fashion window is open: it does so when it closes.
    static void NoticeToChangeMainRoleModel();
};
