using Vantor.UI.Login;

namespace Vantor.Tests.Player;

/// <summary>Tests the login panel.</summary>
public sealed partial class LoginTests
{
    private const string _mainScreen = "Canvas_Main(Clone)";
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
        game.Until(() => game.IsShown(_mainScreen));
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
        var firstPlayer = game.TextOf("InputField_UserID");
        game.Press("Button");
        game.Until(() => game.IsShown(_mainScreen));
        game.Restart();
        OpenLogin(game);
        Scene.Find("InputField_UserID")!.GetComponent<InputField>()!.Text = "";
        game.Press("Button");
        game.Pass(0.5);
        Assert.True(game.IsShown(_login));

        // The back key asks whether to quit the game. This question replaces the login panel, which opens anew after Cancel.
        game.Press(Key.Escape);
        game.Press("Btn_Cancel");
        OpenLogin(game);
        Scene.Find("InputField_UserID")!.GetComponent<InputField>()!.Text = "";
        game.Type("InputField_UserID", "777");
        game.Press("Button");
        game.Until(() => game.IsShown(_mainScreen));
        Assert.Equal(777u, PlayerSys.GetInstance().GetUserId());

        // At the next start, the field contains the player who was here last. The list has both players, the latest first.
        game.Restart();
        OpenLogin(game);
        Assert.Equal("777", game.TextOf("InputField_UserID"));
        // The list offers all players, whatever the field contains.
        foreach (var typed in (string[])["", "5"])
        {
            game.Type("InputField_UserID", typed);
            game.Press("Dropdown_UserId");
            game.Press("Item(Clone)"); // the last item of the list, because Press finds the last control with this name
            Assert.Equal(firstPlayer, game.TextOf("InputField_UserID"));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")] // a damaged file
    public void Last_player_is_found_without_the_player_list(string listContent)
    {
        using var game = TestGame.Playing();
        var player = PlayerSys.GetInstance().GetUserId();
        File.WriteAllText(Folders.Data + LoginInputer.UserIds, listContent);
        game.StopServer();
        game.StartServer(); // tells the game which players the servers have

        game.Restart();
        game.Until(() => game.IsShown(_mainScreen));
        Assert.Equal(player, PlayerSys.GetInstance().GetUserId());
    }

    /// <summary>Waits for the login panel and opens its fields for developers.</summary>
    private static void OpenLogin(TestGame game)
    {
        game.Until(() => game.IsShown(_login));
        game.Press("Btn_LoginSettings");
    }
}
