#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/CallbackList.h"

namespace engine
{
class Label;
}

/// Turns pages: an object with "leftButton", "rightButton" and "pageLabel", which shows "2/5".
class UIPage
{
public:
    UIPage(engine::SceneObject& object, int32_t min, int32_t max);

    engine::CallbackList onChange;
    bool bIsUnrolling = false; // the last page leads on to the first

    int32_t curPage() const { return _curPage; }
    /// The nearest one that there is.
    void SetCurPage(int32_t page);
    void SetPageRange(int32_t min, int32_t max);

private:
    void Turn(int32_t pages);

    engine::Ref<engine::Label> pageLabel;
    int32_t _minPage = 1;
    int32_t _maxPage = 1;
    int32_t _curPage = 1;
};
