using Vantor.ABManager;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;
using Vantor.UI.Item;
using static Vantor.UI.Compents.UpdateButton_ItemType;

namespace Vantor.Tests.Common;

/// <summary>Tests buttons that show a cost, and the icons of rewards.</summary>
public sealed class CostTests
{
    private const int _gold = (int)ResourceType.RT_Gold;
    private const int _gem = (int)ResourceType.RT_Gem;

    /// <summary>How often the button has raised OnUpgradeButtonClickEvent.</summary>
    private int _clicks;

    [Fact]
    public void Upgrade_button_works_only_when_all_conditions_are_met()
    {
        using var stage = new Stage();
        var button = CreateButton(gold: 1000);
        Assert.True(button.SetCondtion(0, Resource, _gold, 1000));
        Assert.False(button.SetCondtion(1, Custom, 0, 5, ShowNum: true, CustomNum: 3));
        Assert.True(button.SetCondtion(2, Item, 5001, ItemNum: 0)); // a cost of 0 isn't shown
        Assert.Equal(("1000", "<color=#C42B1C>3</color>/5"), (Text(button, 1), Text(button, 2))); // the 3 is red, because 5 are needed
        Assert.False(Control(button, "Condition3").ActiveSelf);
        stage.Pass(0.1);
        stage.Tap(Middle(button, "Button"));
        Assert.Equal((0, false), (_clicks, button.GetButtonEnable()));

        button.SetCondtion(1, Custom, 0, 5, ShowNum: true, CustomNum: 7);
        stage.Tap(Middle(button, "Button"));
        Assert.Equal((1, "7/5"), (_clicks, Text(button, 2)));

        stage.Tap(Middle(button, "Condition1")); // shows what the first cost is
        Assert.Equal((1, true), (_clicks, Stage.Panels.PanelOpened<ItemShowPanel>()));
    }

    /// <param name="gemstoneMode">Whether the button is never grey.</param>
    /// <param name="autoToMall">Whether a click offers packs of gems if the player has too few gems.</param>
    /// <param name="isEnabled">Whether the button can be clicked, although the player has none of the resource.</param>
    /// <param name="opened">The panel that a click opens; null for none.</param>
    /// <param name="clicks">
    /// How often the click raises the button's event. Offering packs of gems doesn't prevent the event, because screens check the cost themselves.
    /// </param>
    [Theory]
    [InlineData(false, true, _gem, true, typeof(ConfirmPanel), 1)]
    [InlineData(false, false, _gem, false, null, 0)]
    [InlineData(true, true, _gold, true, typeof(AcquisitionModePanle), 0)]
    public void Upgrade_button_shows_where_to_get_missing_resources(bool gemstoneMode, bool autoToMall, int resource, bool isEnabled, Type? opened, int clicks)
    {
        using var stage = new Stage();
        var button = CreateButton(gold: 0);
        button.AutoToMall = autoToMall;
        button.SetGemstoneMode(gemstoneMode);
        button.SetCondtion(0, Resource, resource, 10);
        Assert.Equal(isEnabled, button.GetButtonEnable());
        stage.Pass(0.1);
        stage.Tap(Middle(button, "Button"));
        Assert.Equal(opened == typeof(ConfirmPanel), Stage.Panels.PanelOpened<ConfirmPanel>()); // offers packs of gems
        Assert.Equal(opened == typeof(AcquisitionModePanle), Stage.Panels.PanelOpened<AcquisitionModePanle>()); // lists where to get gold
        Assert.Equal(clicks, _clicks);
    }

    [Fact]
    public void Long_press_repeats_until_the_resources_run_out()
    {
        using var stage = new Stage();
        var button = CreateButton(gold: 30);
        button.InitLongPress(0.2f);
        button.SetCondtion(0, Resource, _gold, 10);
        button.OnUpgradeButtonClickEvent += () =>
        {
            PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gold] -= 10;
            button.SetCondtion(0, Resource, _gold, 10);
        };
        stage.Pass(0.1);
        Input.Feed.Finger(0, Middle(button, "Button"), isDown: true);
        stage.Pass(0.5);
        Assert.Equal(2, _clicks);
        stage.Pass(2);
        Assert.Equal(3, _clicks);
    }

    [Fact]
    public void Click_handler_can_stop_the_long_press()
    {
        using var stage = new Stage();
        var button = CreateButton(gold: 30);
        button.InitLongPress(0.2f);
        button.SetCondtion(0, Resource, _gold, 10);
        button.OnUpgradeButtonClickEvent += button.StopLongPress;
        stage.Pass(0.1);
        Input.Feed.Finger(0, Middle(button, "Button"), isDown: true);
        stage.Pass(2);
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void Reward_icons_keep_flying_when_their_panel_closes()
    {
        using var stage = new Stage();
        var canvas = (RectTransform)Stage.Panels.GetBaseCanvas().Transform;
        var cell = SceneObject.Instantiate(GoodsItem.Template, canvas).AddComponent<GoodsItem>();
        cell.InitItem(0, -_gold, 50);
        cell.PlayRewardEffect(null, PlaySound: false);
        EngineObject.Destroy(cell.Owner);

        var icons = canvas.Owner.GetComponentsInChildren<IconFly>(includeInactive: true);
        var lastPositions = new Vector2[icons.Count];
        // Follows the icons until they have nearly arrived.
        for (var time = 0f; time < 1.9f; time += 0.05f)
        {
            stage.Pass(0.05);
            for (var i = 0; i < icons.Count; i++)
            {
                lastPositions[i] = icons[i] == null ? lastPositions[i] : canvas.FromScreen(((RectTransform)icons[i].Transform).ToScreen(default)) - canvas.Rect.Min;
            }
        }
        Assert.Equal(3, icons.Count);
        var target = new Vector2(1080, 720); // where the player's gold is shown
        Assert.All(lastPositions, end => Assert.InRange(Vector2.Distance(end, target), 0, 150));
        stage.Pass(0.2);
        Assert.Null(canvas.Find("IconAniContainer_Image_Icon"));
    }

    [Fact]
    public void Reward_is_visible_after_its_animation_is_interrupted()
    {
        using var stage = new Stage();
        var cell = SceneObject.Instantiate(GoodsItem.Template, Stage.Panels.GetBaseCanvas().Transform).AddComponent<GoodsItem>();
        var content = cell.GetComponent<ControlIndex>()!.Get("GO_Content");
        cell.PlayEffect(0.5f);
        stage.Pass(0.2);
        Assert.False(content.ActiveInHierarchy);
        cell.Owner.SetActive(false);
        stage.Pass(0.2);
        cell.Owner.SetActive(true);
        Assert.True(content.ActiveInHierarchy);
    }

    /// <summary>Creates a button for a player who has some gold.</summary>
    private UpgradeButton CreateButton(uint gold)
    {
        PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gold] = gold;
        PrefabReader.GetInstance().ShowsSampleContent = true; // PrefabReader.Build finds skins only with this setting
        var owner = PrefabReader.GetInstance().Build("UpgradeButton");
        owner.Transform.SetParent(Stage.Panels.GetBaseCanvas().Transform, keepWorld: false);
        var button = owner.GetComponent<UpgradeButton>()!;
        button.OnUpgradeButtonClickEvent += () => _clicks++;
        return button;
    }

    private static SceneObject Control(UpgradeButton button, string name) => button.GetComponent<ControlIndex>()!.Get(name);

    /// <param name="line">The line of the cost, from 1. SetCondtion counts from 0.</param>
    private static string Text(UpgradeButton button, int line) => Control(button, $"Condition{line}").GetComponentInChildren<Label>()!.Text;

    private static Vector2 Middle(UpgradeButton button, string name)
    {
        var transform = (RectTransform)Control(button, name).Transform;
        return transform.ToScreen(transform.Rect.Center);
    }
}
