using System.Collections;
using Vantor.Tools;

namespace Vantor.Game;

/// <summary>Shows the launch screen while the assets are prepared, then adds <see cref="SysMgr"/>, the root of the game.</summary>
public sealed class MainScript : Component
{
    private SceneObject _LaunchCanvas = null!;
    private Label _LaunchCanvas_Text = null!;

    protected override void Created()
    {
        const int cannotSaveText = 698000;
        RetryingFile.WriteFailed += static () => MessagePanelMgr.GetInstance().ShowNotice(cannotSaveText);
        Log.Enabled = VersionManager.GetDebugLogEnabled;
        Loop.Platform.TargetFrameRate = 30; // until the player's graphics settings are applied
    }

    protected override void Started()
    {
        PrefabReader.GetInstance(); // its first use makes the files in the bundles readable
        var launch = Resources.Load<SceneObject>("Launch/LaunchCanvas");
        if (launch == null || BuildSettings.Get("AppVersion") == "")
        {
            MissingFiles.Show(files: []); // the names of the missing files aren't known
            return;
        }
        ShowLaunch(launch);
        StartRoutine(InitAssetBundleLoader());
    }

    /// <summary>Restarts loading from the first step. The <see cref="SysMgr"/> stays the same.</summary>
    public static void ReloadSysMgr() => SysMgr.GetInstance().Reload(ForceReload: true);

    private void ShowLaunch(SceneObject skin)
    {
        _LaunchCanvas = SceneObject.Instantiate(skin, Scene.Find(BaseCanvas.Name)!.Transform);
        _LaunchCanvas_Text = _LaunchCanvas.Transform.Find("Text")!.GetComponent<Label>()!;
    }

    private IEnumerator InitAssetBundleLoader()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader(MarkStart);
        if (AssetBundleLoader.GetInstance().Damaged is { Count: > 0 } damaged)
        {
            MissingFiles.Show(damaged);
            yield break;
        }
        _LaunchCanvas_Text.Text += ".";
        yield return AssemblyManager.GetInstance().LoadAssembly(); // does nothing, because the game never runs code from a server
        _LaunchCanvas_Text.Text += ".";
        SetWindowIcon();
        AddSysMgr();
    }

    /// <summary>Sets the mark for a start with downloaded bundles. The loader doesn't do this, because developer scenes use it without offering updates.</summary>
    internal static void MarkStart()
    {
        if (AssetBundleLoader.GetInstance().HasDownloads)
        {
            StartMark.Set();
        }
    }

    private static void SetWindowIcon()
    {
        var icon = UIResourcesMgr_Base.GetIconFromPath("UI/Login/Sprite/EN", "Window.png");
        if (icon != null)
        {
            Loop.Platform.SetIcon(icon);
        }
    }

    private void AddSysMgr()
    {
        AddComponent<SysMgr>();
        StartRoutine(CloseLaunch());
    }

    private IEnumerator CloseLaunch()
    {
        yield return null;
        Destroy(_LaunchCanvas);
    }
}
