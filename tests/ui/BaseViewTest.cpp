/*
 * Checks how a reactive view is tied to a stream: it draws the stream's value when shown, draws
 * again with each new value, and stops once closed. CounterView writes what it is given into a
 * static list, and ReactiveView feeds it from a counter that each click raises by one. TakeDrawn
 * empties that list, so an expectation sees only what was drawn since the last look.
 */
#include "ui/BaseView.h"

#include "core/PSingleton.h"
#include "support/ViewTest.h"
#include "ui/UIMsgBox.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

/// On a template that is there anyway.
class CounterView : public FRP::BaseView<CounterView, int32_t>
{
    COMPONENT(CounterView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMsgBoxIgnore;
    FRP::IEventStream<FP::Dummy> OnMore;
    // Static, so that the list outlives a view that is destroyed and made again.
    static inline std::vector<int32_t> drawn;
    static inline bool isScreen = false;

private:
    void InitViewProperty() override { isScreen ? SetNormalViewProperty() : SetPopupViewProperty(); }
    void InitReactiveEvents() override
    {
        OnMore = Clicks("offset/RightButton");
        OnClose = Clicks("offset/CloseButton");
    }
    void UpdateDataAndUI(const int32_t& data) override { drawn.push_back(data); }
};
COMPONENT_TYPE(CounterView) {}

} // namespace

class ReactiveView : public ViewTest
{
protected:
    // The stream needs a value before the first Show, which draws it at once.
    ReactiveView() { count.Hold(1); }
    void Show()
    {
        CounterView::Show(count, [this](CounterView& view)
                          { view.OnMore.Subscribe([this] { count.Fire(count.Sample() + 1); }); });
        Step();
    }
    static std::vector<int32_t> TakeDrawn() { return std::exchange(CounterView::drawn, {}); }

    const FRP::EventStream<int32_t> count;
};

TEST_F(ReactiveView, DrawsItsDataAndTellsTheClicks)
{
    Show();
    EXPECT_THAT(TakeDrawn(), ElementsAre(1));
    UiDriver::Click("RightButton");
    UiDriver::Click("RightButton");
    EXPECT_THAT(TakeDrawn(), ElementsAre(2, 3));

    UIMsgBox::Show("above");
    Views().CloseView<UIMsgBox>();
    EXPECT_THAT(TakeDrawn(), ElementsAre(3)) << "it is up to date when the player comes back";

    int hidden = 0;
    Views().GetView<CounterView>()->OnHide.Subscribe([&] { ++hidden; });
    UiDriver::Click("CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(CounterView::Id));
    EXPECT_EQ(hidden, 1);
    // Closed, the view ignores the 10, but the stream keeps it. The next Show draws 10 and one
    // click makes it 11; a subscription left over from the first Show would add a 12.
    count.Fire(10);
    EXPECT_THAT(TakeDrawn(), IsEmpty());
    Show();
    UiDriver::Click("RightButton");
    EXPECT_THAT(TakeDrawn(), ElementsAre(10, 11)) << "each click counts once";

    const FRP::EventStream<int32_t> other;
    other.Hold(50);
    CounterView::Show(other);
    count.Fire(12);
    other.Fire(51);
    // Only the 50 is asked for, as further draws may stand beside it. The 51 below shows that the
    // view now follows the other stream.
    EXPECT_THAT(TakeDrawn(), testing::Contains(50));
    EXPECT_EQ(Views().GetView<CounterView>()->DataSample(), 51);
}

TEST_F(ReactiveView, IsBoundAnewWhenTheWayBackMakesItAgain)
{
    CounterView::isScreen = true;
    Show();
    // The box becomes a screen that hides the others, so the counter's view goes out of use and
    // can be cleared away.
    UIViewProperty& property = Views().LoadView(UIMsgBox::Id)->Property();
    property.viewType = UIViewType::Normal;
    property.showMode = UIViewShowMode::HideOther;
    Views().ShowView<UIMsgBox>();
    Views().ClearUnusedViews();
    Step();
    TakeDrawn();
    Views().ReturnView();
    Step();
    UiDriver::Click("RightButton");
    // The 2 proves that the click handler given to Show was attached again, not just the data.
    EXPECT_THAT(TakeDrawn(), ElementsAre(1, 2));

    // This flag is static too and would carry over into later tests.
    CounterView::isScreen = false;
    DefaultSingletonPool::Clean(); // logout
    EXPECT_EQ(Views().GetView<CounterView>()->DataSample(), 0);
}
