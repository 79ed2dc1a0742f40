using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Sys.Chat.Data;
using Vantor.UI.Compents;
using Vantor.UI.World;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the labels over islands on the world map.</summary>
public sealed class LabelTests : IDisposable
{
    /// <summary>Distance between the edge of the screen and the signs there, which point to places outside the screen.</summary>
    private const float _border = 60;

    private readonly TestGame _game = TestGame.Playing();

    public LabelTests()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => Map.isEnter);
        _game.Until(static () => Own.view is var view && view != null && view.GetHUD(HUDType.Player) != null);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static UnitLogic Own => Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_kind_of_label_can_be_shown_and_some_disappear_after_a_time()
    {
        const int shopkeeper = 2007; // id of an NPC whose shop isn't open yet
        var npc = Map.logic.homeLayerLogic.GetUnitDataByNpcId(shopkeeper)!;
        Map.LocatePosByClientPos(npc.worldPos); // moves the camera to the NPC, so that the NPC's view is created
        _game.Until(() => Map.logic.homeLayerLogic.GetUnitLogic(npc.uType, npc.id)!.view != null);
        _game.Until(() => _game.IsShown("Lock"));
        foreach (var form in Enum.GetValues<HUD_UIType>())
        {
            foreach (var kind in Enum.GetValues<HUDType>())
            {
                var unit = kind is HUDType.Monster or HUDType.Npc or HUDType.NpcIcon or HUDType.Treasure or HUDType.TreasureMonster or HUDType.Task
                    ? Map.logic.homeLayerLogic.GetUnitLogic(npc.uType, npc.id)! : Own;
                unit.view!.DestroyHUD(kind);
                var label = unit.view.CreateHUD(kind, unit.data, form, new ChatMessageData { msgContent = "Hello!" });
                var hasSkin = form == HUD_UIType._3D || kind < HUDType.Treasure; // Treasure and the kinds after it only have 3D skins
                Assert.Equal(hasSkin, label != null);
            }
        }
        _game.Pass(1);
        Assert.NotNull(Own.view!.GetHUD(HUDType.ChatBubble));
        _game.Pass(16); // speech bubbles disappear after 15 seconds, progress bars after 10
        Assert.Null(Own.view.GetHUD(HUDType.ChatBubble));
        Assert.Null(Own.view.GetHUD(HUDType.Progress));
    }

    [Fact]
    public void Names_and_messages_of_players_do_not_cover_the_map()
    {
        const int nameLetters = 12;
        const int shortNameLetters = 4;
        var owner = ((HomeData)Own.data).role;
        owner.name = new string('\uFDFD', nameLetters); // a whole sentence in one character
        owner.guild = new(gId: 1, new string('\uFDFD', shortNameLetters), gWarFlagIndex: 0);
        Own.view!.DestroyHUD(HUDType.Player);
        Own.view.CreateHUD(HUDType.Player, Own.data, HUD_UIType._3D, null);
        Own.view.CreateHUD(HUDType.ChatBubble, Own.data, HUD_UIType._2D, new ChatMessageData { msgContent = string.Join('\n', Enumerable.Repeat("Hello!", 40)) });
        _game.Pass(0.5);
        Assert.InRange(SizeOf("Txt_Name").X, 1, 240);
        Assert.InRange(SizeOf("Txt_Guild").X, 1, 270); // as wide as the line above it: the level and the name
        Assert.InRange(SizeOf("LinkImageText").Y, 1, 120);

        static Vector2 SizeOf(string control) => Scene.FindAll<Label>().Where(label => label.Owner.Name == control).Select(static label => label.RectTransform.Size).MaxBy(static size => size.X * size.Y);
    }

    /// <summary>x and y are the place's position in shares of the screen's size. The sign must point in the direction (right, up).</summary>
    [Theory]
    [InlineData(1.2f, 0.5f, 1, 0)]
    [InlineData(-3, 0.5f, -1, 0)]
    [InlineData(0.5f, 1.5f, 0, 1)]
    public void Edge_sign_points_to_a_place_outside_the_screen(float x, float y, float right, float up)
    {
        _game.Pass(1);
        var position = Camera.Main!.ViewportToWorldPoint(new Vector3(x, y, 1000));
        Assert.True(EdgeSign.GetScreenPos(position, _border, out var sign, out var direction));
        var (expectedDirection, middle) = (new Vector2(right, up), Vantor.Engine.Screen.Size / 2);
        Assert.Equal(0, Vector2.Distance(expectedDirection, direction), 0.01f);
        Assert.Equal(0, Vector2.Distance(middle + (expectedDirection * (middle - new Vector2(_border))), sign), 1f);
    }

    [Fact]
    public void Edge_sign_also_works_for_places_behind_the_camera()
    {
        var camera = Camera.Main!.Transform;
        Assert.True(EdgeSign.GetScreenPos(camera.Position + new Vector3(2000, -100, -1500), _border, out var sign, out _));
        Assert.Equal(Vantor.Engine.Screen.Size.X - _border, sign.X, 1f); // at the right edge
    }

    [Fact]
    public void World_text_has_an_outline_and_a_preferred_width()
    {
        var text = new SceneObject("text").AddComponent<WorldText>();
        text.FontSize = 100;
        var extension = text.Owner.AddComponent<TextMeshExtension>();
        (extension.text, extension.outlineColor, extension.showOutline) = ("ab海岛", Color.White, true);
        // A letter is half a unit wide, and a Chinese character a whole unit. The outline's width is a share of the font size.
        Assert.Equal((3f, 0.036f, 255), (extension.preferredWidth, text.Look.OutlineWidth, text.Look.Outline.Alpha));
        extension.showOutline = false;
        Assert.Equal(0, text.Look.Outline.Alpha);
    }

    /// <summary>A label's area must not be larger than its text, because other labels keep clear of the area.</summary>
    [Fact]
    public void Label_is_as_wide_as_its_level_and_name()
    {
        const float levelWidth = 28; // width of the player's level, which stands beside the name
        var label = Own.view!.GetHUD(HUDType.Player)!.Owner;
        var picture = label.GetComponent<WorldPicture>()!;
        _game.Until(() => picture.Bounds.Size != default && picture.Area != default);
        var name = (RectTransform)label.GetComponentsInChildren<Label>().Single(static text => text.Owner.Name == "Txt_Name").Transform;
        Assert.Equal(levelWidth + name.Size.X, picture.Area.Width, 0.1f);
    }

    [Fact]
    public void Digging_countdown_stays_visible_while_a_menu_is_open()
    {
        var label = (HUD_3D_Treasure)Own.view!.CreateHUD(HUDType.Treasure, Own.data, HUD_UIType._3D)!;
        label.StartCountDown(static () => { });
        Own.view.AreLabelsShown = false; // as if the menu of the island were open
        Assert.Equal("3s", _game.TextOf("Txt_Countdown"));
        Assert.False(_game.IsShown("Txt_Time")); // how long the treasure can still be opened
    }

    [Fact]
    public void Treasure_guard_shows_the_time_until_it_disappears()
    {
        var skin = ABResourcesFolder.GetInstance().UI.WorldHUD.Prefab.HUD_3D_Time_prefab;
        var label = ResourcesManager.Instance.Instantiate(skin, Own.view!.Transform, false)!.AddComponent<HUD_3D_Time>();
        label.Init(new TreasureMonsterData { endTime = (long)SysMgr.GetInstance().ServerTime_Second + 100 }, HUDType.TreasureMonster, HUD_UIType._3D, null);
        Assert.Equal("00:01:40", _game.TextOf("Text_Time"));
    }
}
