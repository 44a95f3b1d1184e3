#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>

/// The series in which the player took part, the latest first. PeakArenaBattlefieldLogic opens it.
class PeakArenaBattlefieldView : public UIBaseView, private ListViewInterface
{
    COMPONENT(PeakArenaBattlefieldView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PeakArenaBattlefield;

    /// How long ago that was, in milliseconds since 1970: "3小时前".
    static std::string GetTimeString(int64_t time);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;
};
