using Vantor.UI.Build;

namespace Vantor.Tests;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class BuildingScreenTests
{
    [Fact]
    public void Building_from_the_list_with_prices_is_placed_on_the_island()
    {
        const int tradingPost = 34;
        using var game = AtHome();
        UpgradeGoldMine(game, times: 0); // upgrades the core, which then allows a trading post
        UIMgr.instance.OpenPanel<BuildingListPanel>();
        game.Pass(0.5);
        PressIn("Button_Item", 0);
        game.Until(() => !game.IsShown("BuildingListPanel(Clone)") && Buildings.GetBuildingCount(tradingPost) == 1);
    }
}
