using Vantor.ABManager;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Main;

namespace Vantor.Tests.Player;

/// <summary>Tests the bar with the player's balances.</summary>
public sealed class ResourceBarTests : IDisposable
{
    /// <summary>Id of an item: a card that upgrades buildings.</summary>
    private const int _buildingCard = 1400090;

    private readonly Stage _stage = new();
    private readonly PlayerResourcesPanel _bar;

    public ResourceBarTests()
    {
        PrefabReader.GetInstance().ShowsSampleContent = true; // PrefabReader.Build finds skins only with this setting
        var layer = Stage.Panels.GetLayer(UILayer.Main);
        layer.Owner.SetActive(true);
        Balances.Gemstone = 100;
        _bar = AddBar(layer);
        _stage.Pass(0.1);
    }

    private static PlayerResource Balances => PlayerSys.GetInstance().GetPlayerResource();

    public void Dispose() => _stage.Dispose();

    /// <summary>The bar counts for two seconds. Small changes take less time, because the number changes by at least 10 per second.</summary>
    [Theory]
    [InlineData(150, 1, "125", 1.1, "150")]
    [InlineData(50, 1, "75", 1.1, "50")]
    [InlineData(105, 0.3, "103", 0.3, "105")]
    public void Balance_counts_to_its_new_amount(uint gems, double seconds, string text, double moreSeconds, string lastText)
    {
        Assert.Equal("100", TextOf("Text_Gem"));
        SetGems(gems);
        _stage.Pass(seconds);
        Assert.InRange(int.Parse(TextOf("Text_Gem")), int.Parse(text) - 2, int.Parse(text) + 2);
        _stage.Pass(moreSeconds);
        Assert.Equal(lastText, TextOf("Text_Gem"));
    }

    [Fact]
    public void Counting_animation_jumps_to_its_end_when_the_balance_changes_again_or_is_hidden()
    {
        SetGems(1000);
        _stage.Pass(0.1);
        SetGems(2000);
        _stage.Pass(0.1);
        Assert.InRange(int.Parse(TextOf("Text_Gem")), 1000, 1100);

        _bar.SetGemVisible(false);
        Assert.Equal("2000", TextOf("Text_Gem"));
        SetGems(3000);
        _stage.Pass(0.1);
        Assert.Equal("3000", TextOf("Text_Gem"));
    }

    [Fact]
    public void Screens_can_replace_and_hide_single_balances()
    {
        Assert.Equal("Btn_Glod Btn_Crystal Btn_Gem", VisibleSlots());

        // Friendship points (Btn_Res2) replace crystals.
        _bar.ShowCustomResource(ResourceType.RT_FriendshipPoint, ResourceType.RT_None, animate: false);
        Assert.Equal("Btn_Res2 Btn_Glod Btn_Gem", VisibleSlots());
        // Two items replace gold and crystals.
        _bar.ShowItemResources(_buildingCard, _buildingCard, animate: false);
        Assert.Equal("Btn_Item1 Btn_Item2 Btn_Res2 Btn_Gem", VisibleSlots());
        // Without the items, the bar shows friendship points, gold and crystals.
        _bar.ShowItemResources(0, 0, animate: false);
        Assert.Equal("Btn_Res2 Btn_Glod Btn_Crystal Btn_Gem", VisibleSlots());

        // Experience replaces gold. Crystals that a screen has hidden don't return when the items are removed.
        _bar.SetCrystalVisible(false);
        _bar.SetExpVisible(true);
        _bar.ShowItemResources(0, 0, animate: false);
        Assert.Equal("Btn_Res2 Btn_Exp Btn_Gem", VisibleSlots());
    }

    [Fact]
    public void Bar_shows_the_requested_balances_and_nothing_else()
    {
        Balances[ResourceType.RT_GreenStone] = 12;
        // The bar has a slot for cards (Btn_Item3) and others for any item (Btn_Item1).
        _bar.Show(Balance.Exp, Balance.GreenStone, Balance.Cards(_buildingCard));
        Assert.Equal("Btn_Item3 Btn_Res2 Btn_Exp", VisibleSlots());
        Assert.Equal("12", TextOf("Text_Res2"));

        _bar.Show(Balance.Item(_buildingCard), Balance.Gems, Balance.Cards(0));
        Assert.Equal("Btn_Item1 Btn_Gem", VisibleSlots());
        _bar.Show(Balance.Gold, Balance.Crystal, Balance.Gems);
        Assert.Equal("Btn_Glod Btn_Crystal Btn_Gem", VisibleSlots());
    }

    [Fact]
    public void Only_the_bar_of_the_top_screen_is_visible()
    {
        var first = AddBar(Stage.Panels.OpenPanel<Samples.Screen>().SkinObject.Transform);
        var second = AddBar(Stage.Panels.OpenPanel<Samples.SecondScreen>().SkinObject.Transform);
        Assert.Equal((0, 0, 1), (Opacity(_bar), Opacity(first), Opacity(second)));

        Stage.Panels.OpenPanel<Samples.Screen>(); // is already open, and comes to the top again
        Assert.Equal((0, 1, 0), (Opacity(_bar), Opacity(first), Opacity(second)));
        Stage.Panels.ClosePanelImmediately<Samples.Screen>();
        _stage.Pass(0.1);
        Assert.Equal((0, 1), (Opacity(_bar), Opacity(second)));

        static float Opacity(PlayerResourcesPanel bar) => bar.GetComponent<CanvasGroup>()!.Alpha;
    }

    private static PlayerResourcesPanel AddBar(Transform parent)
    {
        var skin = PrefabReader.GetInstance().Build("ResourceBar");
        skin.Transform.SetParent(parent, keepWorld: false);
        return skin.AddComponent<PlayerResourcesPanel>();
    }

    private static void SetGems(uint gems)
    {
        Balances.Gemstone = gems;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_ShowPlayerResource, 0, null);
    }

    private string TextOf(string control) => _bar.GetComponent<ControlIndex>()!.Get<Label>(control).Text;

    private string VisibleSlots() => string.Join(' ', Enumerable.Range(0, _bar.Transform.ChildCount).Select(_bar.Transform.Child).Where(slot => slot.Owner.ActiveSelf).Select(slot => slot.Name));
}
