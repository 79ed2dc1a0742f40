using Vantor.Data.Language;
using Vantor.UI.Skin;

namespace Vantor.Tests.Player;

/// <summary>Tests the looks that the player can choose for the island.</summary>
public sealed class SkinTests : IDisposable
{
    /// <summary>Id of the autumn look for the island.</summary>
    private const int _autumn = 3;

    /// <summary>Id of the item that unlocks the autumn look for a week.</summary>
    private const int _autumnItem = 5701;

    /// <summary>Id of the golden look for the island.</summary>
    private const int _gold = 2;

    /// <summary>Id of the item that unlocks the golden look for ever.</summary>
    private const int _goldItem = 5702;

    private readonly TestGame _game = TestGame.Playing();

    private static int Look => PlayerSys.GetInstance().GetPlayerData().SkinId;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Temporary_look_expires_and_permanent_look_stays()
    {
        UIMgr.instance.OpenPanel<SkinPanel>().SelectSkin(_autumn);
        _game.Press("Btn_Get");
        _game.Press("Item0/Btn_Use"); // the player has no item for this look yet
        _game.Pass(1);
        Assert.False(PlayerSys.GetInstance().HasSkin(_autumn));

        SysMgr.GetInstance().SendGMCommand($"give {_autumnItem} 2");
        _game.Pass(1);
        _game.Press("Skin_AcquisitionPanel(Clone)/Btn_Close");
        _game.Pass(0.5);
        Assert.Equal("Use", _game.TextOf("Btn_Get/Text"));
        _game.Press("Btn_Get");
        _game.Press("Item0/Btn_Use");
        _game.Press("Btn_Ok"); // confirms a hint that the look is only visible on the world map
        _game.Until(() => Look == _autumn, "the look");
        _game.Until(() => _game.IsShown("GO_Left"), "its time");
        _game.Pass(3);
        Assert.StartsWith("6d 23:59:5", _game.TextOf("Text_Time")); // a few seconds less than a week

        UIMgr.instance.OpenPanel<SkinPanel>().SelectSkin(0);
        _game.Press("SkinPanel(Clone)/Btn_Use");
        _game.Press("Btn_Cancel"); // the game warns that the look would expire even while it isn't used
        Assert.Equal(_autumn, Look);

        _game.Clock.Pass(8 * 86_400);
        _game.Until(() => Look == 0, "the island's own look");
        Assert.True(_game.IsShown("GO_Use")); // the buttons for a look that the player owns

        SysMgr.GetInstance().SendGMCommand($"give {_goldItem} 1");
        _game.Pass(1);
        UIMgr.instance.OpenPanel<SkinPanel>().SelectSkin(_gold);
        _game.Press("Btn_Get");
        _game.Press("Item0/Btn_Use");
        _game.Press("Btn_Ok");
        _game.Until(() => Look == _gold, "the permanent look");
        _game.Restart();
        _game.WaitForIsland();
        Assert.Equal(_gold, Look);
    }

    [Fact]
    public void Texts_say_how_long_a_look_lasts()
    {
        foreach (var look in SchemeMgr.singleton.GetSkinSysInfoMgr().GetAllSkinByType(1)!.IslandSkinList)
        {
            foreach (var price in look.SkinItemInfoDic.Values.Where(static price => price.FreeDay > 0))
            {
                SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(price.ActivationItem, out _, out var description);
                Assert.Contains($" {price.FreeDay} days", description);
                Assert.Contains($" {price.FreeDay} days", GameStringMgr.GetInstance().GetGameString(look.SourceText));
            }
        }
    }
}
