#pragma once

#include "core/PSingleton.h"

#include <memory>

struct CopyCfg;
struct GroupCopyLevelRecord;

/// A level of the dungeon before its fight. One member at a time fights in it.
class GroupCopyDetailsLogic : public PSingleton<GroupCopyDetailsLogic>
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    static void ShowView(const Level& level);

    // --- for its view

    /// None before the first one was opened.
    const Level& CurrentLevel() const { return m_CurrentCopyCfg; }
    /// None when the server hasn't told of it.
    std::shared_ptr<GroupCopyLevelRecord> Record() const;

    /// To the lineup, unless somebody else is fighting.
    void EnterEmbattle() const;
    void ConfirmAddBuff() const;
    void ShowServerDamageRank() const;

private:
    void InitView(const Level& level);
    static void CallBackRefresh();

    Level m_CurrentCopyCfg;
};
