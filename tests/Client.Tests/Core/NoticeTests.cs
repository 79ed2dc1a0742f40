namespace Vantor.Tests.Core;

/// <summary>Tests the notices that are shown before the game: maintenance, updates and news. The game has version 1.0.4.</summary>
public sealed class NoticeTests : IDisposable
{
    private const string _mainScreen = "Canvas_Main(Clone)";
    private const string _notice = "AnnouncementPanel(Clone)";

    private readonly TestGame _game = new();
    private readonly TestPlatform _platform = new();

    public NoticeTests() => PlateformInterface.GetInstance().SetPlateformInterface(_platform);

    [Fact]
    public void Maintenance_notice_stays_until_the_maintenance_is_over()
    {
        // State 1 is maintenance in progress. The player isn't on the white list.
        _platform.Maintenance = new() { state = 1, _ServerTime = _platform.ServerTime, endAt = _platform.ServerTime + 3700, whiteLis = ["x", "12"] };
        // {1} is the planned end, and {2} the reward. {3} is only filled in notices about updates.
        _platform.Config!.Messages.content.maintain = "Closed until {1}, then {2}.{3}";
        _platform.Config.Update.maintainRewardNum = "100 gems";
        _platform.Config.LinkUrl.mediaUrl = "https://news.test";
        _platform.Config.LoginTip = new() { isOpen = 1, endTime = _platform.ServerTime - 1 }; // news of the past
        _game.Until(() => _game.IsShown(_notice));
        _game.Pass(2);
        Assert.EndsWith(", then 100 gems.", _game.TextOf("Text_Content"));
        Assert.Equal("Back in 01:01:38", _game.TextOf("Text_MaintainTime"));
        Assert.True(_game.IsShown("Button_FB")); // leads to the news

        _game.Clock.Pass(600); // as if the device had been suspended
        _game.Pass(1);
        Assert.StartsWith("Back in 00:51:", _game.TextOf("Text_MaintainTime"));

        // At the planned end, the notice learns that the maintenance takes an hour longer.
        _platform.Maintenance._ServerTime = _platform.Maintenance.endAt;
        _platform.Maintenance.endAt += 3600;
        _game.Clock.Pass(3100);
        _game.Until(() => _game.TextOf("Text_MaintainTime") == "Back in 01:00:00");

        // Until the maintenance is over, neither the back key nor the button for refreshing closes the notice.
        _game.Press(Key.Escape);
        _game.Press("Btn_Cancel"); // the back key has asked whether to quit the game
        _game.Press("Button_Refresh");
        _game.Pass(1);
        Assert.True(_game.IsShown(_notice));
        Assert.StartsWith("The maintenance", _game.TextOf("Text_Msg1"));

        _platform.Maintenance = null;
        _game.Press("Button_Refresh");
        _game.Until(() => _game.IsShown(_mainScreen) && !_game.IsShown(_notice));
    }

    [Fact]
    public void Only_an_optional_update_can_be_skipped()
    {
        _platform.Config!.ForcedUpdate.packageVersion = "1.0.10";
        _platform.Config.PathUpdata.packageVersion = "1.0.10";
        _platform.Config.Messages.content.forceUpdate = "Version {3} is needed.";
        _game.Until(() => _game.IsShown(_notice));
        Assert.Equal("Version 1.0.10 is needed.", _game.TextOf("Text_Content"));
        Assert.False(_game.IsShown("Button_Skip") || _game.IsShown("Button_Update")); // the configuration has no address for the update

        _game.Restart(); // ends the game and starts it again, which must not cause an error
        PlateformInterface.GetInstance().SetPlateformInterface(_platform);
        _platform.Config.ForcedUpdate.packageVersion = "1.0.4";
        _game.Until(() => _game.IsShown("Button_Skip"));
        _game.Press("Button_Skip");
        _game.Until(() => _game.IsShown(_mainScreen));
    }

    [Fact]
    public void Optional_update_has_a_button_to_skip_it_and_news_can_be_closed()
    {
        _platform.Config!.PathUpdata.packageVersion = "1.0.5";
        _platform.Config.LoginTip = new() { isOpen = 1, startTime = _platform.ServerTime, endTime = _platform.ServerTime }; // news in their last second
        _game.Until(() => _game.IsShown("Button_Skip"));

        _platform.Config.PathUpdata.packageVersion = "1.0.4"; // the game's own version, so there is no update any more
        _platform.Maintenance = new() { state = 1, whiteLis = [$"{PlayerSys.OwnId}"] }; // this player may test the game during the maintenance
        _platform.ReloadAppConfig();
        _game.Until(() => _game.IsShown("Button_Close"));
        _game.Press("Button_Close");
        _game.Until(() => _game.IsShown(_mainScreen));
    }

    public void Dispose() => _game.Dispose();
}
