#pragma once

#include "playerdata/TagItemInfo.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

/// Which chapter was finished, and what that has brought. Only its button leads on.
class UIMagicFamChapterPassView : public UIBaseView
{
    COMPONENT(UIMagicFamChapterPassView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicPassChapter;

    void UpdateView(const std::string& chapterName, const std::vector<TagItemInfo>& rewards);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void ShowTexts(bool isShown) const;
    void PlayTweenScale() const;
};
