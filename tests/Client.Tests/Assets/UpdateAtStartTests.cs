using Vantor.ABManager;
using Vantor.UI.Login;

namespace Vantor.Tests.Assets;

/// <summary>Tests updates as the player sees them while the game starts.</summary>
public sealed class UpdateAtStartTests
{
    private const string _mainScreen = "Canvas_Main(Clone)";

    /// <summary>The version of the new bundles, higher than that of the program's own.</summary>
    private const int _newVersion = int.MaxValue;

    [Fact]
    public void Update_with_new_code_restarts_the_loading()
    {
        using var game = new TestGame(writeUpdate: static updateFolder =>
        {
            CopyBundles(Folders.Shipped, updateFolder);
            BundleSet.Change(updateFolder, _newVersion, "assembly.vantor_ab", "mtest.txt", static _ => "code");
        });
        var starts = 0;
        SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_LOADING_APPConfig, (_, _) => starts++);
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        Assert.Equal(1, starts);
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen));
        Assert.Equal((2, true), (starts, AssetBundleLoader.GetInstance().GetUpdateAssembly));
    }

    [Fact]
    public void Player_can_decline_or_install_an_update()
    {
        const string updateSize = "0.1M"; // only the question about the update contains it
        using var game = new TestGame(writeUpdate: static updateFolder =>
        {
            CopyBundles(Folders.Shipped, updateFolder);
            BundleSet.Change(updateFolder, _newVersion, "ui_main_mainui_prefab.vantor_ab", "Canvas_Main.prefab", static skin => skin.Insert(skin.LastIndexOf("</", StringComparison.Ordinal), """<Text name="Text_New" text="As good as new" />"""));
        });
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press(Key.Escape); // opens the question whether to leave the game
        game.Until(() => !game.TextOf("Text_Message").Contains(updateSize));
        game.Press("Btn_Cancel");
        game.Until(() => game.TextOf("Text_Message").Contains(updateSize), "the question again");
        game.Press("Btn_Cancel");
        game.Until(() => game.IsShown(_mainScreen));
        Assert.False(game.IsShown("Text_New"));

        game.Restart();
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen));
        Assert.Equal("As good as new", game.TextOf("Text_New"));

        game.Restart();
        game.Until(() => game.IsShown(_mainScreen));
        Assert.True(game.IsShown("Text_New"));
        Assert.Equal(_newVersion, AssetBundleLoader.GetInstance().ConfigInfo.ABVersion);

        game.ConfirmsLogin = false;
        game.Restart();
        game.Until(() => UIMgr.instance != null && UIMgr.instance.PanelOpened<LoginInputer>());
        game.Pass(0.1); // the panel is drawn
        game.ConfirmsLogin = true;
        game.Restart(); // the last start ended at the login, which must not undo the update
        game.Until(() => game.IsShown(_mainScreen));
        Assert.True(game.IsShown("Text_New"));
    }

    [Fact]
    public void Update_without_new_content_is_offered_like_any_other()
    {
        var updateFolder = "";
        using var game = new TestGame(writeUpdate: folder =>
        {
            updateFolder = folder;
            CopyBundles(Folders.Shipped, folder);
            BundleSet.ChangeVersion(folder, _newVersion - 1);
        });
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen));
        Assert.Equal(_newVersion - 1, AssetBundleLoader.GetInstance().ConfigInfo.ABVersion);

        // If a start breaks off early, the next one uses the program's own assets again.
        game.Restart();
        game.Until(static () => StartMark.Exists, "the start with the update");
        game.Restart();
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"), "the question again");
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown(_mainScreen));

        // The same holds after the login, if the question about the next update can't be shown.
        BundleSet.ChangeVersion(updateFolder, _newVersion);
        game.Restart();
        game.Until(static () => PlayerSys.OwnId != 0 && StartMark.Exists, "the question about the next update");
    }

    /// <summary>The local servers start with the damaged tables, before the update replaces them.</summary>
    [Fact]
    public void Game_starts_after_damaged_tables_are_replaced()
    {
        var program = Folders.Shipped;
        // A copy of the program's folder, in which half of the tables are overwritten with zeros.
        var damaged = Directory.CreateTempSubdirectory("vantor-test-").FullName;
        foreach (var folder in Directory.GetDirectories(program))
        {
            Directory.CreateSymbolicLink(Path.Combine(damaged, Path.GetFileName(folder)), folder);
        }
        Directory.Delete(Path.Combine(damaged, "bundles"));
        CopyBundles(program, Directory.CreateDirectory(Path.Combine(damaged, "bundles")).FullName);
        using (var tables = File.OpenWrite(Path.Combine(damaged, "bundles", SchemeTable.Bundle)))
        {
            tables.Write(new byte[tables.Length / 2]);
        }
        try
        {
            Folders.Shipped = damaged;
            using var game = new TestGame(writeUpdate: updateFolder => CopyBundles(program, updateFolder));
            game.Until(() => game.IsShown(_mainScreen));
        }
        finally
        {
            Folders.Shipped = program;
            Directory.Delete(damaged, recursive: true);
        }
    }

    /// <summary>Copies the bundles that come with a program into a folder.</summary>
    private static void CopyBundles(string program, string folder)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(program, "bundles")))
        {
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }
    }
}
