#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace PeakArenaService
{
class MsgArenaResponse;
}

/// The latest series in which the player took part.
class UIPeakArenaRecord : public UIBaseView
{
    COMPONENT(UIPeakArenaRecord, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPeakArenaRecord;
    using Data = std::shared_ptr<const PeakArenaService::MsgArenaResponse>; // with the records, the latest last

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
