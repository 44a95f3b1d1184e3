#pragma once

#include "arena/ArenaMgr.h"
#include "ui/UIBaseView.h"

/// The arena's battle log: who it was, what it has brought, and a way to the damage done.
class UIArenaRecord : public UIBaseView
{
    COMPONENT(UIArenaRecord, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIArenaRecord;

    /// The last one comes first.
    static void ShowView(const Arena::RecordList& records);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void Refresh(const Arena::RecordList& records);
};
