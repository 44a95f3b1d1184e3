#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <string>

class UIUpdateView;

/// Opens the update screen and moves its bar. Without the screen the bar's calls do nothing.
class UIResUpdateLogic
{
public:
    static UIResUpdateLogic& Instance();

    void ShowNoProgressBarView();
    /// A bar that counts bytes while something is downloaded; downloadFile shows their number too.
    void ShowDownloadView(int64_t max, const std::string& desc, bool downloadFile, const std::string& otherDesc);
    void ShowCommonView(int64_t max, const std::string& desc);

    // What the bar stands at.
    void ResetSize();
    void AppendSize(int64_t size);
    void SetCurrentSize(int64_t size);
    int64_t GetCurrentSize() const { return currentSize; }

private:
    engine::Ref<UIUpdateView> uiUpdate;
    int64_t currentSize = 0;
};
