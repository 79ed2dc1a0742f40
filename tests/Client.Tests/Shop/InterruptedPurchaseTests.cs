using System.Diagnostics;
using Vantor.Sys.Mall;

namespace Vantor.Tests.Shop;

/// <summary>Kills the game during purchases. After the next start, the player must have exactly what was paid for.</summary>
public sealed class InterruptedPurchaseTests
{
    private const int _gemsAtFirst = 50;
    private const int _gemsInPack = 60;

    /// <summary>Id of the pack in the store.</summary>
    private const int _gemPack = 1001;

    /// <summary>File to which the killed game adds one character after each purchase.</summary>
    private const string _purchaseFile = "bought";

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    [Fact]
    public void Purchases_survive_a_killed_game()
    {
        var folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["-explicit", "only", "-method", $"{typeof(InterruptedPurchaseTests).FullName}.{nameof(Game_buys_gems_until_it_is_killed)}"]) { RedirectStandardOutput = true };
        start.Environment["TMPDIR"] = folder;
        using var buyer = Process.Start(start)!;
        TestWait.Until(() => CountPurchases() > 3);
        Thread.Sleep(Random.Shared.Next(50)); // so that the game is killed at any moment of a purchase
        buyer.Kill();
        buyer.WaitForExit();
        var reported = CountPurchases();

        // Starts another game with the servers' files of the killed game.
        using var game = new TestGame();
        game.StopServer();
        var server = Path.Combine(Folders.Data, "server");
        Directory.Delete(server, recursive: true);
        Directory.Move(Path.Combine(Directory.GetDirectories(folder, "vantor-test-*")[0], "server"), server);
        game.StartServer();
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"));
        var bought = 0;
        game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), player => bought = player.Orders.Count);
        Assert.InRange(bought, reported, reported + 1); // the last purchase may be missing in the file
        Assert.Equal(_gemsAtFirst + _gemsInPack + (_gemsInPack * bought), (int)Gems); // the first purchase gives twice the gems
        Directory.Delete(folder, recursive: true);

        int CountPurchases()
        {
            var gameFolder = Directory.GetDirectories(folder, "vantor-test-*").FirstOrDefault(folder);
            var purchaseFile = new FileInfo(Path.Combine(gameFolder, _purchaseFile));
            return purchaseFile.Exists ? (int)purchaseFile.Length : 0;
        }
    }

    /// <summary>Not a test of its own. The test above runs this method in a separate process, and kills the process.</summary>
    [Fact(Explicit = true)]
    public void Game_buys_gems_until_it_is_killed()
    {
        using var game = TestGame.Playing();
        while (true)
        {
            var isBought = false;
            game.Until(() =>
            {
                MallSys.GetInstance().Purchase(_gemPack, name: "", () => isBought = true); // refused until the client's clock shows the new day
                return game.IsShown("ConfirmPanel(Clone)");
            });
            game.Press("Btn_Ok");
            game.Until(() => isBought);
            File.AppendAllText(Path.Combine(Folders.Data, _purchaseFile), "1");
            game.Clock.Pass(86_400); // only one pack can be bought a day
        }
    }
}
