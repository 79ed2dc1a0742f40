using Vantor.UI.Login;

namespace Vantor.Tests.Player;

/// <summary>Tests the login panel.</summary>
public sealed class LoginTests
{
    private const string _home = "Canvas_Main(Clone)";
    private const string _login = "LoginInput(Clone)";

    [Fact]
    public void Player_signs_in_and_is_remembered()
    {
        using var game = new TestGame { ConfirmsLogin = false };
        OpenLogin(game);
        var player = game.TextOf("InputField_UserID");
        Assert.Equal(game.Server!.LoginPort.ToString(), game.TextOf("InputField_Port"));

        game.Type("InputField_Name", "Mira");
        game.Press("Button");
        game.Until(() => game.IsShown(_home));
        Assert.Equal(player, PlayerSys.GetInstance().GetUserId().ToString());
        Assert.False(game.IsShown(_login));
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Name == "Mira");

        game.Restart();
        OpenLogin(game);
        Assert.Equal(player, game.TextOf("InputField_UserID"));
        Assert.False(game.IsShown("InputField_Name"));
    }

    [Fact]
    public void Player_can_sign_in_with_another_id()
    {
        using var game = new TestGame { ConfirmsLogin = false };
        OpenLogin(game);
        var first = game.TextOf("InputField_UserID");
        game.Press("Button");
        game.Until(() => game.IsShown(_home));
        game.Restart();
        OpenLogin(game);
        Scene.Find("InputField_UserID")!.GetComponent<InputField>()!.Text = "";
        game.Press("Button");
        game.Pass(0.5);
        Assert.True(game.IsShown(_login));

        game.Press(Key.Escape);
        game.Press("Btn_Cancel");
        OpenLogin(game);
        Scene.Find("InputField_UserID")!.GetComponent<InputField>()!.Text = "";
        game.Type("InputField_UserID", "777");
        game.Press("Button");
        game.Until(() => game.IsShown(_home));
        Assert.Equal(777u, PlayerSys.GetInstance().GetUserId());

        // At the next start, both players can be chosen. The last one comes first.
        game.Restart();
        OpenLogin(game);
        Assert.Equal("777", game.TextOf("InputField_UserID"));
        foreach (var typed in (string[])["", "5"])
        {
            game.Type("InputField_UserID", typed);
            game.Press("Dropdown_UserId");
            game.Press("Item(Clone)");
            Assert.Equal(first, game.TextOf("InputField_UserID"));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")]
    public void Last_player_is_found_without_the_player_list(string content)
    {
        using var game = TestGame.Playing();
        var player = PlayerSys.GetInstance().GetUserId();
        File.WriteAllText(Folders.Data + LoginInputer.UserIds, content);
        game.StopServer();
        game.StartServer();

        game.Restart();
        game.Until(() => game.IsShown(_home));
        Assert.Equal(player, PlayerSys.GetInstance().GetUserId());
    }

    [Fact]
    public void Login_list_remembers_the_last_ten_values()
    {
        using var stage = new UI.Stage();
        var cache = new CacheMgr();
        var list = new SceneObject("list").AddComponent<Dropdown>();
        Assert.Equal("", cache.InitDropDown("/Some.txt", list));
        Assert.Empty(list.Options);

        File.WriteAllLines(Folders.Data + "/Some.txt", Enumerable.Range(1, 12).Select(n => n.ToString()));
        Assert.Equal("1", cache.InitDropDown("/Some.txt", list));
        Assert.Equal(12, list.Options.Count);

        cache.SaveDropDown("/Some.txt", list, "4");
        Assert.Equal(["4", "1", "2", "3", "5", "6", "7", "8", "9", "10"], cache.GetCacheList("/Some.txt"));
        cache.SaveDropDown("/Some.txt", list, "new");
        Assert.Equal(["new", "1", "2"], cache.GetCacheList("/Some.txt").Take(3));
        list.SetOptions(["1", "2", "1"]);
        cache.SaveDropDown("/Some.txt", list, "1");
        Assert.Equal(["1", "1", "2"], cache.GetCacheList("/Some.txt"));
    }

    /// <summary>Waits for the login panel and opens its fields for developers.</summary>
    private static void OpenLogin(TestGame game)
    {
        game.Until(() => game.IsShown(_login));
        game.Press("Btn_LoginSettings");
    }
}
