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

        // Only another player is asked for a name. It isn't given to a player who already has one.
        var isRenamed = false;
        game.Server!.Game.Received += (request, _) => isRenamed |= request == MsgTypes._MSG_REQUEST_CHANGE_NAME;
        var user = Scene.Find("InputField_UserID")!.GetComponent<InputField>()!;
        user.Text = "777";
        game.Type("InputField_Name", "Nils");
        user.Text = player;
        Assert.False(game.IsShown("InputField_Name"));
        user.Text = $"0{player}"; // still the same player, but the panel asks for a name, as it does on a new device
        game.Press("Button");
        game.Until(() => game.IsShown(_mainScreen));
        game.Pass(1);
        Assert.False(isRenamed);
    }

    [Fact]
    public void Name_for_another_player_is_not_given_to_an_earlier_one()
    {
        using var game = new TestGame { ConfirmsLogin = false };
        OpenLogin(game);
        var player = game.TextOf("InputField_UserID");
        game.Press("Button"); // without a name, so that the player could still be renamed for free
        game.Until(() => game.IsShown(_mainScreen));

        game.Restart();
        OpenLogin(game);
        var user = Scene.Find("InputField_UserID")!.GetComponent<InputField>()!;
        user.Text = "777";
        game.Type("InputField_Name", "Nils");
        user.Text = player;
        game.Press("Button");
        game.Until(() => game.IsShown(_mainScreen));
        game.Pass(1);
        Assert.Equal("Newcomer", PlayerSys.GetInstance().GetPlayerData().Name);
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
