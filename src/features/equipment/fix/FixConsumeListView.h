#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>

/// What the bag has for a piece that eats, less what its slots hold already. A tap on one takes it and closes the list.
class FixConsumeListView : public UIBaseView
{
    COMPONENT(FixConsumeListView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIFixConsumeListView;
    using Data = int32_t; // the consume type

    static void Show(int32_t consumeType, std::function<void(int32_t modelId)> whenSelected);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnHideView() override;

    void AddRow(int32_t modelId, int32_t count);

    std::function<void(int32_t)> SelectOneItem;
};
