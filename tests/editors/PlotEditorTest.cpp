#include "editors/plot/UIPlotEditFile.h"
#include "support/ViewTest.h"

using PlotEditorTest = ViewTest;

TEST_F(PlotEditorTest, Opens)
{
    UIPlotEditFile* panel = UIPlotEditFile::Open();
    ASSERT_TRUE(panel);
    Step();
    Picture("PlotEditor");
}
