using Vantor.DevTools;
using Vantor.Tools;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Main;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the developer tools of the debug mode.</summary>
public sealed class DebugPanelTests
{
    /// <summary>The setting that turns on the debug mode.</summary>
    private const string _versionTypeKey = "VersionType";

    /// <summary>The button that opens the developer tools.</summary>
    private const string _toolsButton = "functionBtn";

    [Fact]
    public void Developer_tools_appear_and_work_only_in_debug_mode()
    {
        using var game = TestGame.Playing();
        Assert.False(game.IsShown(_toolsButton));
        const int taps = 8; // after this many quick clicks on the crystals, the next start downloads the updates for testers
        for (var i = 0; i < taps; i++)
        {
            game.Press("Btn_Crystal");
            UIMgr.instance.ClosePanelImmediately<CommonTip>();
        }
        Assert.False(UIMgr.instance.PanelOpened<GMCommandPanel>());
        Assert.Equal(1, UserDataManager.GetInstance().GetGlobleInt("HotFix_Test", 0));

        BuildSettings.Set(_versionTypeKey, "Debug");
        try
        {
            game.Restart();
            game.Until(() => game.IsShown(_toolsButton) && !game.IsShown("LoginLoader(Clone)"));
            game.Press(_toolsButton);
            game.Type("TimeInput", "0.5");
            game.Pass(0.1);
            Assert.Equal(0.5f, Time.Scale);
            game.Press("Btn_Cells");
            Assert.Contains(Scene.FindAll<WorldText>(), static label => label.Text == "20-25"); // the coordinates of a cell
            game.Press("Btn_Cells");
            game.Press("Btn_Obstacles"); // on the island, this only closes the developer tools and shows a message
            game.Pass(0.5);
            Assert.False(game.IsShown("functionPanel"));
            Assert.True(TestServerObstaclesView.ReadObstaclesData());
            Assert.Contains(false, TestServerObstaclesView.obstacleFlags); // false stands for a blocked cell of the world map
            game.Press("Btn_Crystal"); // in debug mode, opens the panel for developers' commands
            game.Pass(0.5);
            Assert.True(UIMgr.instance.PanelOpened<GMCommandPanel>());
        }
        finally
        {
            BuildSettings.Set(_versionTypeKey, "");
        }
    }
}
